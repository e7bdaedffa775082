// The start-up object: shows the title for three seconds, then lets the game begin.
#pragma once

#include <vector>

#include "engine/core/object.h"

struct Init : engine::Behaviour {
    /// As it was when this run began: the game marks the first launch as over soon after.
    static bool IsFirstOpen();

    std::vector<engine::Ref<engine::Object>> keptObjects;  // they outlive every scene

    void created() override;
    void StartGame();
};
BOOST_DESCRIBE_STRUCT(Init, (), (keptObjects))
