// The end of a way that takes no time: what portals and doors have in common.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
}
class Fighter;

class Gateway {
public:
    /// Once a step: which of this device's fighters is in the trigger on that object and may go now.
    /// One who came out here has to leave it first.
    Fighter* traveller(const engine::Object& entrance);
    /// Lets the fighter come out here, as it stands and moves.
    void receive(Fighter& fighter, engine::Vec2 hips);
    /// On both devices: shows that somebody has passed, and lets both ends rest for so many steps.
    void showPassage(Gateway& exit, engine::Vec2 from, engine::Vec2 to, int restSteps);
    bool rests() const { return restSteps_ > 0; }

private:
    int restSteps_ = 0;
    std::vector<engine::Ref<Fighter>> arrived_;
};
