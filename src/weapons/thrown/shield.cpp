/*
 * Throws the piece, counts its contacts until it must turn back, and remembers the stick's way for
 * the next throw. A separate behaviour scales the whirl up and down and switches its own object
 * off at the end.
 */
#include "weapons/thrown/shield.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

const Registered<BouclierAbility> registeredWhirl("BouclierAbility");

constexpr float aimLockTime = 1;  // the stick of the first second after a catch does not aim the next throw

}  // namespace

void BouclierAbility::enabled() {
    size = 0;
    _shieldTempTime = 0;
    object->setScale({});
}

// The clock runs at full size only. With sizeMax 1 and growFactor 0.25 it grows in four steps,
// holds for _shieldTime and shrinks in four; the spent clock keeps it shrinking.
void BouclierAbility::step() {
    if (size >= sizeMax) _shieldTempTime += stepSeconds;
    size = moveTowards(size, _shieldTempTime < _shieldTime ? sizeMax : 0, growFactor);
    object->setScale({size, size});
    _transShield->setLocalAngle(_transShield->localAngle() + _shieldRotateSpeed);
    if (size == 0) object->setActive(false);
}

void Shield::begin() {
    _collision->DAMAGE = _normalDamage;
    piece->damage = _skillDamage;
    piece->homeShare = backSpeed;
    YoyoPower = {};
    aimLock_.stop();
}

void Shield::useSkill() {
    runSkill(endless, float(_coldTime) * stepSeconds);
    _tempCollsionTime = 0;
    aimLock_.start(aimLockTime);
    // Until the stick has been moved YoyoPower is zero, and aim() gives the way.
    piece->launch((YoyoPower.isZero() ? aim() : YoyoPower) * (shotSpeed / body().mass), _maxShotTime);
}

void Shield::skillBegan() { skillLoan.set(body(), &Body::bounce, _flyMaterial); }

void Shield::stepHeld() {
    if (running()) return;
    const Vec2 way = stick().unit();
    body().force(way * (maniment * stepSeconds));
    if (!way.isZero() && !aimLock_.running()) YoyoPower = way;
    // Stepped only while no throw is running, so the lock counts from the catch although
    // useSkill() starts it.
    aimLock_.step();
}

void Shield::touched(const Contact&) {
    if (++_tempCollsionTime >= _maxCollsionCount) piece->turnHome();
}

}  // namespace weapons::logic

struct Bouclier : Game::NewWeaponBase<weapons::logic::Shield> {};
struct NetworkBouclier : NetworkWeaponBase<weapons::logic::Shield> {};
struct FusionBouclier : FusionWeaponBase<weapons::logic::Shield> {};
static const weapons::Families<Bouclier, NetworkBouclier, FusionBouclier> registered;
