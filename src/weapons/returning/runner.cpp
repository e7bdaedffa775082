/*
 * Moves the creature one step at a time at the bidding of its weapon, turning it gradually towards
 * its course, while its own step keeps the picture upright.
 */
#include "weapons/returning/runner.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons {

static const Registered<Runner> registeredRunner;

void Runner::appear(Loan& loan, Vec2 at, Vec2 way) {
    object->setPose(at, way.angle());
    loan.shown(*object, true);
}

void Runner::run(Vec2 velocity, Gait gait) {
    constexpr float degreesInStep = 40;
    Body& body = object->need<Body>();
    body.moveBy(velocity * stepSeconds);
    // Going backwards it faces against its course. A full about-turn takes five steps.
    turnTowards(body, (gait == Gait::Forwards ? velocity : -velocity).angle(), degreesInStep);
}

float Runner::runTo(Vec2 place, float speed, Gait gait) {
    const Vec2 way = place - object->position();
    run(way.unit() * speed, gait);
    return way.length();
}

// Facing left, the picture is flipped over its long axis.
void Runner::step() { look->setTilt({std::abs(turnBetween(0, object->angle())) > 90 ? 180.0f : 0.0f, 0}); }

}  // namespace weapons
