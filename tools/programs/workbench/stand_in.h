// Plays the first fighter by keys, as a person of some kind would: the measure of how hard the computer's levels are.
#pragma once

#include <deque>
#include <optional>
#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

class PlayerRoot;

namespace workbench {

class StandIn : public engine::Behaviour {
public:
    enum class Aim { fight, flee, rise };
    struct Habits {
        int lateSteps = 0;     // it acts on what it saw so long ago
        float idleShare = 1;   // of the time, with no key down
        bool skilled = false;  // eight directions, shield and skill; else left and right
        bool seesEdges = true;
        Aim aim = Aim::fight;
        int useEvery = 0;  // steps, wherever the enemy is; 0: only when he is near
    };

    /// "newcomer", "careless", "expert", "still", "spammer", "hider" or "flyer". Throws for any other name.
    static void takeOver(PlayerRoot&, const std::string& name);

    void step() override;

private:
    struct Keys {
        engine::Vec2 ways;
        bool jump = false;
    };

    std::optional<Keys> keysAtAnEdge() const;
    Keys keysFor(engine::Vec2 way);
    void press(const Keys&);

    engine::Ref<PlayerRoot> fighter_;
    Habits habits_;
    std::deque<engine::Vec2> seen_;  // the ways to the enemy, the oldest first
    int steps_ = 0;
    bool idle_ = false;
    float lastX_ = 0;
    int blockedSteps_ = 0;  // for which it has got no further than that
    int jumpWait_ = 0;
};

}  // namespace workbench
