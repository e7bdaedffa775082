// Keeps something beside a thing that moves: signs over a head, an aura round a body, saws on the hands.
// With a `Body` it is moved by speed, so that it pushes and strikes. Each device moves its own.
#pragma once

#include <optional>

#include "battle/fighter/fighter.h"

namespace weapons {

class Follower : public engine::Behaviour {
public:
    std::optional<BodyPart> part;  // it is worn: whenever it is shown, it follows this part of the wielder
    engine::Vec2 offSet;
    bool turns = false;  // with its target, offset included; else it keeps its own angle
    bool sided = false;  // it and its offset are mirrored while the wielder faces left
    float lag = 0;       // seconds in which it makes good most of the way

    /// Shows it anew.
    void SetTarget(engine::Object& followTarget);

    void enabled() override;
    void step() override;
    void lateFrame() override;

private:
    bool mirrored() const;
    engine::Vec2 placeBeside(const engine::Pose& target) const;
    void putBeside(const engine::Pose& target);
    void sweep(engine::Vec2 place, float share);

    engine::Ref<engine::Object> _target;
    engine::Ref<Fighter> wielder_;
    engine::Ref<engine::Body> body_;
};
BOOST_DESCRIBE_STRUCT(Follower, (), (part, offSet, turns, sided, lag))

}  // namespace weapons
