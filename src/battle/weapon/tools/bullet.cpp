#include "battle/weapon/tools/bullet.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/tags.h"
#include "battle/map/map_reset.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace weapons {
namespace {

const Registered<Bullet> registered;

}  // namespace

bool inArena(Vec2 place) {
    const MapReset* const map = MapReset::current();
    return !map || map->arena.contains(place);
}

void Bullet::OnInit() {
    body_ = &object->need<Body>();
    if (shootExplosion)
        explosion_ = device().copy(shootExplosion, object->parent(), [](Object& made) { made.setActive(false); });
}

void Bullet::OnFire(Vec2 from, Vec2 velocity, float angle) {
    object->setActive(false);
    object->setPose(from, angle);
    object->setActive(true);
    body_->setVelocity(velocity);
    velocity_ = velocity;
    touched_ = false;
    life_.start(life);
}

bool Bullet::IsGameObjectDirty() const { return object->active(); }

Body& Bullet::body() const { return *body_; }

void Bullet::step() {
    life_.step();
    if (touched_) return;
    if (flight == Flight::Straight) body_->moveBy(velocity_ * stepSeconds);
    if (flight == Flight::Pointed && !body_->velocity().isZero())
        body_->setAngularVelocity(turnBetween(body_->angle(), body_->velocity().angle()) / stepSeconds);
}

void Bullet::contactBegin(const Contact& contact) {
    if (!stepsAfterTouch || std::exchange(touched_, true)) return;
    const int steps =
        contact.object->tag == tags::weapon ? stepsAfterWeapon.value_or(*stepsAfterTouch) : *stepsAfterTouch;
    if (life_.running()) endIn(std::min(life_.left(), float(steps) * stepSeconds));
    body_->setAngularVelocity(0);
}

bool Bullet::isSpent() const { return IsGameObjectDirty() && (life_.over() || !inArena(object->position())); }

void Bullet::end(Vec2 at) {
    object->setActive(false);
    if (!inArena(at)) return;
    if (explosion_) Fighter::showEffect(*explosion_, at, explosionSize);
    if (!endSound.empty()) the<Sound>().play(endSound, {.side = sideOnScreen(at)});
}

}  // namespace weapons
