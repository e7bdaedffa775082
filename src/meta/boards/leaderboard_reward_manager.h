// The frames and pendants that a rank on a board earns. A claim is kept by kind and rank, for all boards together.
#pragma once

#include <vector>

#include "meta/boards/leaderboard_data.h"

class LeaderboardRewardManager {
public:
    static LeaderboardRewardManager& Instance();

    bool GetRewardisClaimbyRanid(int rewardtype, int rankid) const;
    /// Records the claim and grants the frame or pendant.
    void SetRewardisClaimbyRanid(int rewardtype, int rankid, int rewardId);
    /// The rank thresholds not yet claimed.
    std::vector<int> GetUnCliamReward(LeaderboardRewardType type) const;
    /// Whether the board's red dot should shine.
    bool CheckRewardCanCliam(LeaderboardRewardType type) const;
};
