/*
 * While the skill runs, each step pushes the weapon along its own shaft towards the side of the
 * aim. A fighter met by the sucker is hurt and tied to it by the head, until the sucker is hidden.
 */
#include "weapons/held/plunger.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

static const Registered<PlungerTrigger> registeredSucker("PlungerTrigger");

void PlungerTrigger::stickTo(Fighter& fighter) {
    // A tie made while hidden would stay, because disabled(), which undoes it, has already run.
    if (!isEnabled()) return;
    _joint->setPartner(fighter.headRigibody);
    stuckLook->setActive(true);
}

void PlungerTrigger::disabled() {
    if (_joint) _joint->setPartner(nullptr);
    if (stuckLook) stuckLook->setActive(false);
}

void Plunger::useSkill() { runSkill(_stateTime, _waitTime); }

void Plunger::stepHeld() {
    if (!running() || aim().x == 0) return;
    // After a short flick it still points the other way: it backs up while it comes round.
    const bool pointsAway = body().object->right().x * aim().x < 0;
    if (pointsAway && !_point->isStuck()) pointAlong(aim());
    // Facing right with the aim to the left, the force is negative on its own x axis and so still
    // drives it left.
    body().forceOwn({(pointsAway ? -_speed : _speed) * stepSeconds, 0});
}

void Plunger::touched(const Contact& contact) {
    Fighter* const fighter = metBy(*_point->object, contact);
    // One head at a time: further touches neither hurt nor stick until the partner is cleared.
    if (!fighter || _point->isStuck()) return;
    hurt(*fighter, _point->_damage, {.shieldSpares = false});
    show<&Plunger::suck>(fighter);
}

void Plunger::suck(Fighter* fighter) {
    _point->stickTo(*fighter);
    sound(stickSound);
}

}  // namespace weapons::logic

namespace Game {
struct Plunger : NewWeaponBase<weapons::logic::Plunger> {};
}  // namespace Game
struct NetworkPlungerB : NetworkWeaponBase<weapons::logic::Plunger> {};
struct FusionPlungerB : FusionWeaponBase<weapons::logic::Plunger> {};
static const weapons::Families<Game::Plunger, NetworkPlungerB, FusionPlungerB> registered;
