/*
 * Tracks the player's way through the chapters: which are cleared, how far the current run has
 * come and which rewards were paid. Everything is kept in the user's level save data, which the
 * methods here save after changing it. A won chapter goes through clear, which ends the run,
 * unlocks the chapter and pays its reward the first time only. Listeners are told of an ended run
 * and of a newly unlocked chapter after the data has been saved.
 */
#include "meta/chapters/chapter_manager.h"

#include "data/player/progress_keys.h"
#include "meta/boards/cup_manager.h"
#include "meta/common/shorthands.h"
#include "meta/gold/gold_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"

using namespace meta;

namespace TolvanerLevel {
namespace {

using Chapter = ChapterConfig::Chapter;
using ChapterReward = LevelSaveData::ChapterReward;

LevelSaveData& progress() { return user().levelSaveData; }

const std::vector<Chapter>& chapters() { return tables().GetChapterConfig().chapters; }

}  // namespace

ChapterManager::ChapterManager() {
    // Without a stored record, the starting values are written at once.
    if (!preferences().has(ProgressKeys::levelSave)) user().SaveLevelSaveData();
}

ChapterManager& ChapterManager::getInstance() { return engine::the<ChapterManager>(); }

const Chapter& ChapterManager::getChapter(int index) const { return tables().GetChapterConfig().getChapter(index); }

const Chapter& ChapterManager::getCurrentChapter() const {
    const Ids& cleared = progress().unlockChapterList;
    // The chapter after the one cleared last, by list order and not by highest id: 1, 2, 3 gives
    // 4. An empty list gives 1, and the outer max keeps a damaged entry from leading below 1.
    return getChapter(cleared.empty() ? 1 : std::max(saturatedSum(cleared.back(), 1), 1));
}

// One less than the rows, but at least the current chapter's id: 11 rows with chapter 4 current
// give 10. The size becomes an int before the subtraction, so an empty table cannot wrap around.
int ChapterManager::getChapterCount() const { return std::max(int(chapters().size()) - 1, getCurrentChapter().id); }

int ChapterManager::getChapterIndex(int chapterId) const {
    const auto found = std::ranges::find(chapters(), chapterId, &Chapter::id);
    // An unknown id comes back unchanged, so the result need not be a valid position in the table.
    return found == chapters().end() ? chapterId : int(found - chapters().begin());
}

const Chapter* ChapterManager::getChapterByMap(int mapId) const {
    // Compares whole lists, so a chapter matches only if this map is its single one; a chapter
    // with several maps is not found.
    const auto found = std::ranges::find(chapters(), Ids{mapId}, &Chapter::map);
    return found == chapters().end() ? nullptr : &*found;
}

int ChapterManager::getRandomAIWeapon(const Chapter& chapter) const {
    const Ids weapons = filtered(chapter.weaponIDsAI, Weapon::isEnabled);
    // When no weapon of the chapter is enabled, the draw falls back to the weapon manager's.
    return weapons.empty() ? Weapon::WeaponManager::weaponMgr().getRandomInAllWeapon() : drawFrom(weapons);
}

bool ChapterManager::isUnlock(int chapterId) const { return contains(progress().unlockChapterList, chapterId); }

int ChapterManager::countUnlockedChapter() const { return int(progress().unlockChapterList.size()); }

// A second call for the same chapter stops at the first line, so the event comes once for each
// chapter added. The map is unlocked only if the chapter has exactly one.
void ChapterManager::unlock(int chapterId) {
    if (!addOnce(progress().unlockChapterList, chapterId)) return;
    user().SaveLevelSaveData();
    const Ids& maps = getChapter(chapterId).map;
    if (maps.size() == 1) Map::MapManager::GetInstance().unlock(maps.front());
    onChapterUnlocked(chapterId);
}

int ChapterManager::getCurrentChapterMaxPassedLevel() const { return progress().currentChapterMaxPassedLevel; }

void ChapterManager::updateTopRecord(int round) {
    // The record only rises; an equal round saves nothing.
    if (round <= progress().currentChapterMaxPassedLevel) return;
    progress().currentChapterMaxPassedLevel = round;
    user().SaveLevelSaveData();
}

int ChapterManager::getCurrentLevelRevivedCount() const { return progress().currentLevelRevivedCount; }

void ChapterManager::revive() {
    progress().currentLevelRevivedCount = saturatedSum(progress().currentLevelRevivedCount, 1);
    user().SaveLevelSaveData();
}

// The pointer leads into the saved data itself and must not be kept past endChapter, which clears
// the archive. A record without a positive chapter id counts as no run.
const LevelSaveData::LevelArchive* ChapterManager::getLevelArchive() const {
    const auto& run = progress().levelArchive;
    return run && run->chapterId > 0 ? &*run : nullptr;
}

void ChapterManager::endChapter() {
    progress().levelArchive.reset();
    progress().currentLevelRevivedCount = 0;
    user().SaveLevelSaveData();
    // Comes last, so that listeners find the run already gone.
    _endChapterAction();
}

ChapterPay ChapterManager::clear(const Chapter& chapter, int mapId) {
    const Map::MapManager& maps = Map::MapManager::GetInstance();
    // Must be read before unlock, which may open this very map; otherwise a new map could not be
    // told from an old one.
    const bool hadMap = maps.isUnlock(mapId);
    endChapter();
    unlock(chapter.id);
    // A repeated win still ends the run but pays nothing.
    if (hasAcceptedReward(chapter.id)) return {};

    acceptReward(chapter);
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Trophy, chapter.rewardCupEx);
    return {.gold = chapter.rewardGoldEx,
            .weapon = progress().rewardedChapterList.back().weaponId,
            .map = !hadMap && maps.isUnlock(mapId) ? mapId : 0,
            .trophies = chapter.rewardCupEx};
}

void ChapterManager::acceptReward(const Chapter& chapter) {
    if (chapter.rewardGoldEx >= 1) Gold::GoldManager::getInstance().addGold(chapter.rewardGoldEx);
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::weaponMgr();
    // Asked before the weapon is unlocked, since afterwards the answer would be no.
    const bool grantsWeapon = chapter.rewardWeapon >= 1 && weapons.isLocked(chapter.rewardWeapon);
    if (grantsWeapon) weapons.unlock(chapter.rewardWeapon);
    // This entry is what marks the chapter as paid. It names the weapon only if it was really
    // granted, so hasAcceptedWeaponReward says no for one that the player had before.
    progress().rewardedChapterList.push_back({chapter.id, grantsWeapon ? chapter.rewardWeapon : 0});
    user().SaveLevelSaveData();
}

bool ChapterManager::hasAcceptedReward(int chapterId) const {
    return std::ranges::any_of(progress().rewardedChapterList,
                               [&](const ChapterReward& taken) { return taken.chapterId == chapterId; });
}

bool ChapterManager::hasAcceptedWeaponReward(int chapterId, int weaponId) const {
    return std::ranges::any_of(progress().rewardedChapterList, [&](const ChapterReward& taken) {
        return taken.chapterId == chapterId && taken.weaponId == weaponId;
    });
}

int ChapterManager::GetAllRewardCupExByChapterID(int chapterid) const {
    int trophies = 0;
    // Counts down to chapter 1: for 3 it adds the trophies of 3, 2 and 1, and for 0 or less the
    // sum is 0.
    for (int id = chapterid; id >= 1; --id) trophies = saturatedSum(trophies, getChapter(id).rewardCupEx);
    return trophies;
}

}  // namespace TolvanerLevel
