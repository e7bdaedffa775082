// Legs and feet. The legs only swing: it is the stick's pull on the fist that moves the figure.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Body;
class Hinge;
}  // namespace engine
class Fighter;

/// On each thigh: swings it to the end of its reach, and back again while the fighter walks.
class Jambe : public engine::Behaviour {
public:
    float revSpeed = 1400;  // degrees a second
    int state = 1;          // 1 swings clockwise, 2 the other way
    engine::Ref<Jambe> autrejambe;
    engine::Ref<engine::Hinge> pied;  // the knee
    engine::Vec2 WeaponMoove;         // lend its x to make the legs walk without the stick

    void begin(bool onTheRight);

    void created() override;
    void step() override;

private:
    void bendKnee(float walk);
    void catchStumble();

    engine::Ref<Fighter> fighter_;
    engine::Ref<engine::Body> rb;
    engine::Ref<engine::Hinge> hip_;
    float anglejambe = 0;
    float direction = 0;
    int time = 0;          // steps in this phase
    int strideSteps_ = 0;  // of these, while walking
};
BOOST_DESCRIBE_STRUCT(Jambe, (), (revSpeed, state, autrejambe, pied, WeaponMoove))

/// A component of a surface with the tag "rebond" may say how hard it throws.
class BouncingSurface {
public:
    virtual ~BouncingSurface() = default;
    /// A foot has landed there: shows that, and returns its throw: a y of 29 is 5 m high, one of 40 is 9 m.
    virtual engine::Vec2 bounceFoot(engine::Vec2 at) = 0;
};

/// On each foot: springs off the ground, which frees it to swing, and tells the steering that there is ground.
class Pied : public engine::Behaviour {
public:
    float puissanceJump = -4.5f;

    void created() override;
    void enabled() override;
    void step() override;
    void contactBegin(const engine::Contact& contact) override;
    void contactEnd(const engine::Contact& contact) override;

private:
    /// A foot springs off a moving platform as if it stood still, and so is taken along.
    engine::Vec2 groundVelocity() const;
    void soundLanding(const engine::Contact& contact);

    engine::Ref<Fighter> fighter_;
    engine::Ref<engine::Body> rg;
    engine::Ref<engine::Body> ground_;  // the last one that it came down on
    bool haut = false;                  // pushing off
    int TimeControll = 0;               // steps since the last landing
    int grounds_ = 0;                   // surfaces that it touches
};
BOOST_DESCRIBE_STRUCT(Pied, (), (puissanceJump))
