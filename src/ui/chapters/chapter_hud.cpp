/*
 * Shows the level dots in a fight of the Level mode, led by the events of that fight: hidden while
 * a round is set up, filled and shown at the start, and filled again when the round ends. In other
 * modes it listens to nothing.
 */
#include "ui/chapters/chapter_hud.h"

#include "battle/round/game_begin.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "data/duel/game_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/chapters/chapter_run.h"
#include "ui/chapters/level_progress.h"
#include "ui/common.h"

static const engine::Registered<ChapterHud> registered;

void ChapterHud::created() {
    GameBegin* const fight = GameBegin::GetInstance();
    // Without a fight in the scene there are no events to follow, and the dots stay as the scene
    // has them.
    if (!fight || GameManager::Instance().duelType != Duel::DuelType::Level) return;
    fight->onRoundSetUp.add(this, [this] { progress->object->setActive(false); });  // the versus band lies here
    fight->onGo.add(this, &ChapterHud::onGo);
    fight->gameEndCtrl->onRoundEnded.add(this, &ChapterHud::onRoundEnded);
}

void ChapterHud::onGo() {
    // Filled before they are shown, so that the last round's dots do not appear.
    progress->SetData(chapter_run::chosenChapter(), LevelProgressType::Deul);
    progress->object->setActive(true);
}

void ChapterHud::onRoundEnded(const RoundResult& result) {
    // Also after a defeat: the run may have ended with it, and its dots with the run.
    progress->SetData(chapter_run::chosenChapter(), result.isWin ? LevelProgressType::Result : LevelProgressType::Deul);
    if (result.isWin) StatUtilEvent::OnLevelWinEvent("level_win", chapter_run::record().chapterId);
}
