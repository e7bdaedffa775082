#include "meta/boards/cup_manager.h"

#include "meta/common/shorthands.h"

CupManager& CupManager::getInstance() { return engine::the<CupManager>(); }

void CupManager::AddCup(LeaderBoardBtnType type, int amount) {
    if (type == LeaderBoardBtnType::Trophy) meta::User().AddCup(amount);
    if (type == LeaderBoardBtnType::Medal) meta::User().AddMedal(amount);
    CupRefresh(type);
}

void CupManager::CupRefresh(LeaderBoardBtnType type) { cupRefreshEvent(type); }

void CupManager::AllCupRefresh() {
    CupRefresh(LeaderBoardBtnType::Trophy);
    CupRefresh(LeaderBoardBtnType::Medal);
}
