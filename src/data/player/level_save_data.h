// The player's way through the chapters. It is stored as JSON whose keys are the fields' names.
#pragma once

#include <boost/describe/class.hpp>
#include <optional>
#include <vector>

#include "data/duel/suit.h"

namespace TolvanerLevel {

struct LevelSaveData {
    struct ChapterReward {
        int chapterId = 0;
        int weaponId = 0;  // 0 when the chapter granted none
    };

    /// An unfinished run.
    struct LevelArchive {
        int chapterId = 0;  // 0 or less: there is no run
        int level = 0;
        bool isLost = false;  // only a revival goes on from here
        int player1Weapon = 0;
        int player2Weapon = 0;
        int aiLevel = 0;
        int map = 0;  // 0: the level is yet to be drawn
        Suit player1Suit = Suit(0, 0, 4);
        Suit player2Suit = Suit(0, 0, 7);
    };

    std::vector<int> unlockChapterList;  // the cleared chapters, in the order of clearing
    int currentChapterMaxPassedLevel = 0;
    int currentLevelRevivedCount = 0;
    std::vector<ChapterReward> rewardedChapterList;
    std::optional<LevelArchive> levelArchive;
};
BOOST_DESCRIBE_STRUCT(LevelSaveData::ChapterReward, (), (chapterId, weaponId))
BOOST_DESCRIBE_STRUCT(LevelSaveData::LevelArchive, (),
                      (chapterId, level, isLost, player1Weapon, player2Weapon, aiLevel, map, player1Suit, player2Suit))
BOOST_DESCRIBE_STRUCT(LevelSaveData, (),
                      (unlockChapterList, currentChapterMaxPassedLevel, currentLevelRevivedCount, rewardedChapterList,
                       levelArchive))

}  // namespace TolvanerLevel
