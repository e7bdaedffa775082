/*
 * Leaves the flight to `piece` and answers to the way it is on: useSkill launches it, a contact on
 * the way out makes it stick and burst, and stepHeld ends the skill if the way home grows too
 * long. `size_` links the methods: everyStep raises it during the flight, and touched hands it to
 * burst, where it multiplies the damage.
 */
#include "weapons/thrown/axe.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float lostDistance = 70;

}  // namespace

void Axe::begin() {
    _collision->DAMAGE = _normalDamage;
    piece->homeGain = _retrunspeed / body().mass;
}

void Axe::useSkill() {
    runSkill(endless, _waitTime);
    piece->launch(aim() * (_throwSpeed / body().mass), _stateTime);
}

void Axe::phaseBegan(Phase phase) {
    size_ = 1;
    if (phase == Phase::Running)
        skillLoan.on(*shaft, false);  // or a level throw would end with the handle in the ground
}

void Axe::stepHeld() {
    if (piece->way() == Throw::Way::Back && piece->wayHome().length() > lostDistance) endSkill();
}

void Axe::touched(const Contact& contact) {
    // Contacts on the way back, or of another body than the axe's own, neither stick nor burst.
    if (piece->way() != Throw::Way::Out || contact.own->body() != &body()) return;
    piece->stick(_stayTime);
    show<&Axe::burst>(contact.points.empty() ? body().position() : contact.points[0], size_);
}

void Axe::everyStep() {
    if (!inHand() || piece->isHeld() || piece->way() == Throw::Way::Stuck) return;
    // 4 / 4 makes 1 a second: after 2 seconds out the size is 3, and the burst does 0.05 * 3 =
    // 0.15.
    size_ = piece->way() == Throw::Way::Out ? size_ + _stateTime / _maxScale * stepSeconds : 1;
    skillLoan.scale(*body().object, size_);
}

void Axe::burst(Vec2 at, float size) {
    _collisionWeapon->DAMAGE = _explosionDamage * size;
    _collisionEffect->OnFire(at, {});
}

}  // namespace weapons::logic

namespace Game {
struct VikingAxe : NewWeaponBase<weapons::logic::Axe> {};
}  // namespace Game
struct NetworkVikingAxe : NetworkWeaponBase<weapons::logic::Axe> {};
struct FusionVikingAxe : FusionWeaponBase<weapons::logic::Axe> {};
static const weapons::Families<Game::VikingAxe, NetworkVikingAxe, FusionVikingAxe> registered;
