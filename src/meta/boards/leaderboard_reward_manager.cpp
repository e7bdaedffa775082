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

// The row of the reward table, and the kind of claims, that decide a board's red dot.
struct DotSource {
    int row;
    int kind;
};

DotSource DotSourceOf(LeaderboardRewardType board) {
    if (board == trophyoverall) return {1, frame};
    if (board == medalweekly) return {3, frame};
    return {4, pendant};
}

int BestRank(LeaderboardRewardType board) {
    switch (board) {
        case trophyoverall: return User().Bestoverallrank;
        case trophyweekly: return User().Bestweeklylrank;
        case medalweekly: return User().Bestmedalweekly;
        default: return User().Bestmedaloverall;
    }
}

}  // namespace

LeaderboardRewardManager& LeaderboardRewardManager::Instance() { return engine::the<LeaderboardRewardManager>(); }

bool LeaderboardRewardManager::GetRewardisClaimbyRanid(int rewardtype, int rankid) const {
    if (rewardtype == frame) return Contains(User().Claimframe, rankid);
    return rewardtype == pendant && Contains(User().Claimpendant, rankid);
}

void LeaderboardRewardManager::SetRewardisClaimbyRanid(int rewardtype, int rankid, int rewardId) {
    UserDataManager& user = User();
    bool isNew = false;
    if (rewardtype == frame) {
        if (AddOnce(user.Claimframe, rankid)) user.SaveClaimframe();
        isNew = AddOnce(user.Unlockframe, rewardId);
        if (isNew) user.SaveUnlockframe();
    } else if (rewardtype == pendant) {
        if (AddOnce(user.Claimpendant, rankid)) user.SaveClaimpendant();
        isNew = AddOnce(user.Unlockpendant, rewardId);
        if (isNew) user.SaveUnlockpendant();
    }
    if (isNew) RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

Ids LeaderboardRewardManager::GetUnCliamReward(LeaderboardRewardType type) const {
    const DotSource source = DotSourceOf(type);
    const auto* row = Tables().GetLeaderboardConfig().GetLeaderboardData(source.row);
    if (row == nullptr) return {};
    return Filtered(row->rewardScore, [&](int threshold) { return !GetRewardisClaimbyRanid(source.kind, threshold); });
}

bool LeaderboardRewardManager::CheckRewardCanCliam(LeaderboardRewardType type) const {
    return std::ranges::any_of(GetUnCliamReward(type), [&](int threshold) { return threshold > BestRank(type); });
}
