/*
 * A thrown shield turns back after a set time or number of touches, whichever comes first. From
 * then on everyStep() moves the disc towards the hand, and stepHeld() starts the cooldown when it
 * is close enough. BouclierAbility is a shield that grows, stays and shrinks by itself.
 */
#include "weapons/logic/shield.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

const Registered<BouclierAbility> registered("BouclierAbility");

constexpr float shieldCatchDistance = 1;
constexpr float aimLockTime = 1;  // the stick of the first second after a catch does not aim the next throw
constexpr float spin = 900;       // degrees a second

}  // namespace

void BouclierAbility::enabled() {
    size = 0;
    _shieldTempTime = 0;
    object->setScale({});
}

void BouclierAbility::step() {
    if (size >= sizeMax) _shieldTempTime += stepSeconds;
    // Time counts at full size only. Once it is used up, the first shrinking step stops the count,
    // which stays at its limit or past it, so the shrinking goes on to 0.
    size = moveTowards(size, _shieldTempTime < _shieldTime ? sizeMax : 0, growFactor);
    object->setScale({size, size});
    _transShield->setLocalAngle(_transShield->localAngle() + _shieldRotateSpeed);
    // Checked after the growth, or a shield just enabled at size 0 would hide itself at once.
    if (size == 0) object->setActive(false);
}

void Shield::begin() {
    _collision->DAMAGE = _normalDamage;
    YoyoPower = {};
    aimLock_.stop();
    flight_.stop();
}

void Shield::useSkill() {
    runSkill();
    flight_.start(_maxShotTime);
    _tempCollsionTime = 0;
    show<&Shield::EnterFlyState>((YoyoPower.isZero() ? aim() : YoyoPower) * shotSpeed);
}

void Shield::stepHeld() {
    if (phase() != Phase::Running) {
        const Vec2 way = stick().unit();
        body().force(way * (maniment * stepSeconds));
        if (!way.isZero() && !aimLock_.running()) YoyoPower = way;
        aimLock_.step();
    } else if (flight_.step()) {
        turnBack();
    } else if (isBacking() && wayHome().length() < shieldCatchDistance) {
        // _coldTime counts steps: 100 of them at 0.02 s make 2 s.
        coolDown(float(_coldTime) * stepSeconds);
        aimLock_.start(aimLockTime);
    }
}

void Shield::touched(const Contact&) {
    if (flight_.running() && ++_tempCollsionTime >= _maxCollsionCount) turnBack();
}

void Shield::turnBack() {
    flight_.stop();
    show<&Shield::EnterBackState>();
}

void Shield::everyStep() {
    if (!isBacking()) return;
    Object& disc = *body().object;
    // Covers a share of the remaining way: with backSpeed 5 and steps of 0.02 s, 10 becomes 9,
    // then 8.1. The cap of 1 keeps it from overshooting the hand.
    disc.setPose(disc.position() + wayHome() * std::min(1.0f, backSpeed * stepSeconds),
                 disc.angle() + spin * stepSeconds);
}

Vec2 Shield::wayHome() const { return wielder().transBout->position() - body().object->position(); }

void Shield::EnterFlyState(Vec2 impulse) {
    leaveHand(impulse);
    body().setAngularVelocity(impulse.x < 0 ? spin : -spin);
    skillLoan.set(body(), &Body::bounce, _flyMaterial).set(*_collision, &CollisionWeapon::DAMAGE, _skillDamage);
}

void Shield::EnterBackState() { skillLoan.simulated(body(), false); }

}  // namespace weapons::logic
