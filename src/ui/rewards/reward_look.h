// What a card shows of a weapon, a suit or any other reward.
#pragma once

#include <string>

#include "data/reward_item_type.h"

namespace ui {

struct RewardLook {
    std::string picture;  // empty for none
    std::string caption;  // the name in the player's language, or the amount
    int quality = 0;
};

/// `value` is the thing's id, or the amount of what is counted.
RewardLook lookOf(RewardItemType type, int value);

RewardLook lookOfAmount(std::string picture, int amount);

}  // namespace ui
