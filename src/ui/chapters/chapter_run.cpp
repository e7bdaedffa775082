/*
 * Keeps the chapter screens on one shared record, which lies in the player's saved settings.
 * choose writes the chapter there, askToStart reports and checks it, and prepare hands the same
 * record to the fight. A caller goes on to prepare only if askToStart has returned true, because
 * prepare itself checks nothing.
 */
#include "ui/chapters/chapter_run.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/language.h"
#include "framework/audio/audio_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"

namespace chapter_run {

TolvanerLevel::ChapterManager& chapters() { return TolvanerLevel::ChapterManager::getInstance(); }

// The record itself, not a copy: a change through it counts at once but is not saved, whereas
// choose does both.
Duel::LevelPatternDuelData& record() { return UserDataManager::GetInstance().settingSaveData.levelDuelData; }

const ChapterConfig::Chapter& chosenChapter() { return chapters().getChapter(record().chapterId); }

// Takes a locked chapter too, so that the player can look at it; askToStart holds it back later.
void choose(int chapterId) {
    record().chapterId = chapterId;
    UserDataManager::GetInstance().SaveSettingSaveData();
}

bool isPlayable(int chapterId) {
    return chapters().isUnlock(chapterId) || chapters().getCurrentChapter().id == chapterId;
}

const TolvanerLevel::LevelSaveData::LevelArchive* saved() { return chapters().getLevelArchive(); }

bool askToStart() {
    // Reported before the checks, so a start that is then refused counts as well.
    reportStart("level_start", std::to_string(record().chapterId));
    // The lock is tested first: offline, a locked chapter brings only the lock notice and no
    // network alert.
    if (!isPlayable(record().chapterId)) {
        Audio::AudioManager::Instance().PlayAudioEffect("Error");
        UIHandler::ShowNotices("Chapter/ChapterLock");
        return false;
    }
    return insistOnNetwork();
}

bool insistOnNetwork() {
    if (!Game::PlayerGradeManager::GetInstance().IsOffline()) return true;

    const auto& texts = engine::the<engine::Language>();
    constexpr bool oneButton = true;
    VyrAlertDialog::Load()->init(texts.text("Survival/Error"), texts.text("Survival/ErrorTip"), texts.text("Label/OK"),
                                 {}, {}, engine::Label::Align::middle, oneButton);
    return false;
}

void prepare() {
    GameManager& game = GameManager::Instance();
    game.duelType = Duel::DuelType::Level;
    // A pointer to the stored record, so the fight and the chapter screens work on the same data.
    game.duelData = &record();
    game.backPageType = GameManager::PageType::LEVEL_PATTERN_PAGE;
    // Comes last, when the mode, the data and the page to return to are set.
    game.startDuel();
}

platform::EventBuilder event() {
    platform::EventBuilder begun;
    begun.level(Duel::DuelType::Level).ownedWeapons();
    return begun;
}

void reportStart(const std::string& eventName, const std::string& place) {
    event().add("chapter_id", "C_", place).gradeExperienceAndGold().send(eventName);
}

}  // namespace chapter_run
