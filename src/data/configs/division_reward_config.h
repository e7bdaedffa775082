// What reaching a division pays, once.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

struct DivisionRewardConfig {
    struct DivisionReward {
        int id = 0;
        int divisionId = 0;
        int rewardGoldKeys = 0;  // shown, never paid
        int rewardGold = 0;
    };

    std::vector<DivisionReward> divisionRewards;

    /// None for an id without a row.
    const DivisionReward* getDivisionReward(int id) const;
};
BOOST_DESCRIBE_STRUCT(DivisionRewardConfig::DivisionReward, (), (id, divisionId, rewardGoldKeys, rewardGold))
BOOST_DESCRIBE_STRUCT(DivisionRewardConfig, (), (divisionRewards))
