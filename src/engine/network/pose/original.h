// A body that this device moves, and what the other has yet to hear of it.
#pragma once

#include "engine/network/pose/report.h"
#include "engine/physics/body.h"

namespace engine::poses {

class Original {
public:
    explicit Original(Body& body) : body_(&body) {}

    /// Once a step. What has come to rest is told four times more, in case of a loss, and then once a second.
    Report report(Grain);

private:
    Ref<Body> body_;
    Report last_;
    int unchanged_ = 0;  // steps
    unsigned teleports_ = 0, leaps_ = 0;
    int sinceTeleport_ = 0;
};

}  // namespace engine::poses
