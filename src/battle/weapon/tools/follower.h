// Keeps a picture upright beside something that moves: signs over a head, an aura round a body.
#pragma once

#include "engine/core/object.h"

namespace weapons {

class Follower : public engine::Behaviour {
public:
    engine::Vec2 offSet;

    /// Shows it anew.
    void SetTarget(engine::Object& followTarget);

    void step() override;
    void lateFrame() override;

private:
    engine::Ref<engine::Object> _target;
};
BOOST_DESCRIBE_STRUCT(Follower, (), (offSet))

}  // namespace weapons
