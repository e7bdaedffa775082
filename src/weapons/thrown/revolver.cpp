/*
 * Keeps a count of loaded rounds, which the skill empties shot by shot and the time in readiness
 * fills again. After construction only load() changes the count, so the pictures always match it.
 */
#include "weapons/thrown/revolver.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

void Revolver::begin() {
    _addBullet = false;
    load(0);
}

void Revolver::becameReady() {
    nextRound_.start(_addbulletInterval);
    // The first time the whole magazine is there at once; after a use one round comes, and
    // stepHeld() adds the others.
    show<&Revolver::load>(_addBullet ? 1 : int(_skills.size()));
}

void Revolver::useSkill() {
    runSkill(endless, _addbulletInterval);
    _addBullet = true;
    // Otherwise the rest of the last salvo's interval would delay the first shot.
    nextShot_.stop();
}

void Revolver::stepHeld() {
    if (running() && nextShot_.every(_fireInterval)) fire();
    if (phase() == Phase::Ready && _bulletNum < std::ssize(_skills) && nextRound_.every(_addbulletInterval))
        show<&Revolver::load>(_bulletNum + 1);
}

// The call after the last round ends the skill: three rounds take four calls.
void Revolver::fire() {
    if (_bulletNum == 0) return endSkill();
    shoot(*_bulletPool, _firePoint->position(), aim() * _speed);
    show<&Revolver::load>(_bulletNum - 1);
}

void Revolver::load(int rounds) {
    _bulletNum = rounds;
    for (int i = 0; i < std::ssize(_skills); ++i) _skills[i]->setActive(i < rounds);
}

}  // namespace weapons::logic

namespace Game {
struct Revolver : NewWeaponBase<weapons::logic::Revolver> {};
}  // namespace Game
struct NetworkRevolver : NetworkWeaponBase<weapons::logic::Revolver> {};
struct FusionRevolver : FusionWeaponBase<weapons::logic::Revolver> {};
static const weapons::Families<Game::Revolver, NetworkRevolver, FusionRevolver> registered;
