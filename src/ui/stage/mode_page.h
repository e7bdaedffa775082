// What the pages of the local modes share: they edit one set-up record, and hand it to the fight.
#pragma once

#include "data/duel/game_manager.h"
#include "ui/common/base_page.h"

namespace ui {

class ModePage : public TolvanerUI::Common::VyrBasePageCtrl {
public:
    Duel::DuelType duelType = Duel::DuelType::One;

    /// What the start button is bound to. A page with conditions of its own checks them first.
    virtual void go();

    void disabled() override;

protected:
    /// The first thing that a page does when it is shown.
    void Open(Duel::DuelType type, Duel::IDuelData& record, GameManager::PageType backPage);

private:
    void HandOver() const;

    Duel::IDuelData* _record = nullptr;
};
BOOST_DESCRIBE_STRUCT(ModePage, (TolvanerUI::Common::VyrBasePageCtrl), (go))

}  // namespace ui
