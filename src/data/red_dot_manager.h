// The red dots that point the player to something new.
#pragma once

#include "engine/core/event.h"

#include <map>

enum class RedDotType { leaderboardReward = 0, changeSkin = 1 };

class RedDotManager {
public:
    static RedDotManager& Instance();

    // `changeSkin` lights once in a player's life, and outlasts restarts until it is cleared.
    void SetRedDotState(RedDotType type, bool value);
    bool GetRedDotState(RedDotType type) const;
    // Raised with the dot's state after every `SetRedDotState` of that type.
    engine::Event<bool>& listeners(RedDotType type) { return _listeners[type]; }

private:
    std::map<RedDotType, bool> _states;
    std::map<RedDotType, engine::Event<bool>> _listeners;
};
