// Gold, the game's only currency: the balance, what was spent, and the day's gifts for videos.
#pragma once

#include <functional>

#include "engine/core/event.h"

namespace Gold {

using GoldRefreshEvent = engine::Event<int>;

class GoldManager {
public:
    GoldManager();
    static GoldManager& getInstance();
    void init();

    int getGold() const;
    void addGold(int amount);
    /// False, and nothing changes, when the balance is too small.
    bool minusGold(int amount);

    /// Gives the day's gifts back once the calendar date has moved on.
    void checkBuyGoldTime();
    bool canBuyGold();
    /// Pays one of the day's gifts, if one is left. The amount is normally GetGoldReceived().
    void buyGold(int gold);
    /// What the next gift is worth; 0 when none is left.
    int GetGoldReceived() const;

    int allExpendGold = 0;
    GoldRefreshEvent goldRefreshEvent;  // carries the new balance
    std::function<void()> buyGoldCountChangeEvent;
};

}  // namespace Gold
