/*
 * Runs a summoned creature through its life. OnFire stores the summons, sets the route and
 * switches the object on; step() then plays the entrance until the place is reached, and after
 * that acts until actTime_ runs out. Derived creatures bend this through routeFor, beginAct, act
 * and actRanOut.
 */
#include "weapons/creatures/creature.h"

using namespace engine;

namespace weapons {

static const Registered<BulletPokemon> registered;

// The summons is stored before all else because facing(), and with it routeFor, reads it, as may a
// derived enabled().
void BulletPokemon::OnFire(const Summons& summons, float waitTime, Object& puff) {
    object->setActive(false);
    summons_ = summons;
    route_ = routeFor(summons);
    puff_ = &puff;
    steps_ = 0;
    actTime_.start(waitTime - _scaleTime);
    object->setTilt({0, facing() < 0 ? 180.0f : 0.0f});
    object->setPose(route_.from, 0);
    if (grows) grows->setScale({});
    setActing(false);
    object->setActive(true);
    body().stop();
}

BulletPokemon::Route BulletPokemon::routeFor(const Summons& summons) const {
    const Vec2 place = summons.at + offset.scaled({facing(), 1});
    return {place + comesFrom.scaled({facing(), 1}), place, _moveTime};
}

void BulletPokemon::step() {
    if (!acting_) return enter(float(++steps_) * stepSeconds);
    if (_movespeed != 0) body().moveBy({0, _movespeed * stepSeconds});
    act();
    if (actTime_.step()) actRanOut();
}

// Travel waits for the growth: with _scaleTime 0.4 and a route of 1 second it arrives at age 1.4.
// The half step keeps float rounding from delaying that by a whole step.
void BulletPokemon::enter(float age) {
    const float travelled = age - (grows ? _scaleTime : 0);
    if (grows) grows->setScale(Vec2{1, 1} * eased(Ease::outBack, std::min(1.0f, age / _scaleTime)));
    if (route_.seconds > 0) body().moveTo(lerp(route_.from, route_.to, travelled / route_.seconds));
    if (travelled < route_.seconds - stepSeconds / 2) return;
    setActing(true);
    beginAct();
}

void BulletPokemon::setActing(bool acting) {
    acting_ = acting;
    if (entrance) entrance->setActive(!acting);
    if (action) action->setActive(acting);
    if (collider) collider->setOn(acting);
    if (falls) body().setKind(acting ? BodyKind::Dynamic : BodyKind::Kinematic);
}

void BulletPokemon::vanish() {
    if (puff_) Fighter::showEffect(*puff_, object->position(), 1.8f);
    object->setActive(false);
}

}  // namespace weapons
