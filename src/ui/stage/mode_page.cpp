/*
 * Keeps GameManager pointed at this page's mode and set-up record: on opening, before the fight
 * starts and on closing.
 */
#include "ui/stage/mode_page.h"

#include "ui/common/dialogs/loading_page.h"

namespace ui {

void ModePage::Open(Duel::DuelType type, Duel::IDuelData& record, GameManager::PageType backPage) {
    duelType = type;
    // Only the address is kept, so the record must outlive the page.
    _record = &record;
    HandOver();
    GameManager::Instance().backPageType = backPage;
    weaponAndSkinPack->duelType = type;
    weaponAndSkinPack->init(&record);
    weaponAndSkinPack->onWeaponChosen.add(this, &ModePage::chooseWeaponEvent);
    weaponAndSkinPack->onSkinChosen.add(this, &ModePage::chooseSkinEvent);
}

void ModePage::go() {
    // A page may have changed duelType since it opened.
    HandOver();
    GameManager::Instance().startDuel();
    TolvanerUI::VyrLoadingPage::loadDuel();
}

void ModePage::disabled() {
    // A page disabled before Open has no record to hand over.
    if (_record) HandOver();
    VyrBasePageCtrl::disabled();
}

void ModePage::HandOver() const {
    GameManager::Instance().duelType = duelType;
    GameManager::Instance().duelData = _record;
}

}  // namespace ui
