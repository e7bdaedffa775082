// The rows of a leaderboard and of its rewards, as the screens get them.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// The four boards.
enum class LeaderboardRewardType { trophyoverall = 1, trophyweekly, medaloverall, medalweekly };

struct LeaderboardItemData {
    int rankID = 0;  // from 1; 0 or less for a player without a rank
    std::string userName;
    std::int64_t score = 0;
    int iconid = 0;
    int pendantid = 0;
    int frameid = 0;
    bool isLocalUser = false;
    std::string leaderBoardType;  // "AllTime", or any other text for a weekly board
};

struct LeaderboardData {
    std::vector<LeaderboardItemData> allItemData;  // the board in order, then the player's own row
};

struct LeaderboardRewardItemData {
    static constexpr int frameReward = 1;
    static constexpr int pendantReward = 2;

    /// Negative when this row comes first: claimable ones, then unclaimed ones, each by rank.
    int CompareTo(const LeaderboardRewardItemData& other) const;

    int rankid = 0;  // the reward goes to the ranks from prerankid + 1 to rankid
    int prerankid = 0;
    int rewardtype = 0;  // frameReward or pendantReward
    int rewardid = 0;
    bool isClaim = false;
    bool canCliam = false;
    LeaderboardRewardType viewType = LeaderboardRewardType::trophyoverall;
};
