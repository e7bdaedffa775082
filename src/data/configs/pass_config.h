// The level pass: a free and an advanced reward for each grade from 1.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

struct PassConfig {
    struct Pass {
        int level = 0;
        // Parallel lists: the `RewardItemType` as a number, and the id or the amount of gold.
        std::vector<int> nomalRewardTypes;
        std::vector<int> nomalRewardIDs;
        std::vector<int> advancedRewardTypes;
        std::vector<int> advancedRewardIDs;
        std::vector<int> advancedRewardADTimes;  // entry 0: the videos that the advanced reward asks for
    };

    std::vector<Pass> passList;

    /// None for a level without a row.
    const Pass* GetPass(int level) const;
    int GetMaxLevel() const;
};
BOOST_DESCRIBE_STRUCT(PassConfig::Pass, (),
                      (level, nomalRewardTypes, nomalRewardIDs, advancedRewardTypes, advancedRewardIDs,
                       advancedRewardADTimes))
BOOST_DESCRIBE_STRUCT(PassConfig, (), (passList))
