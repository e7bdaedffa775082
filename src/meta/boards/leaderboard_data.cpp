/*
 * Orders reward rows by comparing tuples; canCliam is negated because false sorts before true.
 */
#include "meta/boards/leaderboard_data.h"

#include <tuple>

int LeaderboardRewardItemData::CompareTo(const LeaderboardRewardItemData& other) const {
    const auto order =
        std::tuple(!canCliam, isClaim, rankid) <=> std::tuple(!other.canCliam, other.isClaim, other.rankid);
    if (order == 0) return 0;
    return order < 0 ? -1 : 1;
}
