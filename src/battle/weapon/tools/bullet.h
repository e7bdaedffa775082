// Whatever a weapon sends off: an arrow, a clod, a blast. It is in use while it is shown, and ends by time, at the
// edge of the arena or some steps after a touch. The deciding copy says when. What it strikes with is its template's.
#pragma once

#include <optional>

#include "battle/weapon/tools/countdown.h"
#include "engine/core/object.h"
#include "engine/core/templates.h"

namespace engine {
class Body;
}

namespace weapons {

enum class Flight {
    Free,      // falls and tumbles
    Straight,  // keeps its speed and its course until it has touched something
    Pointed,   // falls, point first
};
BOOST_DESCRIBE_ENUM(Flight, Free, Straight, Pointed)

class Bullet : public engine::Behaviour {
public:
    Flight flight = Flight::Free;
    float life = 4;                       // seconds
    std::optional<int> stepsAfterTouch;   // none: a touch neither stops nor ends it
    std::optional<int> stepsAfterWeapon;  // where the touch of a weapon differs
    engine::Template shootExplosion;      // an effect for where it ends
    float explosionSize = 1;
    std::string endSound;

    /// From a shown function. One that is still in use starts anew.
    void OnFire(engine::Vec2 from, engine::Vec2 velocity, float angle);
    /// Turned along its flight.
    void OnFire(engine::Vec2 from, engine::Vec2 velocity) { OnFire(from, velocity, velocity.angle()); }
    void endIn(float seconds) { life_.start(seconds); }
    bool IsGameObjectDirty() const;
    engine::Body& body() const;

    // For the weapon's base.
    void OnInit();
    bool isSpent() const;
    void end(engine::Vec2 at);

    void step() override;
    void contactBegin(const engine::Contact&) override;

private:
    engine::Ref<engine::Body> body_;
    engine::Ref<engine::Object> explosion_;
    engine::Vec2 velocity_;
    Countdown life_;
    bool touched_ = false;
};
BOOST_DESCRIBE_STRUCT(Bullet, (),
                      (flight, life, stepsAfterTouch, stepsAfterWeapon, shootExplosion, explosionSize, endSound))

/// Inside the rectangle of the map on stage, if there is one.
bool inArena(engine::Vec2 place);

}  // namespace weapons
