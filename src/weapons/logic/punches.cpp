/*
 * The stick moves the second fist in every phase, while the skill sends a hail of pooled fists
 * along the direction fixed at its start. stepHeld() picks the fist and its starting point, and
 * ShowPunch() fires it from there.
 */
#include "weapons/logic/punches.h"

#include "battle/modes/tutorial.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float tutorialCooldown = 4;
constexpr float otherFistSpeed = 30;  // times the stick's vector
constexpr float hailRadius = 4;       // round a point that far behind the fist

}  // namespace

void Punches::begin() { _showIndex = 0; }

void Punches::useSkill() {
    runSkill(_skillTime, Guide::GameBegin::GetInstance() ? tutorialCooldown : _cdTime);
    _throwDirection = aim();
    nextPunch_.start(0);
}

void Punches::stepHeld() {
    _otherPunch->moveBy(stick() * (otherFistSpeed * stepSeconds));
    if (phase() != Phase::Running || !nextPunch_.step()) return;
    nextPunch_.start(_punchIntervalTime);
    // Goes round the pool in order, so the pool must not be empty. With 20 fists at 0.05 s apart,
    // each is fired again after 1 s.
    Bullet* const punch = _punchArray->all()[_showIndex++ % _punchArray->all().size()];
    const Vec2 from = body().position() + (the<Random>().insideUnitSphere() - _throwDirection) * hailRadius;
    show<&Punches::ShowPunch>(punch, from, _throwDirection);
}

void Punches::ShowPunch(Bullet* punch, Vec2 from, Vec2 way) {
    punch->OnFire(from, way * (_moveSpeed / stepSeconds));
    punch->object->setTilt({way.x < 0 ? 180.0f : 0.0f, 0});
}

}  // namespace weapons::logic
