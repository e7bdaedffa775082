// A creature that its weapon leads step by step, and that is never upside down. Unlike a bullet it is shown by a
// loan: it is gone with the skill, and during a disarm.
#pragma once

#include "battle/fighter/loan.h"
#include "engine/core/object.h"

namespace weapons {

class Runner : public engine::Behaviour {
public:
    enum class Gait { Forwards, Backwards };

    engine::Ref<engine::Object> look;

    /// From a shown function.
    void appear(Loan&, engine::Vec2 at, engine::Vec2 way);

    // For decisions, and for one step.
    void run(engine::Vec2 velocity, Gait = Gait::Forwards);
    /// Tells how far it is from there.
    float runTo(engine::Vec2 place, float speed, Gait = Gait::Forwards);

    void enabled() override { step(); }
    void step() override;
};
BOOST_DESCRIBE_STRUCT(Runner, (), (look))

}  // namespace weapons
