// Whatever a weapon sends off: an arrow, a clod, a blast. It is in use while it is shown, and ends by time, on leaving
// the arena or some steps after a touch. The deciding copy says when. Only the arena's top throws back what has weight.
// What it strikes with is its template's.
#pragma once

#include <optional>

#include "battle/fighter/loan.h"
#include "battle/weapon/tools/countdown.h"
#include "battle/weapon/tools/touch.h"
#include "engine/core/event.h"
#include "engine/core/object.h"
#include "engine/core/templates.h"

namespace weapons {

class Pool;

enum class Flight {
    Free,      // falls and tumbles
    Straight,  // keeps its speed and its course until it has touched something. Each device flies its own
    Guided,    // the same, but the deciding copy may `steer` it
    Pointed,   // falls, point first
};
BOOST_DESCRIBE_ENUM(Flight, Free, Straight, Guided, Pointed)

class Bullet : public engine::Behaviour {
public:
    /// Where it sticks: in a body's axes, or in the world.
    struct Hold {
        std::optional<engine::Body*> in;
        engine::Vec2 at;
        float angle = 0;
    };

    Flight flight = Flight::Free;
    float life = 4;         // seconds from the firing
    float spin = 0;         // degrees a second, rolling the way it flies
    bool upright = false;   // mirrored when it flies left
    bool givesWay = false;  // wind bends also the course that a straight or guided one keeps
    std::string fireSound;
    engine::Ref<engine::Object> muzzle;  // an effect that starts anew at each firing
    engine::Event<> onFiring;            // for what else is seen then: the recoil of what fires it

    float wait = 0;              // for so long it first stands still and touches nothing ...
    bool waitsInFlight = false;  // ... or only touches nothing
    engine::Ref<engine::Object> whileWaiting, afterWait;

    // The touches of its colliders count, be they solid or triggers.
    std::optional<int> stepsAfterTouch;   // none: a touch neither stops nor ends it
    std::optional<int> stepsAfterWeapon;  // where the touch of a weapon differs
    std::vector<Touch> passes;            // these do not stop it
    std::vector<Touch> sticksIn;          // it stays in these and rides along; of scenery, only in ground and walls
    std::optional<float> lifeStuck;       // from then on, in place of what is left of its life
    bool goesWithSkill = false;           // it is gone, and ends nowhere, when the skill stops running

    engine::Template shootExplosion;  // an effect for where it ends
    float explosionSize = 1;
    std::string endSound;
    engine::Ref<Pool> thenFires;  // one of these is fired where it ends

    /// From a shown function; a decision calls `Logic::shoot`. One that is still in use starts anew.
    void OnFire(engine::Vec2 from, engine::Vec2 velocity, float angle);
    /// Turned along its flight.
    void OnFire(engine::Vec2 from, engine::Vec2 velocity) { OnFire(from, velocity, velocity.angle()); }
    /// For decisions, and not for a straight one: from now on it keeps this velocity, whatever it has touched.
    void steer(engine::Vec2 velocity);
    /// Turns its course by that share towards the way, at the same speed.
    void steerTowards(engine::Vec2 way, float share);
    void endIn(float seconds) { life_.start(seconds); }
    /// From a shown function: it ends where it is, if it is in use.
    void endHere();

    bool IsGameObjectDirty() const;
    engine::Body& body() const;
    engine::Vec2 position() const { return object->position(); }
    /// Seconds since its firing.
    float age() const;
    bool isStuck() const { return IsGameObjectDirty() && state_ == State::Stuck; }
    /// None while it flies, and in scenery without a body.
    engine::Body* stuckIn() const { return isStuck() ? host_.get() : nullptr; }

    // For the weapon's base.
    void OnInit();
    std::optional<Hold> foundHold() const;
    void stick(const Hold&);
    bool isSpent() const;
    void end(engine::Vec2 at);

    void disabled() override { calm_.release(); }
    void step() override;
    void lateFrame() override;
    void contactBegin(const engine::Contact& contact) override { touch(contact); }
    void triggerBegin(const engine::Contact&) override;

private:
    enum class State { Flying, Stopped, Sticking, Stuck };

    void setWaiting(bool);
    void setCourse(engine::Vec2 velocity);
    void fly();
    void giveWay();
    void touch(const engine::Contact&);
    void ride(const engine::Pose& host);
    /// It is above the arena, and has weight.
    bool fallsBack() const;

    engine::Ref<engine::Body> body_, host_;
    engine::Ref<engine::Object> explosion_;
    engine::Vec2 velocity_;
    Hold hold_;
    Countdown life_, wait_;
    Loan calm_;  // while it waits or sticks
    State state_ = State::Flying;
    int steps_ = 0;
    bool keepsCourse_ = false, steered_ = false, bent_ = false;
    bool wasInArena_ = false;
};
BOOST_DESCRIBE_STRUCT(Bullet::Hold, (), (in, at, angle))
BOOST_DESCRIBE_STRUCT(Bullet, (),
                      (flight, life, spin, upright, givesWay, fireSound, muzzle, onFiring, wait, waitsInFlight,
                       whileWaiting, afterWait, stepsAfterTouch, stepsAfterWeapon, passes, sticksIn, lifeStuck,
                       goesWithSkill, shootExplosion, explosionSize, endSound, thenFires))

/// Inside the rectangle of the map on stage, if there is one.
bool inArena(engine::Vec2 place);

}  // namespace weapons
