/*
 * Adds trophies or medals to the user's data and then raises an event that carries the kind but no
 * amount, so listeners must read the new total themselves.
 */
#include "meta/boards/cup_manager.h"

#include "meta/common/shorthands.h"

CupManager& CupManager::getInstance() { return engine::the<CupManager>(); }

void CupManager::AddCup(LeaderBoardBtnType type, int amount) {
    if (type == LeaderBoardBtnType::Trophy) meta::user().AddCup(amount);
    if (type == LeaderBoardBtnType::Medal) meta::user().AddMedal(amount);
    CupRefresh(type);
}

void CupManager::CupRefresh(LeaderBoardBtnType type) { cupRefreshEvent(type); }

void CupManager::AllCupRefresh() {
    CupRefresh(LeaderBoardBtnType::Trophy);
    CupRefresh(LeaderBoardBtnType::Medal);
}
