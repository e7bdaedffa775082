// The red dots that point the player to something new.
#pragma once

#include <map>

#include "engine/core/event.h"

enum class RedDotType { leaderboardReward = 0, changeSkin = 1 };

class RedDotManager {
public:
    static RedDotManager& Instance();

    /// `changeSkin` lights once in a player's life, and outlasts restarts until it is cleared.
    void SetRedDotState(RedDotType type, bool value);
    bool GetRedDotState(RedDotType type) const;
    /// Raised with the dot's state after every `SetRedDotState` of that type.
    engine::Event<bool>& listeners(RedDotType type) { return listeners_[type]; }

private:
    std::map<RedDotType, bool> states_;
    std::map<RedDotType, engine::Event<bool>> listeners_;
};
