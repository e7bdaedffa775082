/*
 * Takes one thrown piece through four states: an egg that hatches at its first contact, then a hen
 * at rest, running and pecking. Contacts move it on through bump() and see(), while the step
 * methods drive the hen and deal the damage. The state changes only in become(), which sets
 * pictures, colliders and physics along with it. A new throw clears the victims, the target and
 * the state of the last hen.
 */
#include "weapons/thrown/nest.h"

#include "battle/weapon/kit.h"
#include "data/duel/game_manager.h"

using namespace engine;

namespace weapons::logic {

void Nest::useSkill() {
    coolDown(_stateCD);
    _targetPlayerRoots.clear();
    show<&Nest::toss>(_transEgg->position(), (rules.throwsAtFullStrength ? aim() : lastStick()) * _skillPower);
}

void Nest::phaseBegan(Phase phase) {
    if (phase == Phase::Ready) egg_.set(*_spriteNest, &Sprite::picture, fullSprite);
    else egg_.release();
}

// Ground and walls must hatch the egg too, so bump() also gets contacts without a fighter; the
// sight circle counts for fighters alone.
void Nest::touched(const Contact& contact) {
    Fighter* const fighter = Fighter::withPart(*contact.object);
    if (contact.own == _polygonCollider2D) bump(contact);
    else if (contact.own == _circleCollider && fighter) see(*fighter);
}

// A resting hen chases the first fighter in sight. While she pecks, others who come near join the
// victims, unless isNotHurtSetting is on; while she runs nobody is added.
void Nest::see(Fighter& fighter) {
    const bool joins = hen_ == Hen::Resting || (hen_ == Hen::Pecking && !GameManager::Instance().isNotHurtSetting);
    if (joins) _targetPlayerRoots.take(fighter);
    if (hen_ != Hen::Resting) return;
    search_.start(_searchTime);
    show<&Nest::chase>(&fighter);
}

void Nest::bump(const Contact& contact) {
    if (hen_ == Hen::Egg) return show<&Nest::hatch>();
    Fighter* const fighter = Fighter::withPart(*contact.object);
    if (!fighter || hen_ == Hen::Pecking) return;
    if (hen_ == Hen::Running && contact.object->tag == tags::torso && !rules.torsoStopsRunningHen) return;
    // She can be touched before she has seen anybody, and cling() needs the _Followtarget that
    // this sets through chase().
    if (hen_ == Hen::Resting) see(*fighter);
    nextPeck_.start(_skillDamageInterval);
    show<&Nest::cling>(_Followtarget.get());
}

// When search_ has run out she is no longer driven but stays Running, so a touch can still make
// her cling.
void Nest::stepThrown() {
    if (!_objSkill->IsGameObjectDirty() || !_Followtarget) return;
    if (!_Followtarget->live()) return _objSkill->endIn(0);
    if (hen_ == Hen::Pecking && nextPeck_.step()) peck();
    if (hen_ != Hen::Running || !search_.running()) return;
    search_.step();
    Body& hen = _objSkill->body();
    hen.moveBy((_Followtarget->tranBodyUpper->position() - hen.position()).unit() * _moveSpeed);
}

// With the defaults, a ride of 2 s at 0.2 s a peck gives about ten pecks of 0.03, some 0.3 in all.
void Nest::peck() {
    nextPeck_.start(_skillDamageInterval);
    for (Fighter* const target : Fighters::Instance().all())
        if (target->live() && _targetPlayerRoots.has(*target)) hurt(*target, _damage, {.shieldSpares = false});
}

void Nest::everyStep() {
    if (!_objSkill->IsGameObjectDirty() || !_Followtarget) return;
    Body& hen = _objSkill->body();
    const Vec2 torso = _Followtarget->tranBodyUpper->position();
    const bool facesRight = hen_ == Hen::Pecking ? _Followtarget->facesRight() : torso.x > hen.position().x;
    henLook->setTilt({0, facesRight ? 0.0f : 180.0f});
    if (hen_ == Hen::Pecking) hen.place(torso);
}

void Nest::become(Hen hen) {
    hen_ = hen;
    _objEgg->setActive(hen == Hen::Egg);
    henLook->setActive(hen != Hen::Egg);
    _objChicknStay->setActive(hen == Hen::Resting);
    _objChicknMove->setActive(hen == Hen::Running);
    _objEffect->setActive(hen == Hen::Pecking);
    _circleCollider->setOn(hen != Hen::Egg);
    _polygonCollider2D->setOn(hen != Hen::Pecking);
    // Kinematic, so that gravity and impacts do not work against everyStep(), which places her on
    // the torso.
    _objSkill->body().setKind(hen == Hen::Pecking ? BodyKind::Kinematic : BodyKind::Dynamic);
    // The egg may tumble but the hen may not, which is why hatch() also sets the angle back to 0.
    _objSkill->body().freeze(hen == Hen::Egg ? Freeze::none : Freeze::rotation);
}

void Nest::toss(Vec2 from, Vec2 force) {
    _Followtarget = nullptr;
    become(Hen::Egg);
    // A force that acts for one step gives the speed force * stepSeconds / mass.
    _objSkill->OnFire(from, force * (stepSeconds / _objSkill->body().mass), 0);
}

void Nest::hatch() {
    become(Hen::Resting);
    _objSkill->object->setAngle(0);
    sound(_skillAudioClip, _objSkill->object->position());
}

void Nest::chase(Fighter* fighter) {
    _Followtarget = fighter;
    become(Hen::Running);
    sound(_skillAudioClip2, _objSkill->object->position());
}

void Nest::cling(Fighter* fighter) {
    _Followtarget = fighter;
    become(Hen::Pecking);
    _objSkill->body().stop();
    _objSkill->endIn(_skillDamageTime);
}

}  // namespace weapons::logic

namespace Game {
struct ChickenNest : NewWeaponBase<weapons::logic::Nest> {};
}  // namespace Game
struct NetworkChickenNest : NetworkWeaponBase<weapons::logic::Nest> {};
struct FusionChickenNest : FusionWeaponBase<weapons::logic::Nest> {
    FusionChickenNest() { rules = {.torsoStopsRunningHen = true, .throwsAtFullStrength = true}; }
};
static const weapons::Families<Game::ChickenNest, NetworkChickenNest, FusionChickenNest> registered;
