// The two scores of the leaderboards: trophies from chapters, medals from online duels.
#pragma once

#include "engine/core/event.h"

enum class LeaderBoardBtnType { Trophy, Medal };

using CupRefreshEvent = engine::Event<LeaderBoardBtnType>;

class CupManager {
public:
    static CupManager& getInstance();

    /// The amount may be negative.
    void AddCup(LeaderBoardBtnType type, int amount);
    void CupRefresh(LeaderBoardBtnType type);
    void AllCupRefresh();

    CupRefreshEvent cupRefreshEvent;
};
