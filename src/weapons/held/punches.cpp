/*
 * Each skill fixes one direction, then fires pooled fists at short intervals from random points
 * behind the weapon until it ends.
 */
#include "weapons/held/punches.h"

#include "battle/modes/tutorial.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float tutorialCooldown = 4;
constexpr float hailRadius = 4;  // round a point that far behind the fist

}  // namespace

void Punches::useSkill() {
    runSkill(_skillTime, Guide::GameBegin::GetInstance() ? tutorialCooldown : _cdTime);
    _throwDirection = aim();
    nextPunch_.stop();
}

void Punches::stepHeld() {
    if (!running() || !nextPunch_.every(_punchIntervalTime)) return;
    // Aimed along (1, 0), the centre lies 4 to the left, so fists start between 8 behind the
    // weapon and level with it.
    const Vec2 from = body().position() + (the<Random>().insideUnitSphere() - _throwDirection) * hailRadius;
    // Turns a way per step into a speed per second: at 0.02 s a step, 0.2 becomes 10.
    shoot(*_punchArray, from, _throwDirection * (_moveSpeed / stepSeconds));
}

}  // namespace weapons::logic

struct OnePunch : Game::NewWeaponBase<weapons::logic::Punches> {};
struct NetworkOnePunch : NetworkWeaponBase<weapons::logic::Punches> {};
struct FusionOnePunch : FusionWeaponBase<weapons::logic::Punches> {};
static const weapons::Families<OnePunch, NetworkOnePunch, FusionOnePunch> registered;
