// The player's way through the chapters. To "unlock" a chapter means to record it as cleared.
#pragma once

#include "data/configs/chapter_config.h"
#include "data/player/level_save_data.h"
#include "engine/core/event.h"

namespace TolvanerLevel {

using ChapterUnlockEvent = engine::Event<int>;

/// What clearing a chapter has paid; 0 for nothing.
struct ChapterPay {
    int gold = 0, weapon = 0, map = 0, trophies = 0;
};

/// It keeps nothing of its own: all lives in the user data's level save.
class ChapterManager {
public:
    using Chapter = ChapterConfig::Chapter;

    ChapterManager();
    static ChapterManager& getInstance();

    /// Past the table come copies of its last chapter, one computer level up.
    const Chapter& getChapter(int index) const;
    /// The one after the chapter cleared last.
    const Chapter& getCurrentChapter() const;
    /// The page offers the chapters from 1 to this: the whole table, and always the one to play next.
    int getChapterCount() const;
    /// The place in the table; the id itself when it has none.
    int getChapterIndex(int chapterId) const;
    /// The chapter that wins this map, or none.
    const Chapter* getChapterByMap(int mapId) const;
    /// A weapon from the chapter's list for its opponent; any weapon if all of those are switched off.
    int getRandomAIWeapon(const Chapter& chapter) const;

    bool isUnlock(int chapterId) const;
    int countUnlockedChapter() const;
    /// Also unlocks the map of a chapter that has only one.
    void unlock(int chapterId);

    // The run under way.
    int getCurrentChapterMaxPassedLevel() const;
    void updateTopRecord(int round);
    int getCurrentLevelRevivedCount() const;
    void revive();
    /// None when no run is saved; a stored one without a chapter is no run.
    const LevelSaveData::LevelArchive* getLevelArchive() const;
    /// Forgets the saved run and its revivals.
    void endChapter();
    /// The run has won its last level, on this map: ends it, records the chapter as cleared, and pays for the first
    /// time.
    ChapterPay clear(const Chapter& chapter, int mapId);

    /// Pays every time: the caller asks hasAcceptedReward first.
    void acceptReward(const Chapter& chapter);
    bool hasAcceptedReward(int chapterId) const;
    bool hasAcceptedWeaponReward(int chapterId, int weaponId) const;
    /// The trophies of the chapters from 1 to this one.
    int GetAllRewardCupExByChapterID(int chapterid) const;

    ChapterUnlockEvent onChapterUnlocked;
    engine::Event<> _endChapterAction;
};

}  // namespace TolvanerLevel
