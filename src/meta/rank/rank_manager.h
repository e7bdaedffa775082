// The rank ladder: matches of five battles move the player's points, and the points decide the division.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "meta/rank/rank_buff.h"

namespace Rank {

/// The length of the streak, or the line that gives a protected loss back.
enum class RankPointType { None, First, Double, Triple, Quadra, Penta, Protect };

/// One line of a match's account.
struct RankPointInfo {
    RankPointType rpt = RankPointType::None;
    int rankPoint = 0;  // negative for a loss

    bool operator==(const RankPointInfo&) const = default;
};

using DivisionAcquiredEvent = engine::Event<int>;

class RankManager {
public:
    static constexpr int battlesPerMatch = 5;

    RankManager();
    static RankManager& getInstance();
    /// Finds the division of the saved points.
    void checkRank();
    void Refresh() { checkRank(); }

    /// The division's index, from 1.
    int getCurrRank() const { return rank; }
    int getCurrRankPoint() const;
    int getRankAI() const;

    void gameStart();
    bool isaMatchMode() const { return isRankMode; }
    /// Each counts one battle.
    void win();
    void loss();
    /// After the match's last battle, opens the result page and says true.
    bool checkBattleEnd() const;

    // The current match, for its result page.
    int getPreRank() const { return preRank; }
    int getPreRankPoint() const { return preRankPoint; }
    int getBattleIndex() const { return battleIndex; }  // battles played
    const std::vector<RankPointInfo>& GetRankPointInfos() const { return rankPointInfoList; }
    int ballteEndScore() const;
    bool isBattleWin() const;
    /// What weapons and glory have added to the points won, in percent.
    int getRankAddRate() const;

    RankBuff& getRankBuffByType(RankBuffType type);
    /// Starts the buff, unless it is running. Says whether it did.
    bool activeRankBuff(RankBuffType type);

    // The rewards of reached divisions.
    bool canReveiveReward() const;
    bool canReveiveReward(int rewardId) const;
    bool hasReceivedReward(int rewardId) const;
    /// Pays once. Whether the reward is reached is for the caller to ask.
    void receiveReward(int rewardId);

    DivisionAcquiredEvent onDivisionAcquired;  // carries the new division, upward or downward

private:
    void addRankPoint(int base);
    void minusRankPoint(int base);
    void MoveTo(int points);
    void saveDivisionReward(int division);

    void checkBuff();
    void CountBattleForBuffs();
    void saveRankBuff() const;

    int rank = 1;
    int preRank = 0;
    int preRankPoint = 0;
    int battleWin = 0;  // the streaks
    int battleLoss = 0;
    bool isRankMode = false;
    int battleIndex = 0;
    int battleWinCount = 0;
    int originScore = 0;  // of the battles won, before the bonus
    int addScore = 0;     // the bonus
    std::vector<RankPointInfo> rankPointInfoList;
    std::vector<std::unique_ptr<RankBuff>> rankBuffs;
};

}  // namespace Rank
