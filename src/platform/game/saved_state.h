// What ads, analytics and the rating rules need of the player's saved data and of the game in hand. Filled by data.
#pragma once

#include <cstdint>

#include "platform/game/duel_type.h"

namespace platform {

struct GameCounts {
    int solo = 0;
    int pk = 0;
    int rank = 0;
    int level = 0;
    int team = 0;
    int network = 0;
    int total = 0;
};

struct CurrentGame {
    Duel::DuelType type = Duel::DuelType::One;
    int round = 0;
    int map = 0;
    int seconds = 0;
    int leftWeapon = 0, rightWeapon = 0;
};

class SavedState {
public:
    virtual ~SavedState() = default;

    virtual bool banAds() const { return false; }
    virtual void setBanAds(bool) {}

    virtual CurrentGame currentGame() const { return {}; }
    virtual GameCounts gameCounts() const { return {}; }
    virtual int trophies() const { return 0; }
    virtual int unlockedMapCount() const { return 0; }

    /// The moment, in milliseconds, until which the rating prompt stays hidden; below 1 there is none.
    virtual std::int64_t rateCloseTime() const { return 0; }
    virtual void setRateCloseTime(std::int64_t) {}
    virtual int rateShowCount() const { return 0; }
    virtual void setRateShowCount(int) {}
    virtual bool hasCommented() const { return false; }
    virtual void markCommented() {}
};

}  // namespace platform
