// The two pages that end a run. The fight has booked it by then, so that quitting the game loses nothing.
#pragma once

#include "data/duel/game_manager.h"
#include "engine/interface/label.h"

class ChapterCard;
class ChapterRewards;

namespace TolvanerLevel {
struct ChapterPay;
}

namespace TolvanerUI::LevelUI {

class ChapterSettlePage : public engine::Behaviour {
public:
    engine::Ref<ChapterCard> card;
    engine::Ref<engine::Object> stamp;    // comes down on the map's picture
    engine::Ref<engine::Object> buttons;  // come once the stamp is down

    void OnHomeClick() { Leave(GameManager::PageType::FUN_PATTERN_PAGE); }
    void OnChaptersClick() { Leave(GameManager::PageType::LEVEL_PATTERN_PAGE); }

protected:
    /// `then` runs when the buttons come.
    void Stamp(const char* sound, std::function<void()> then = {});

private:
    void Leave(GameManager::PageType backPage);
};
BOOST_DESCRIBE_STRUCT(ChapterSettlePage, (), (card, stamp, buttons, OnHomeClick, OnChaptersClick))

class VyrChapterSuccessSettlePageCtrl : public ChapterSettlePage {
public:
    engine::Ref<ChapterRewards> rewards;

    void init(int chapterId, int mapId, const TolvanerLevel::ChapterPay&);
};
BOOST_DESCRIBE_STRUCT(VyrChapterSuccessSettlePageCtrl, (ChapterSettlePage), (rewards))

class VyrChapterFailedSettlePageCtrl : public ChapterSettlePage {
public:
    engine::Ref<engine::Label> bestRecord, nowRecord;

    void init(int chapterId, int mapId, int round);
    void OnRestartClick();
};
BOOST_DESCRIBE_STRUCT(VyrChapterFailedSettlePageCtrl, (ChapterSettlePage), (bestRecord, nowRecord, OnRestartClick))

}  // namespace TolvanerUI::LevelUI
