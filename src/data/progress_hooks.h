// What the saved data asks of the managers above it. `src/meta` fills it with an `engine::Provided`.
#pragma once

#include <string>
#include <vector>

#include "data/random_skin_type.h"

struct ProgressHooks {
    virtual ~ProgressHooks() = default;

    /// The owned weapons that are not disabled.
    virtual std::vector<int> ownedWeapons() { return {}; }
    /// The suits that a role draws from.
    virtual std::vector<int> skinPool(Skin::RandomSkinType) { return {}; }
    /// Hands the player's scores to the boards of one kind, "Trophy" or "Medal".
    virtual void reportScore(int /*overall*/, int /*weekly*/, const std::string& /*metadata*/,
                             const std::string& /*kind*/) {}
};
