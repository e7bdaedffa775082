/*
 * Each use of the skill flips the umbrella between open and closed. useSkill() sets the times and
 * shows the change, SetCoverActive() swaps cloth, collider and striking values together, and
 * stepHeld() moves the weapon according to its form.
 */
#include "weapons/held/umbrella.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr float RUSHCD = 0.5f;
constexpr float STATECD = 3;

}  // namespace

// Not through toggle(), which would also whiten the cloth and play the closing sound.
void Umbrella::begin() { SetCoverActive(false); }

void Umbrella::useSkill() {
    // The flag still tells the old form here: if open, this use closes it, which brings the rush
    // of 0.5 s besides the cooldown of 3 s.
    if (_isOpenCover) runSkillInCooldown(RUSHCD, STATECD);
    else coolDown(STATECD);
    show<&Umbrella::toggle>(!_isOpenCover);
}

void Umbrella::stepHeld() {
    if (!Fighters::roundRuns()) return;
    // Open, it drifts in any phase; closed, it moves only during the rush.
    if (_isOpenCover) body().moveBy(pull(lastStick()) * (_coverSpeed * stepSeconds));
    else if (running()) body().moveBy(lastStick() * (_rushSpeed * stepSeconds));
}

void Umbrella::phaseBegan(Phase phase) {
    if (phase == Phase::Ready) white_.release();
}

void Umbrella::toggle(bool open) {
    SetCoverActive(open);
    for (Sprite* const cloth : {_renderer, _rendererCover}) white_.set(*cloth, &Sprite::colour, Colour{});
    sound(open ? _openClip : _closeClip);
}

void Umbrella::SetCoverActive(bool isActive) {
    _isOpenCover = isActive;
    _rendererCover->object->setActive(isActive);
    _renderer->object->setActive(!isActive);
    openCollider->setOn(isActive);
    closedCollider->setOn(!isActive);

    const Game::WeaponUmbrellaData& data = isActive ? _openData : _closeData;
    _collision->chocpowerWeapon = data.chocpowerWeapon;
    _collision->chocpowerTete = data.chocpowerTete;
    _collision->chocpowerMember = data.chocpowerMember;
    _collision->chocpowerSmallMember = data.chocpowerSmallMember;
    _collision->DAMAGE = data.damage;
}

}  // namespace weapons::logic

namespace Game {
struct WeaponUmbrella : NewWeaponBase<weapons::logic::Umbrella> {};
}  // namespace Game
struct NetworkUmbrella : NetworkWeaponBase<weapons::logic::Umbrella> {};
struct FusionUmbrella : FusionWeaponBase<weapons::logic::Umbrella> {};
static const weapons::Families<Game::WeaponUmbrella, NetworkUmbrella, FusionUmbrella> registered;
