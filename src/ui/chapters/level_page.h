// The chapters' page: the player leafs through them and starts a run.
#pragma once

#include "ui/common/widgets/entrance.h"
#include "ui/stage/solo_page.h"

class ChapterCard;
class ChapterRewards;

namespace TolvanerUI::MainUI {

class VyrLevelPatternPageCtrl : public ui::SoloPage {
public:
    engine::Ref<ChapterCard> card;
    engine::Ref<ChapterRewards> rewards;
    engine::Ref<ui::Entrance> panel;

    void show();
    void go() override;
    /// `arg` chapters on; the ends wrap round.
    void OnClickArrow(int arg);

private:
    void updateMapImage();
    /// The pass, the shop or the settings may lie over the page when the question is due.
    void AskOnceInSight();
    void AskAboutSavedRun();
};
BOOST_DESCRIBE_STRUCT(VyrLevelPatternPageCtrl, (ui::SoloPage), (card, rewards, panel, show, OnClickArrow))

}  // namespace TolvanerUI::MainUI
