// The effects that some suits wear.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

#include "engine/core/math.h"

struct SuitEffectConfig {
    struct SuitEffect {
        int id = 0;  // the dress
        // Parallel lists: the template below "Prefabs/Effect/", the fighter's part sprite it hangs on, its place there.
        std::vector<std::string> effectName;
        std::vector<int> bindType;
        std::vector<engine::Vec2> bindPos;
    };

    std::vector<SuitEffect> suitEffects;

    /// None for a suit without effects.
    const SuitEffect* GetSuitEffect(int id) const;
};
BOOST_DESCRIBE_STRUCT(SuitEffectConfig::SuitEffect, (), (id, effectName, bindType, bindPos))
BOOST_DESCRIBE_STRUCT(SuitEffectConfig, (), (suitEffects))
