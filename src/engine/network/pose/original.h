// A body that this device moves, and what the other has yet to hear of it.
#pragma once

#include "engine/core/object.h"
#include "engine/network/pose/report.h"
#include "engine/physics/body.h"
#include "engine/physics/footing.h"
#include "engine/physics/joint.h"

namespace engine::poses {

class Original {
public:
    explicit Original(Body& body) : body_(&body), joint_(body.object->get<Joint>()) {}

    /// Once a step. What has come to rest is told four times more, in case of a loss, and then once a second.
    /// With `spareLoose`, what flies on no joint is left out unless it has just been put somewhere: its copy flies on.
    Report report(Grain, bool spareLoose);
    bool stands() const { return body_ && standsOnScenery(*body_); }

private:
    Ref<Body> body_;
    Ref<Joint> joint_;
    Report last_;
    int unchanged_ = 0;  // steps
    unsigned teleports_ = 0, leaps_ = 0;
    int sinceTeleport_ = 0;
};

}  // namespace engine::poses
