#include "battle/weapon/tools/aiming.h"

#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/tools/grip.h"
#include "engine/core.h"

using namespace engine;

namespace weapons {
namespace {

const Registered<Grip> registered;

constexpr float armToPiece = 90;                      // an arm hangs down at angle 0, a piece points right
constexpr float fastestSwing = 20, fastestBend = 10;  // degrees a step

/// Something that turns about a moving point. Links that were only told to turn would overshoot by half a turn:
/// each needs the speed that goes with it.
struct Lever {
    Vec2 pivot, velocity;
    float degreesInStep;

    Vec2 velocityAt(Vec2 point) const {
        return velocity + (point - pivot).turned(90) * (radians(degreesInStep) / stepSeconds);
    }
    void drive(Body& link) const {
        link.setVelocity(velocityAt(link.centreOfMass()));
        link.setAngularVelocity(degreesInStep / stepSeconds);
    }
    /// Drives the next link, which is also straightened towards that angle.
    Lever carry(Body& link, float straight) const {
        const float bend = std::clamp(turnBetween(link.angle(), straight), -fastestBend, fastestBend);
        const Lever next{link.position(), velocityAt(link.position()), degreesInStep + bend};
        next.drive(link);
        return next;
    }
};

}  // namespace

void turnTowards(Body& body, float angle, float degreesInStep) {
    body.turnBy(std::clamp(turnBetween(body.angle(), angle), -degreesInStep, degreesInStep));
}

void pointArm(const Fighter& fighter, BodyPart hand, Vec2 way, Body* piece) {
    // An arm that never gave way would keep every enemy at the length of the weapon.
    if (fighter.playerDirection->stunBras > 1) return;
    Body& upper = fighter.part(hand == BodyPart::HandLeft ? BodyPart::ArmLeft : BodyPart::ArmRight);
    Body& lower = fighter.part(hand);
    const float swing = std::clamp(turnBetween(upper.angle(), way.angle() + armToPiece), -fastestSwing, fastestSwing);
    const Lever shoulder{upper.position(), fighter.part(BodyPart::Torso).velocity(), swing};
    shoulder.drive(upper);
    const Lever elbow = shoulder.carry(lower, upper.angle());
    if (!piece) return;
    elbow.carry(*piece, lower.angle() - armToPiece);
    if (piece->object->all<Grip>().size() < 2) return;
    for (const BodyPart rear : {BodyPart::ArmRight, BodyPart::HandRight}) shoulder.drive(fighter.part(rear));
}

}  // namespace weapons
