// What keeps a fighter upright, and what knocks it over.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {
class Body;
}

/// Turns the trunk upright; all else hangs on that. Switched off, the body turns freely.
class Equilibre : public engine::Behaviour {
public:
    float strength = 5000;
    float stun = 0;

    bool resting() const { return stun >= 1; }

    void created() override;
    void enabled() override;
    void step() override;

private:
    engine::Ref<engine::Body> rb2D;
};
BOOST_DESCRIBE_STRUCT(Equilibre, (), (strength))

/// On every body part: the touch of a weapon makes the fighter limp, a faster one for longer.
class skinad : public engine::Behaviour {
public:
    engine::Event<const engine::Contact&> onTouch;

    void contactBegin(const engine::Contact& contact) override;

private:
    void soundFall(const engine::Contact& contact) const;
};
BOOST_DESCRIBE_STRUCT(skinad, (), ())
