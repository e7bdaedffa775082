// Sits on a piece of a weapon that can be thrown, and brings it home again. Out of the hand its grips are open, it lies
// on the bullet layer and is no part of the figure. It is held again when the skill stops running, at the latest.
#pragma once

#include "battle/fighter/fighter.h"
#include "battle/weapon/tools/countdown.h"
#include "engine/network/networked.h"

namespace weapons {

class Throw : public engine::Networked {
public:
    enum class Way { Held, Out, Stuck, Back };

    bool straight = false;        // it keeps its speed and course, whatever it meets
    bool pointFirst = false;      // it is turned along the throw, and stays so
    bool pierces = false;         // it goes straight through everything; its colliders are triggers meanwhile
    float spin = 0;               // degrees a second, rolling the way it flies
    std::optional<float> damage;  // of its blow meanwhile. One that pierces strikes only if this is given

    // The way home. With none of the three speeds it is back at once.
    float homeSpeed = 0;
    float homeGain = 0;   // its speed grows by so much in a second ...
    float homeShare = 0;  // ... and is at least so many times the distance
    float catchDistance = 1;
    float earliestCatch = 0, longestWayHome = 3;  // seconds
    bool strikesOnWayHome = false;                // else it touches nothing

    // ---- For decisions
    /// It turns home after so many seconds, or at the arena's edge.
    void launch(engine::Vec2 velocity, float seconds = endless);
    /// From now on it keeps this velocity; with none it hovers.
    void steer(engine::Vec2 velocity);
    /// It stands where it is and touches nothing. Left solid, it would pull apart whom it sticks in.
    void stick(float seconds);
    void turnHomeIn(float seconds) { time_.startUnlessEndless(seconds); }
    void turnHome();

    // ---- For anyone
    Way way() const { return way_; }
    bool isHeld() const { return way_ == Way::Held; }
    engine::Body& body() const { return *body_; }
    /// From the piece to what holds it.
    engine::Vec2 wayHome() const;

    // ---- For the weapon's base
    void OnInit(Fighter& wielder);
    /// A step of the deciding copy. True if it has been caught in it.
    bool advance();
    void takeBack();

private:
    bool headHome();
    void lendLayer(int layer);

    // Shown
    void leaveHand(engine::Vec2 velocity);
    void standStill();
    void flyBack();

    engine::Ref<Fighter> wielder_;
    engine::Ref<engine::Body> body_;
    engine::Ref<teleportable> mark_;
    std::vector<engine::Ref<engine::Collider>> colliders_;
    Loan loan_;
    Way way_ = Way::Held;
    Countdown time_;
    engine::Vec2 velocity_;
    float spin_ = 0;
    float secondsHoming_ = 0;
    bool keepsCourse_ = false;
};
BOOST_DESCRIBE_STRUCT(Throw, (),
                      (straight, pointFirst, pierces, spin, damage, homeSpeed, homeGain, homeShare, catchDistance,
                       earliestCatch, longestWayHome, strikesOnWayHome))

}  // namespace weapons
