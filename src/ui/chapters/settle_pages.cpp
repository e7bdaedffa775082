/*
 * Shows the page that ends a run, won or lost, and reports the result to analytics. Each opener
 * takes the chapter from the run's record and the map from the game, and hands them to the page's
 * `init`, which fills the card and starts the shared stamp animation. The buttons stay hidden
 * until the stamp is down; after a win the rewards are presented at that moment too. From there
 * the player leaves for the menus through an interstitial, or, after a loss, may start the chapter
 * again.
 */
#include "ui/chapters/settle_pages.h"

#include "battle/round/game_begin.h"
#include "data/player/player_data_base.h"
#include "data/player/user_data_manager.h"
#include "framework/audio/audio_manager.h"
#include "ui/ads/interstitial.h"
#include "ui/chapters/chapter_card.h"
#include "ui/chapters/chapter_rewards.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/openers.h"
#include "ui/common.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/reward_views.h"

using chapter_run::chapters;
using engine::format;
using namespace TolvanerUI::LevelUI;

namespace {

const engine::Registered<VyrChapterSuccessSettlePageCtrl> successPage;
const engine::Registered<VyrChapterFailedSettlePageCtrl> failedPage;

// Builds two parallel lists, a type and its amount at the same index. Amounts of zero or less are
// left out: 50 gold, no weapon, no map and 3 trophies give two entries. With nothing to show, no
// view is opened.
void present(const TolvanerLevel::ChapterPay& paid) {
    std::vector<int> types, values;
    const auto add = [&](int type, int value) {
        if (value <= 0) return;
        types.push_back(type);
        values.push_back(value);
    };
    add(int(RewardItemType::Gold), paid.gold);
    add(int(RewardItemType::Weapon), paid.weapon);
    add(int(RewardItemType::Map), paid.map);
    add(LevelPassRewardView::cups, paid.trophies);
    if (!types.empty()) UIHandler::OpenLevelPassRewardView(types, values, true, {}, {});
}

}  // namespace

void UIHandler::ShowChapterSuccessView(const TolvanerLevel::ChapterPay& paid) {
    const GameManager& game = GameManager::Instance();
    // The id is read before `init` chooses the next chapter, and the event below reports this same
    // id as the one won.
    const int chapterId = chapter_run::record().chapterId;
    ui::openBeneathDialogs<VyrChapterSuccessSettlePageCtrl>("UI/Level/ChapterSuccessSettlePage")
        ->init(chapterId, game.map(), paid);
    chapter_run::event()
        .add("param1", "W_", UserDataManager::GetInstance().TrophyNum.get())
        .gradeExperienceAndGold()
        .add("chapter_id", "C_", chapterId)
        .send("chapter_win");
}

void UIHandler::ShowChapterFailedView() {
    const GameManager& game = GameManager::Instance();
    const int chapterId = chapter_run::record().chapterId;
    ui::openBeneathDialogs<VyrChapterFailedSettlePageCtrl>("UI/Level/ChapterFailedSettlePage")
        ->init(chapterId, game.map(), game.round);
    chapter_run::event()
        .gradeExperienceAndGold()
        .add("chapter_id", "C_", format("{0}_{1}", chapterId, game.round))
        .add("ai_level", "A_", game.AiLevel())
        .send("level_fail");
}

// The stamp waits 0.5 s, falls for 0.18 s from three times its size, and rests another 0.5 s, so
// the buttons come after about 1.18 s. It runs on real time, so a stopped game clock doesn't hold
// the buttons back. `sound` is kept as a bare pointer until the stamp lands, so pass a literal or
// something that lives as long.
void ChapterSettlePage::Stamp(const char* sound, std::function<void()> then) {
    constexpr float pause = 0.5f, fall = 0.18f, height = 3;
    const auto lift = [this] {
        stamp->setActive(true);
        stamp->setScale({height, height});
    };
    stamp->setActive(false);
    // Hidden buttons keep the player from leaving or restarting in the middle of the animation.
    buttons->setActive(false);
    play(engine::Sequence()
             .wait(pause)
             .call(lift)
             .append(engine::tween::scale(*stamp, {1, 1}, fall).eased(engine::Ease::inQuad))
             .call([sound] { Audio::AudioManager::Instance().PlayAudioEffect(sound); })
             .wait(pause)
             .tween()
             .realTime()
             .then([this, then = std::move(then)] {
                 buttons->setActive(true);
                 ui::run(then);
             }));
}

void ChapterSettlePage::Leave(GameManager::PageType backPage) {
    GameManager::Instance().backPageType = backPage;
    // One tap is enough: with the buttons gone, a second can't ask for another ad and scene load.
    buttons->setActive(false);
    // The menus are loaded only from the interstitial's callback, and `backPageType` is set by
    // then.
    ui::showGameEndInterstitial([] { engine::the<engine::Scenes>().load("Main"); });
}

void VyrChapterSuccessSettlePageCtrl::init(int chapterId, int mapId, const TolvanerLevel::ChapterPay& paid) {
    const ChapterConfig::Chapter& chapter = chapters().getChapter(chapterId);
    // The following chapter is chosen before the save is asked for. The card and rewards still
    // show the one just won, because `chapter` was looked up by its own id.
    chapter_run::choose(chapterId + 1);
    PlayerDataBase::Instance().SaveToCould();

    card->Show(chapter, mapId, LevelProgressType::Result);
    rewards->updateNoticeBoard(chapter);
    // `paid` is copied into the callback, since the caller's reference need not last until the
    // stamp is down.
    Stamp("star3", [paid] { present(paid); });
}

void VyrChapterFailedSettlePageCtrl::init(int chapterId, int mapId, int round) {
    // The fight's dot style fits a loss: the lost level stays unlit and its dot is enlarged.
    card->Show(chapters().getChapter(chapterId), mapId, LevelProgressType::Deul);
    bestRecord->setKey("Chapter/BestRecord", {std::to_string(chapters().getCurrentChapterMaxPassedLevel())});
    // The lost round doesn't count: a defeat in round 4 is a record of 3.
    nowRecord->setKey("Chapter/NowRecord", {std::to_string(round - 1)});
    Stamp("door");
}

void VyrChapterFailedSettlePageCtrl::OnRestartClick() {
    // If the start is refused, the page stays as it was, with its buttons.
    if (!chapter_run::askToStart()) return;
    object->destroy();
    chapter_run::prepare();
    GameBegin::GetInstance()->ReEnter();
}
