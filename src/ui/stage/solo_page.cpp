/*
 * Dresses the lone figure from the suit in the duel's record, and writes the player's later picks
 * of colour and suit back into that same suit before saving.
 */
#include "ui/stage/solo_page.h"

#include "data/player/user_data_manager.h"
#include "ui/stage/preview/player_spine.h"

namespace ui {

void SoloPage::OpenAlone(Duel::DuelType type, Duel::IDuelData& record) {
    Open(type, record, GameManager::PageType::FUN_PATTERN_PAGE);
    _suit = &record.getPlayer1Suit();
    player1ShowCtrl->_playerSpine->Dress(*_suit);
    // The callback copies the pointer to the suit, not to the page, so the record must outlive it.
    player1ShowCtrl->setSkinColorChanged([suit = _suit](int colour) {
        suit->_skinIndex = colour;
        UserDataManager::GetInstance().SaveSettingSaveData();
    });
}

void SoloPage::chooseSkinEvent(bool isLeft, int index) {
    if (isLeft) player1ShowCtrl->_playerSpine->ChooseSuit(*_suit, index);
    UserDataManager::GetInstance().SaveSettingSaveData();
}

}  // namespace ui
