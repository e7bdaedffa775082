// Hands out a reward that a table names by its RewardItemType code and an id or amount.
#pragma once

#include <functional>

#include "data/reward_item_type.h"
#include "meta/common/id_list.h"

namespace meta {

/// As the pass and the codes give it: a weapon is also the next one that a random slot draws.
void grantReward(RewardItemType type, int value);

/// Everything that the table holds and the player lacks, without a word to analytics.
void unlockAllSkins();
void unlockAllWeapons();

/// Calls `visit` for each pair that both lists cover.
void forEachReward(const Ids& types, const Ids& values, const std::function<void(RewardItemType, int)>& visit);

}  // namespace meta
