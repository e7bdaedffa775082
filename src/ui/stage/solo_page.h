// A mode page on which the player stands alone, and chooses a suit but no weapon: chapters and ranks.
#pragma once

#include "ui/stage/mode_page.h"
#include "ui/stage/preview/player_show.h"

namespace ui {

class SoloPage : public ModePage {
public:
    engine::Ref<TolvanerUI::MainUI::VyrPlayerShowCtrl> player1ShowCtrl;

    void chooseSkinEvent(bool isLeft, int index) override;

protected:
    /// The way home stays as it is until a fight starts: a page that is only looked at must not reopen.
    void OpenAlone(Duel::DuelType type, Duel::IDuelData& record);

private:
    Suit* _suit = nullptr;
};
BOOST_DESCRIBE_STRUCT(SoloPage, (ModePage), (player1ShowCtrl))

}  // namespace ui
