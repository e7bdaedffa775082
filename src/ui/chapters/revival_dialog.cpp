/*
 * Offers a lost level again for gold or a video, and passes the result to the callback given to
 * `Open`. Both ways of paying meet in `Revive`, which reports the payment and then answers true;
 * giving up goes straight to `Answer` with false. While a video is awaited, gold and giving up are
 * ignored, so that one dialog can't be paid for twice or closed under the video.
 */
#include "ui/chapters/revival_dialog.h"

#include "data/duel/game_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/level_progress.h"
#include "ui/common.h"
#include "ui/common/dialogs/offline_dialog.h"
#include "ui/gold/gold_offer.h"

using chapter_run::chapters;

static const engine::Registered<ChapterRevivalDialog> registered;

void ChapterRevivalDialog::Open(int chapterId, std::function<void(bool)> answer) {
    const auto dialog = ui::openDialog<ChapterRevivalDialog>("UI/Level/RevivalDialog");
    const ChapterConfig::Chapter& chapter = chapters().getChapter(chapterId);
    dialog->_chapterId = chapterId;
    dialog->_answer = std::move(answer);
    dialog->price->setText(std::to_string(chapter.revive_cost));
    dialog->progress->SetData(chapter, LevelProgressType::Deul);
}

void ChapterRevivalDialog::OnGoldClick() {
    if (_video.IsWaiting()) return;
    const int cost = chapters().getChapter(_chapterId).revive_cost;
    // The gold is taken before anything else happens. If that fails, the dialog stays open and the
    // video can still be chosen.
    if (!Gold::GoldManager::getInstance().minusGold(cost)) return ui::tellOfTooLittleGold();
    Game::GradeUpRewardManager::instance().OnCosetFlag(FirstCostType::Revive, 0);
    Revive(Payment::gold);
}

void ChapterRevivalDialog::OnVideoClick() {
    // Offline, no video is requested: the player gets the toast and the dialog stays.
    if (Game::PlayerGradeManager::GetInstance().IsOffline()) return TolvanerUI::VyrOfflineDialogCtrl::ShowInGaming();
    if (_video.Show([this] { Revive(Payment::video); }, {}, "rv_level_revival"))
        StatUtilEvent::OnEventAdReward("level_relive");
}

void ChapterRevivalDialog::OnGiveUpClick() {
    if (!_video.IsWaiting()) Answer(false);
}

void ChapterRevivalDialog::Revive(Payment payment) {
    // One is added to the count so that the revival now being granted is included: the first is
    // reported as 1.
    StatUtilEvent::OnSurvivalRevive("survival_revive", int(payment), _chapterId, GameManager::Instance().round,
                                    chapters().getCurrentLevelRevivedCount() + 1);
    Answer(true);
}

void ChapterRevivalDialog::Answer(bool revived) {
    // `_answer` is still read after `destroy()`, so this relies on the component outliving that
    // call.
    object->destroy();
    ui::run(_answer, revived);
}
