// The chapter table. Row k is chapter k; row 0 is a placeholder without maps.
#pragma once

#include <boost/describe/class.hpp>
#include <map>
#include <vector>

struct ChapterConfig {
    struct Chapter {
        int id = 0;
        int num = 0;  // its levels
        std::vector<int> map;
        int rewardMap = 0;  // only the picture: the map that is won is the one of a chapter with a single map
        int rewardGoldEx = 0;
        int rewardSilverCard = 0;
        int rewardWeapon = 0;  // 0 for none
        int rewardCupEx = 0;
        int difficulty = 1;
        int revive_cost = 0;
        int aiLevel = 1;
        std::vector<int> heroSuitIDsAI;  // the opponents' suits, weapons and colours
        std::vector<int> weaponIDsAI;
        std::vector<int> skinIDsAI;
    };

    std::vector<Chapter> chapters;
    // The copies that `getChapter` has made, kept so that references to them stay good.
    mutable std::map<int, Chapter> madeChapters;

    /// The game never ends: an id without a row gives a copy of the last chapter with a stronger opponent.
    const Chapter& getChapter(int id) const;
};
BOOST_DESCRIBE_STRUCT(ChapterConfig::Chapter, (),
                      (id, num, map, rewardMap, rewardGoldEx, rewardSilverCard, rewardWeapon, rewardCupEx, difficulty,
                       revive_cost, aiLevel, heroSuitIDsAI, weaponIDsAI, skinIDsAI))
BOOST_DESCRIBE_STRUCT(ChapterConfig, (), (chapters))
