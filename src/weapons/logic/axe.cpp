#include "weapons/logic/axe.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float spinInStep = 20;  // degrees a step
constexpr float catchDistance = 10;
constexpr float lostDistance = 70;

}  // namespace

void Axe::begin() { _collision->DAMAGE = _normalDamage; }

void Axe::useSkill() {
    runSkill();
    wayTime_.start(_stateTime);
    show<&Axe::fly>(aim() * _throwSpeed);
}

void Axe::stepHeld() {
    if (phase() != Phase::Running) return;
    if (way_ != Way::Back && (wayTime_.step() || !inArena(body().position()))) show<&Axe::turnBack>();
    if (way_ == Way::Back) WeaponBack();
}

void Axe::WeaponBack() {
    const Vec2 toHand = wielder().tranHandLeft->position() - body().position();
    if (toHand.length() < catchDistance || toHand.length() > lostDistance) coolDown(_waitTime);
    else body().force(toHand.unit() * _retrunspeed);
}

void Axe::touched(const Contact& contact) {
    if (!is(Way::Flying) || contact.own->body() != &body()) return;
    wayTime_.start(_stayTime);
    show<&Axe::stickAndBurst>(contact.points.empty() ? body().position() : contact.points[0], size_);
}

void Axe::everyStep() {
    if (!is(Way::Flying) || !inHand()) return;
    size_ += _stateTime / _maxScale * stepSeconds;
    skillLoan.scale(*body().object, size_);
    body().turnBy(_throwIsLeft ? spinInStep
                               : -spinInStep);  // with a lasting spin, each growth would throw it off its course
}

void Axe::fly(Vec2 impulse) {
    way_ = Way::Flying;
    size_ = 1;
    _throwIsLeft = left();
    skillLoan.on(*shaft, false);  // or a level throw would end with the handle in the ground
    leaveHand(impulse);
}

void Axe::stickAndBurst(Vec2 at, float size) {
    way_ = Way::Stuck;
    // Left solid, it would pull apart whom it sticks in.
    skillLoan.kind(body(), BodyKind::Static).layer(*body().object, layers::nothing);
    _collisionWeapon->DAMAGE = _explosionDamage * size;
    _collisionEffect->OnFire(at, {});
    sound(_axeClip);
}

void Axe::turnBack() {
    way_ = Way::Back;
    skillLoan.kind(body(), BodyKind::Dynamic).layer(*body().object, layers::nothing).scale(*body().object, 1);
    body().stop();
}

}  // namespace weapons::logic
