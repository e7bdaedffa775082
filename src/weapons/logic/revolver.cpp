#include "weapons/logic/revolver.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float fastestTurn = 20;  // degrees a step
constexpr float armToGun = 90;     // an arm hangs down at angle 0, the gun points right

void turnTowards(Body& part, float angle) {
    part.turnBy(std::clamp(turnBetween(part.angle(), angle), -fastestTurn, fastestTurn));
}

}  // namespace

void Revolver::begin() {
    _addBullet = false;
    _skillsParent->SetTarget(*wielder().tranHead);
    load(0);
}

void Revolver::useSkill() {
    runSkill();
    _addBullet = true;
    nextShot_.start(0);
}

void Revolver::phaseBegan(Phase phase) {
    // Held stiff and solid, the gun would pin the enemy, and matter more than its bullets.
    if (phase == Phase::Running) skillLoan.layer(*body().object, layers::nothing);
}

void Revolver::stepHeld() {
    if (phase() == Phase::Running) stepBurst();
    if (phase() == Phase::Ready) reload();
}

void Revolver::stepBurst() {
    aimArm();
    if (!nextShot_.step()) return;
    if (_bulletNum == 0) return coolDown(_addbulletInterval);
    nextShot_.start(_fireInterval);
    if (Bullet* const bullet = _bulletPool->TryGetBulletByPool())
        show<&Revolver::fire>(bullet, _firePoint->position(), aim());
    show<&Revolver::load>(_bulletNum - 1);
}

void Revolver::reload() {
    const int magazine = int(_skills.size());
    if (_bulletNum == magazine || (_bulletNum > 0 && !nextRound_.step())) return;
    nextRound_.start(_addbulletInterval);
    show<&Revolver::load>(_addBullet ? _bulletNum + 1 : magazine);
}

// Turned by speed, not placed: an arm that is put where somebody stands tears.
void Revolver::aimArm() {
    turnTowards(wielder().part(BodyPart::ArmLeft), aim().angle() + armToGun);
    turnTowards(wielder().part(BodyPart::HandLeft), aim().angle() + armToGun);
    turnTowards(body(), aim().angle());
}

void Revolver::load(int rounds) {
    _bulletNum = rounds;
    for (int i = 0; i < std::ssize(_skills); ++i) _skills[i]->setActive(i < rounds);
}

void Revolver::fire(Bullet* bullet, Vec2 from, Vec2 way) {
    bullet->OnFire(from, way * _speed);
    muzzleFlash->restart();
    kick->play("kick");
    sound(_audioClip);
}

}  // namespace weapons::logic
