/*
 * Sends the hammers out ahead of the hand for half a second and dazes the fighters they sweep
 * over. A first throw opens a window for a second one; the long cooldown follows the second throw,
 * or the window's end if none comes. stepHeld runs both clocks and the flight, while touched
 * passes new victims on to daze.
 */
#include "weapons/held/hammers.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

const Registered<DoubleHammerTween> registeredToy("DoubleHammerTween");

constexpr float _maxFlyTime = 0.5f;
constexpr float toySwing = 120;  // degrees

}  // namespace

void DoubleHammerTween::enabled() {
    Follower::enabled();
    _tempTime = 0;
}

void DoubleHammerTween::step() {
    Follower::step();
    _tempTime += stepSeconds;
    // Halfway through _tweenTime the toy stands at 60 degrees. enabled clears the time, so each
    // showing starts from zero.
    object->setAngle(_tempTime / _tweenTime * toySwing);
    if (_tempTime >= _tweenTime) object->setActive(false);
}

void Hammers::begin() {
    window_.stop();
    flight_.stop();
}

void Hammers::useSkill() {
    // Asked before the window is opened below, or the first throw would pass for the second.
    secondThrow_ = window_.running();
    if (!secondThrow_) window_.start(_skillActiveTime);
    coolDown(secondThrow_ ? _stateCD : _maxFlyTime);
    flight_.start(_maxFlyTime);
    dazed_.clear();
    show<&Hammers::sweep>(true);
}

void Hammers::stepHeld() {
    if (window_.step()) coolDown(_stateCD);
    if (!flight_.running()) return;

    // Worked out afresh each step, so the hammers follow the hand and the aim during the flight.
    const Vec2 ahead = body().position() + aim() * (_skillPower * stepSeconds);
    for (Body* const hammer : _rigHammers) hammer->moveTo(ahead);
    if (!flight_.step()) return;
    if (secondThrow_) window_.stop();
    show<&Hammers::sweep>(false);
}

void Hammers::touched(const Contact& contact) {
    Fighter* const swept = metBy(*_objHammerTigger, contact);
    if (swept && dazed_.take(*swept)) show<&Hammers::daze>(swept, secondThrow_);
}

void Hammers::sweep(bool on) { _objHammerTigger->setActive(on); }

void Hammers::daze(Fighter* fighter, bool bySecondThrow) {
    afflict(*fighter, AbnormalType::Dizzy, _dizzyTime);
    // The flag is the index: 0 for the first throw, 1 for the second, so two toys are needed.
    _doubleHammerTween[bySecondThrow]->SetTarget(*fighter->tranHead);
    sound(_skillAudioClip);
}

}  // namespace weapons::logic

namespace Game {
struct DoubleHammer : NewWeaponBase<weapons::logic::Hammers> {};
}  // namespace Game
struct NetworkDoubleHammer : NetworkWeaponBase<weapons::logic::Hammers> {};
struct FusionDoubleHammer : FusionWeaponBase<weapons::logic::Hammers> {};
static const weapons::Families<Game::DoubleHammer, NetworkDoubleHammer, FusionDoubleHammer> registered;
