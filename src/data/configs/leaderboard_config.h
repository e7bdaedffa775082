// The frames and pendants that a place on each board wins.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

struct LeaderboardConfig {
    struct LeaderboardRewardInfo {
        int id = 0;  // the board
        // Parallel lists: 1 frame or 2 pendant, the rising rank thresholds, the frame's or pendant's id.
        std::vector<int> rewardType;
        std::vector<int> rewardScore;
        std::vector<int> rewardid;
    };

    std::vector<LeaderboardRewardInfo> leaderboardRewardInfos;

    /// None for an id without a row.
    const LeaderboardRewardInfo* GetLeaderboardData(int id) const;
};
BOOST_DESCRIBE_STRUCT(LeaderboardConfig::LeaderboardRewardInfo, (), (id, rewardType, rewardScore, rewardid))
BOOST_DESCRIBE_STRUCT(LeaderboardConfig, (), (leaderboardRewardInfos))
