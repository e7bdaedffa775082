// What the pages of the local modes share: they edit one set-up record, and hand it to the fight.
#pragma once

#include "data/duel/game_manager.h"
#include "ui/packs/weapon_and_skin_pack.h"
#include "ui/stage/base_page.h"

namespace ui {

class ModePage : public TolvanerUI::Common::VyrBasePageCtrl {
public:
    Duel::DuelType duelType = Duel::DuelType::One;
    engine::Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;

    /// What the start button is bound to. A page with conditions of its own checks them first.
    virtual void go();
    // Picks from the pack board; 0 is random.
    virtual void chooseWeaponEvent(bool /*isLeft*/, int /*index*/) {}
    virtual void chooseSkinEvent(bool /*isLeft*/, int /*index*/) {}

    void disabled() override;

protected:
    /// The first thing that a page does when it is shown. It also readies the pack board.
    void Open(Duel::DuelType type, Duel::IDuelData& record, GameManager::PageType backPage);

private:
    void HandOver() const;

    Duel::IDuelData* _record = nullptr;
};
BOOST_DESCRIBE_STRUCT(ModePage, (TolvanerUI::Common::VyrBasePageCtrl), (weaponAndSkinPack, go))

}  // namespace ui
