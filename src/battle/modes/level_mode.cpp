/*
 * Plays a chapter level by level around one saved run. Each draw either takes up that run or makes
 * a new level, and saves the result at once. After the fight, conclude replaces or ends the saved
 * run, and goOn then reads from what is left whether to play on, offer a revival or show the end.
 * The round number in GameManager serves as the level.
 */
#include "battle/modes/level_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "battle/round/fight_screens.h"
#include "data/configs/configs_manager.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/random.h"
#include "framework/util/random_util.h"
#include "meta/weapons/weapon_manager.h"

using engine::the;
using TolvanerLevel::ChapterManager;
using Run = TolvanerLevel::LevelSaveData::LevelArchive;

namespace {

const Mode::Registered<LevelMode> registered(Duel::DuelType::Level, {.keepsScore = false,
                                                                     .adPlace = "level_over",
                                                                     .leaveWarning = "UI/NotSave",
                                                                     .skinPools = {Skin::RandomSkinType::LevelModel,
                                                                                   Skin::RandomSkinType::LevelModel}});

Duel::LevelPatternDuelData& chosen() { return UserDataManager::GetInstance().settingSaveData.levelDuelData; }

const ChapterConfig::Chapter& chapter() { return ChapterManager::getInstance().getChapter(chosen().chapterId); }

/// The table's last opponents think as well as a computer player can, so those after them grow in health.
float extraHealthOfOpponent() {
    constexpr float perChapter = 0.05f;
    const int lastInTable = ConfigsManager::getInstance().GetChapterConfig().chapters.back().id;
    // If the table ends with chapter 20, chapter 23 gives 0.05 * 3 = 0.15, and chapter 20 or an
    // earlier one gives 0.
    return perChapter * float(std::max(0, chapter().id - lastInTable));
}

// Replaces the whole record: a field that the caller does not name falls back to its default.
void save(const Run& run) {
    UserDataManager::GetInstance().levelSaveData.levelArchive = run;
    UserDataManager::GetInstance().SaveLevelSaveData();
}

// Rebuilds a saved fight. Map and weapons go through the draws again, so one that is no longer
// enabled is replaced. The extra health is not saved but worked out from the current chapter,
// which must therefore be set before the call.
Lineup lineupOf(const Run& run) {
    using Weapons = Weapon::RandomWeaponType;
    // A run that was left while its weapon was being picked has none saved.
    const int own = run.player1Weapon ? draws::weapon(run.player1Weapon, Weapons::PlayerOneSingle, false) : 0;
    return {draws::map(run.map),
            {{.team = 0, .stick = StickSide::Left, .weapon = own, .suit = run.player1Suit},
             {.team = 1,
              .aiLevel = run.aiLevel,
              .weapon = draws::weapon(run.player2Weapon, Weapons::PlayerOneAI, false),
              .suit = run.player2Suit,
              .extraHealth = extraHealthOfOpponent()}}};
}

Lineup drawLevel() {
    // The player gets no weapon here; chooseWeapons asks for it later.
    Entrant player{.team = 0, .stick = StickSide::Left}, opponent{.team = 1, .aiLevel = chapter().aiLevel};
    player.suit = draws::suit(chosen()._player1Suit, Skin::RandomSkinType::LevelModel, nullptr);
    opponent.suit.RandomSuitByChapter(chapter());
    opponent.suit._skinIndex = RandomUtil::RandomIntList(chapter().skinIDsAI, player.suit._skinIndex);
    // Has the last word on the colour, so the two differ even if the chapter's list offers nothing
    // but the player's.
    opponent.suit = draws::opponentColour(opponent.suit, player.suit);
    opponent.weapon = ChapterManager::getInstance().getRandomAIWeapon(chapter());
    opponent.extraHealth = extraHealthOfOpponent();
    // A null pick becomes map 0, and draws::map settles that like any open choice.
    const int* const map = the<engine::Random>().pick(chapter().map);
    return {draws::map(map ? *map : 0), {player, opponent}};
}

}  // namespace

Lineup LevelMode::draw() {
    // Both flags are read and cleared before either is used, so neither lingers into a later draw.
    const bool resumes = std::exchange(chosen().isResumeArchive, false);
    const bool replays = std::exchange(replaysSavedLevel_, false);
    ChapterManager& chapters = ChapterManager::getInstance();
    const auto* const run = resumes || replays ? chapters.getLevelArchive() : nullptr;
    if (run) {
        // The chapter has to be set first, since chapter() in the next line looks it up. The saved
        // level is then held between 1 and the chapter's length: in a chapter of 10, a saved 12
        // becomes 10 and a 0 becomes 1.
        chosen().chapterId = run->chapterId;
        GameManager::Instance().round = std::max(1, std::min(run->level, chapter().num));
        // A defeat is made good here, whether the player accepted the offer after the fight or
        // resumed the run later.
        if (run->isLost) chapters.revive();
    } else if (GameManager::Instance().round == 1) {
        chapters.endChapter();  // a new run has all its revivals
    }
    // A run saved after a victory has only its chapter and level, with map 0, so its next fight is
    // drawn afresh.
    const Lineup lineup = run && run->map != 0 ? lineupOf(*run) : drawLevel();
    // Saving also clears the lost mark, so that resuming this fight again does not use another
    // revival.
    saveLevelArchive(lineup);
    return lineup;
}

void LevelMode::chooseWeapons(Lineup& lineup, const Next& arm) {
    // A resumed fight whose weapon was already picked goes straight on.
    if (lineup.entrants[0].weapon != 0) return arm();

    std::vector<int> offered = Weapon::WeaponManager::weaponMgr().getUnlockedWeapoinList(false, false);
    the<engine::Random>().shuffle(offered);
    // With fewer than three weapons unlocked, all of them are offered.
    offered.resize(std::min<std::size_t>(offered.size(), weaponsOffered));
    // The callback holds the lineup by reference, so the caller must keep it alive until the
    // weapon is picked, while arm is copied.
    the<FightScreens>().pickWeapon(offered, [&lineup, arm](int weapon) {
        lineup.entrants[0].weapon = weapon;
        // Saved a second time, now with the weapon, so that a resumed fight does not ask again.
        saveLevelArchive(lineup);
        arm();
    });
}

void LevelMode::saveLevelArchive(const Lineup& lineup, bool isLost) {
    const Entrant &player = lineup.entrants[0], &opponent = lineup.entrants[1];
    save({.chapterId = chosen().chapterId,
          .level = GameManager::Instance().round,
          .isLost = isLost,
          .player1Weapon = player.weapon,
          .player2Weapon = opponent.weapon,
          .aiLevel = opponent.aiLevel,
          .map = lineup.map,
          .player1Suit = player.suit,
          .player2Suit = opponent.suit});
}

void LevelMode::conclude(const Lineup& lineup, RoundResult& result) {
    const int aiLevel = lineup.entrants[1].aiLevel;
    UserDataManager::GetInstance().LevelGameCount += 1;
    if (result.isWin) rewards::countVictory(aiLevel, lineup.entrants[0].weapon);
    rewards::pay(result, rewards::goldFor(result, aiLevel));

    ChapterManager& chapters = ChapterManager::getInstance();
    const int level = GameManager::Instance().round;
    // A defeat proves only the level before: losing at level 4 records 3.
    chapters.updateTopRecord(result.isWin ? level : level - 1);
    // In a chapter of 10, winning level 10 clears it and keeps the pay for goOn, while winning
    // level 4 saves a bare level 5. A defeat ends the run if its revival is used up; otherwise the
    // same fight is saved as lost, ready to be replayed.
    if (result.isWin && level >= chapter().num) paid_ = chapters.clear(chapter(), lineup.map);
    else if (result.isWin) save({.chapterId = chosen().chapterId, .level = level + 1});
    else if (chapters.getCurrentLevelRevivedCount() >= revivalsPerRun) chapters.endChapter();
    else saveLevelArchive(lineup, /*isLost*/ true);
}

void LevelMode::goOn(const RoundResult& result, const Next& nextRound) {
    // Relies on conclude having run: a run that is still saved is one that can go on.
    const bool runGoesOn = ChapterManager::getInstance().getLevelArchive();
    if (result.isWin) return runGoesOn ? nextRound() : the<FightScreens>().showChapterWon(paid_);
    if (!runGoesOn) return the<FightScreens>().showChapterLost();
    // The answer may come after this mode is gone, so the callback holds a Ref and checks it
    // before use.
    the<FightScreens>().offerRevival(chosen().chapterId, [self = engine::Ref(this), nextRound](bool revived) {
        if (!self) return;
        if (revived) return self->revive(nextRound);
        // Declining has to end the run, or the lost fight would stay saved and could be resumed.
        ChapterManager::getInstance().endChapter();
        the<FightScreens>().showChapterLost();
    });
}

void LevelMode::revive(const Next& nextRound) {
    GameManager::Instance().isRevived = true;
    // Must be set before nextRound, because draw reads it to replay the saved fight instead of
    // making a new one.
    replaysSavedLevel_ = true;
    nextRound();
}
