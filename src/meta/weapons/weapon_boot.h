// The object in the start scene that loads the player's weapons before any screen asks for them.
#pragma once

#include "engine/core/component.h"

/// The first one outlasts all scenes; any later one takes itself away.
class VyrWeanponGameObject : public engine::Behaviour {
public:
    void created() override;
};
BOOST_DESCRIBE_STRUCT(VyrWeanponGameObject, (engine::Behaviour), ())
