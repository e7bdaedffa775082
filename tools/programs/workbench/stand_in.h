// Plays the first fighter by keys, as a person of some kind would: the measure of how hard the computer's levels are.
#pragma once

#include <deque>
#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

class PlayerRoot;

namespace workbench {

class StandIn : public engine::Behaviour {
public:
    struct Habits {
        int lateSteps = 0;     // it acts on what it saw so long ago
        float idleShare = 1;   // of the time, with no key down
        bool skilled = false;  // eight directions, shield and skill; else left and right
        bool seesEdges = true;
    };

    /// "newcomer", "careless", "expert" or "still". Throws for any other name.
    static void takeOver(PlayerRoot&, const std::string& name);

    void step() override;

private:
    engine::Ref<PlayerRoot> fighter_;
    Habits habits_;
    std::deque<engine::Vec2> seen_;  // the ways to the enemy, the oldest first
    int steps_ = 0;
    bool idle_ = false;
};

}  // namespace workbench
