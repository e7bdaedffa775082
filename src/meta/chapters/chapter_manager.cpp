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

LevelSaveData& Save() { return User().levelSaveData; }

const std::vector<Chapter>& Chapters() { return Tables().GetChapterConfig().chapters; }

}  // namespace

ChapterManager::ChapterManager() {
    if (!Prefs().has(ProgressKeys::levelSave)) User().SaveLevelSaveData();
}

ChapterManager& ChapterManager::getInstance() { return engine::the<ChapterManager>(); }

const Chapter& ChapterManager::getChapter(int index) const { return Tables().GetChapterConfig().getChapter(index); }

const Chapter& ChapterManager::getCurrentChapter() const {
    const Ids& cleared = Save().unlockChapterList;
    return getChapter(cleared.empty() ? 1 : std::max(saturatedSum(cleared.back(), 1), 1));
}

int ChapterManager::getChapterCount() const {
    return std::max(static_cast<int>(Chapters().size()) - 1, getCurrentChapter().id);
}

int ChapterManager::getChapterIndex(int chapterId) const {
    const auto found = std::ranges::find(Chapters(), chapterId, &Chapter::id);
    return found == Chapters().end() ? chapterId : static_cast<int>(found - Chapters().begin());
}

const Chapter* ChapterManager::getChapterByMap(int mapId) const {
    const auto found = std::ranges::find(Chapters(), Ids{mapId}, &Chapter::map);
    return found == Chapters().end() ? nullptr : &*found;
}

int ChapterManager::getRandomAIWeapon(const Chapter& chapter) const {
    const Ids weapons = Filtered(chapter.weaponIDsAI, Weapon::IsEnabled);
    return weapons.empty() ? Weapon::WeaponManager::weaponMgr().getRandomInAllWeapon() : DrawFrom(weapons);
}

bool ChapterManager::isUnlock(int chapterId) const { return Contains(Save().unlockChapterList, chapterId); }

int ChapterManager::countUnlockedChapter() const { return static_cast<int>(Save().unlockChapterList.size()); }

void ChapterManager::unlock(int chapterId) {
    if (!AddOnce(Save().unlockChapterList, chapterId)) return;
    User().SaveLevelSaveData();
    const Ids& maps = getChapter(chapterId).map;
    if (maps.size() == 1) Map::MapManager::GetInstance().unlock(maps.front());
    onChapterUnlocked(chapterId);
}

int ChapterManager::getCurrentChapterMaxPassedLevel() const { return Save().currentChapterMaxPassedLevel; }

void ChapterManager::updateTopRecord(int round) {
    if (round <= Save().currentChapterMaxPassedLevel) return;
    Save().currentChapterMaxPassedLevel = round;
    User().SaveLevelSaveData();
}

int ChapterManager::getCurrentLevelRevivedCount() const { return Save().currentLevelRevivedCount; }

void ChapterManager::revive() {
    Save().currentLevelRevivedCount = saturatedSum(Save().currentLevelRevivedCount, 1);
    User().SaveLevelSaveData();
}

const LevelSaveData::LevelArchive* ChapterManager::getLevelArchive() const {
    const auto& run = Save().levelArchive;
    return run && run->chapterId > 0 ? &*run : nullptr;
}

void ChapterManager::endChapter() {
    Save().levelArchive.reset();
    Save().currentLevelRevivedCount = 0;
    User().SaveLevelSaveData();
    _endChapterAction();
}

ChapterPay ChapterManager::clear(const Chapter& chapter, int mapId) {
    const Map::MapManager& maps = Map::MapManager::GetInstance();
    const bool hadMap = maps.isUnlock(mapId);
    endChapter();
    unlock(chapter.id);
    if (hasAcceptedReward(chapter.id)) return {};

    acceptReward(chapter);
    CupManager::getInstance().AddCup(LeaderBoardBtnType::Trophy, chapter.rewardCupEx);
    return {.gold = chapter.rewardGoldEx,
            .weapon = Save().rewardedChapterList.back().weaponId,
            .map = !hadMap && maps.isUnlock(mapId) ? mapId : 0,
            .trophies = chapter.rewardCupEx};
}

void ChapterManager::acceptReward(const Chapter& chapter) {
    if (chapter.rewardGoldEx >= 1) Gold::GoldManager::getInstance().addGold(chapter.rewardGoldEx);
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::weaponMgr();
    const bool grantsWeapon = chapter.rewardWeapon >= 1 && weapons.isLocked(chapter.rewardWeapon);
    if (grantsWeapon) weapons.unlock(chapter.rewardWeapon);
    Save().rewardedChapterList.push_back({chapter.id, grantsWeapon ? chapter.rewardWeapon : 0});
    User().SaveLevelSaveData();
}

bool ChapterManager::hasAcceptedReward(int chapterId) const {
    return std::ranges::any_of(Save().rewardedChapterList,
                               [&](const ChapterReward& taken) { return taken.chapterId == chapterId; });
}

bool ChapterManager::hasAcceptedWeaponReward(int chapterId, int weaponId) const {
    return std::ranges::any_of(Save().rewardedChapterList, [&](const ChapterReward& taken) {
        return taken.chapterId == chapterId && taken.weaponId == weaponId;
    });
}

int ChapterManager::GetAllRewardCupExByChapterID(int chapterid) const {
    int trophies = 0;
    for (int id = chapterid; id >= 1; --id) trophies = saturatedSum(trophies, getChapter(id).rewardCupEx);
    return trophies;
}

}  // namespace TolvanerLevel
