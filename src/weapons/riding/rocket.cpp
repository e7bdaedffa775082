/*
 * Puts a steered rocket in the wielder's place and lands him where it ends. While the skill runs,
 * stepThrown steers it and takes him along; running out of time or a disarm merely ends the
 * rocket, and bulletEnded then does the landing. The end of a round lands him directly.
 */
#include "weapons/riding/rocket.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

void Rocket::useSkill() {
    runSkill(_stateTime, _waitTime);
    shoot(*_rocketEffect, wielder().tranHead->position(), aim() * _speed);
}

void Rocket::skillBegan() { lendAbsence(skillLoan, *this); }

void Rocket::stepThrown() {
    if (!running()) return;
    // A disarm has brought him back, and he cannot be in two places.
    if (!inHand() && !_rocketEffect->isSpent()) _rocketEffect->endIn(0);
    _rocketEffect->steerTowards(aim(), turnShare);
    // Camera, health bar and enemies go by where he is.
    if (inArena(_rocketEffect->position())) wielder().teleport(_rocketEffect->position());
}

void Rocket::bulletEnded(Bullet& bullet, Vec2 at) {
    // The explosion is a bullet too, and its end must not land him again.
    if (&bullet != _rocketEffect) return;
    land(at);
    if (!Fighters::roundRuns()) return;
    // Dizziness comes before the blast, because touched cures it only if he already suffers from
    // it.
    afflict(wielder(), AbnormalType::Dizzy, dizzySeconds);
    shoot(*_explosion, at, {});
}

void Rocket::touched(const Contact& contact) {
    if (metBy(*_explosion->object, contact) && wielder().suffers(AbnormalType::Dizzy))
        cure(wielder(), AbnormalType::Dizzy);
}

void Rocket::roundEnded() {
    if (running()) land(_rocketEffect->position());
    cure(wielder(), AbnormalType::Dizzy);
}

void Rocket::land(Vec2 at) {
    leap(wielder(), at);
    endSkill();
}

}  // namespace weapons::logic

namespace Game {
struct Rocket : NewWeaponBase<weapons::logic::Rocket> {};
struct NetworkRocket : NetworkWeaponBase<weapons::logic::Rocket> {};
}  // namespace Game
struct FusionRocket : FusionWeaponBase<weapons::logic::Rocket> {};
static const weapons::Families<Game::Rocket, Game::NetworkRocket, FusionRocket> registered;
