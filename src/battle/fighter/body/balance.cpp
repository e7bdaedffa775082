/*
 * Turns the trunk upright at each step with a push that grows with its lean, until a stun of 1 or
 * more suspends that; skinad passes a weapon's touch to the fighter as limpness, unless a shield
 * is up, and sounds hard falls.
 */
#include "battle/fighter/body/balance.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/hit_rule.h"
#include "battle/fighter/tags.h"
#include "engine/core.h"
#include "engine/physics/contact.h"

using namespace engine;

namespace {

const Registered<Equilibre> registeredBalance;
const Registered<skinad> registeredSkin;

constexpr float stunDecay = 1.1f;
constexpr float hardFall = 5;  // metres a second; less is lying down

}  // namespace

void Equilibre::created() { rb2D = &object->need<Body>(); }

void Equilibre::enabled() { stun = 0; }

void Equilibre::step() {
    if (resting()) {
        // A stun of 3 becomes 1.82, then 0.74, which ends the rest after two steps.
        stun = (stun - 1) / stunDecay;
        return;
    }
    // Half the angle, so that the push is strongest upside down, where the sine of the whole would
    // be 0.
    const float lean = std::sin(radians(turnBetween(0, rb2D->angle())) / 2);
    rb2D->turnBy(-lean * strength * stepSeconds);
}

void skinad::contactBegin(const Contact& contact) {
    onTouch(contact);
    if (contact.object->tag == tags::ground) return soundFall(contact);
    if (contact.object->tag != tags::weapon) return;
    Fighter* const fighter = Fighter::above(*object);
    if (!fighter->shieldUp()) fighter->stun(limpnessOf(contact));
}

void skinad::soundFall(const Contact& contact) const {
    const float speed = std::abs(dot(contact.relativeVelocity, contact.normal));
    if (object->tag != tags::limb && speed > hardFall && !contact.points.empty())
        Fighter::above(*object)->soundGround("fall_heavy", speed, contact.points[0]);
}
