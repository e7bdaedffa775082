/*
 * Keeps which rank rewards were claimed and hands out their frames and pendants. Claims and owned
 * ornaments are separate lists in the user's data, each saved only when it has changed. The open
 * thresholds are worked out anew from the config row and the claims on each call.
 */
#include "meta/boards/leaderboard_reward_manager.h"

#include "data/configs/leaderboard_config.h"
#include "data/red_dot_manager.h"
#include "meta/common/id_list.h"
#include "meta/common/shorthands.h"

using namespace meta;

namespace {

using enum LeaderboardRewardType;

constexpr int frame = LeaderboardRewardItemData::frameReward;
constexpr int pendant = LeaderboardRewardItemData::pendantReward;

int bestRank(LeaderboardRewardType board) {
    switch (board) {
        case trophyoverall: return user().Bestoverallrank;
        case trophyweekly: return user().Bestweeklylrank;
        case medalweekly: return user().Bestmedalweekly;
        // Covers medaloverall, and gives the switch an answer for every value.
        default: return user().Bestmedaloverall;
    }
}

}  // namespace

LeaderboardRewardManager& LeaderboardRewardManager::Instance() { return engine::the<LeaderboardRewardManager>(); }

bool LeaderboardRewardManager::GetRewardisClaimbyRanid(int rewardtype, int rankid) const {
    if (rewardtype == frame) return contains(user().Claimframe, rankid);
    // A kind that is neither frame nor pendant never counts as claimed.
    return rewardtype == pendant && contains(user().Claimpendant, rankid);
}

void LeaderboardRewardManager::SetRewardisClaimbyRanid(int rewardtype, int rankid, int rewardId) {
    bool isNew = false;
    if (rewardtype == frame) {
        // Claim and grant are decided apart. If frame 5 is owned already when rank 10 is claimed,
        // the claim is recorded, but isNew stays false and no red dot is lit.
        if (addOnce(user().Claimframe, rankid)) user().SaveClaimframe();
        isNew = addOnce(user().Unlockframe, rewardId);
        if (isNew) user().SaveUnlockframe();
    } else if (rewardtype == pendant) {
        if (addOnce(user().Claimpendant, rankid)) user().SaveClaimpendant();
        isNew = addOnce(user().Unlockpendant, rewardId);
        if (isNew) user().SaveUnlockpendant();
    }
    if (isNew) RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

Ids LeaderboardRewardManager::GetUnCliamReward(LeaderboardRewardType type) const {
    const auto* row = tables().GetLeaderboardConfig().GetLeaderboardData(int(type));
    // A board without a config row has nothing to claim.
    if (!row) return {};
    Ids open;
    // The two columns belong together by index. If one is shorter, the rows beyond its end are
    // ignored: 4 scores and 3 types give 3 rewards.
    for (std::size_t i = 0; i < std::min(row->rewardScore.size(), row->rewardType.size()); ++i)
        if (!GetRewardisClaimbyRanid(row->rewardType[i], row->rewardScore[i])) open.push_back(row->rewardScore[i]);
    return open;
}

bool LeaderboardRewardManager::CheckRewardCanCliam(LeaderboardRewardType type) const {
    return std::ranges::any_of(GetUnCliamReward(type), [&](int threshold) { return threshold > bestRank(type); });
}
