// The end of a way that takes no time: what portals and doors have in common.
#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

#include <vector>

namespace engine {
class Object;
}
class Fighter;

class Gateway {
public:
    /// Once a step: who is in the trigger on that object and may go now. One who came out here has to leave it first.
    Fighter* traveller(const engine::Object& entrance);
    /// Puts the fighter's hips there, as it stands and moves, and lets both ends rest for so many steps.
    void send(Fighter& fighter, Gateway& exit, engine::Vec2 hips, int restSteps);
    bool rests() const { return restSteps_ > 0; }

private:
    int restSteps_ = 0;
    std::vector<engine::Ref<Fighter>> arrived_;
};
