// The prize wheels: takes the payment, draws and grants the prize, and counts the spins.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "data/configs/turn_table_config.h"
#include "meta/common/rewarded_video.h"
#include "meta/screens.h"

class VyrTurnTableManager {
public:
    using Wheel = TurnTableConfig::TurnTableDataConfig;
    using Slot = TurnTableConfig::TurnTableProbability;

    /// After so many spins, the next draws only among what the player does not own.
    static constexpr int spinsBetweenSpecials = 10;

    static VyrTurnTableManager& GetInstance();

    /// Spins for nothing (also when points have been taken), for a video, or for gold. `callback` runs after the spin,
    /// and not if it was refused or its video skipped.
    void TurnTable(int tableID, bool isAds, const std::function<void()>& callback, bool isFree = false);

    /// What can be won, and so what screens show: the wheel's slots without the weapons that are switched off.
    std::vector<Slot> GetPrizes(int tableID) const;
    /// Those weapons, suits, frames and pendants among them that the player lacks.
    std::vector<Slot> GetUnownedPrizes(int tableID) const;
    bool IsTurnTableAllReward(int turnTableID) const;

    /// Free spins and those for points count with the videos.
    int GetTurnTableRewardCount(int tableID, bool isAds) const;
    int GetTurnTableTotalRewardCount(int tableID) const;
    bool IsNextSpinSpecial(int tableID) const;

    bool IsTurnTableFirstFree(int turnTableID) const;
    /// Notes that the free spin is used.
    void SetTurnTableFirstFree(int turnTableID);
    /// When the next spin for a video is allowed, in UTC ticks: one cool-down from now at the latest.
    std::int64_t GetTurnTableAdsCDTime(int turnTableID);
    void SetTurnTableAdsCDTime(int turnTableID, int cdTime);

    int curTableId = 1;  // the page in the middle of the wheel screen

private:
    enum class Payment { Nothing, Video, Gold };

    /// False when the player cannot pay.
    bool Spin(const Wheel& wheel, Payment payment);
    /// None when the draw reaches no slot.
    std::optional<meta::Screens::Spin> GetTurnTableReward(const Wheel& wheel) const;
    void ShowReward(const meta::Screens::Spin& spin, bool isAds);
    void AddTurnTableRewardCount(int tableID, bool isAds);

    meta::RewardedVideo video_;
};
