// Microphone: it sings a note every second, unasked. The skill is a growing ring of noise that makes dizzy.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// Sings notes on a countdown and lets _transSkill swell during the skill. stepHeld sends the notes
// and pushes the body along the stick; everyStep sets the size of the ring from the time spent, so
// no size has to be kept between steps.
class Microphone : public Logic {
public:
    float maniment = 0;  // force along the stick, for each second of a step
    float cdTime = 4;
    float skillTime = 1;
    float _skillScale = 2;
    float attackTime = 1;
    Ref<Object> _transSkill;
    Ref<Pool> _microphoneBullets;

private:
    static constexpr float firstNote = 2;
    static constexpr float noteImpulse = 30;

    void begin() override { nextNote_.start(firstNote); }

    void useSkill() override { runSkill(skillTime, cdTime); }

    void stepHeld() override {
        if (!stick().isZero()) body().force(aim() * (maniment * stepSeconds));
        // The skill is tested first, so it silences the notes without using up a turn of the
        // countdown.
        if (running() || !nextNote_.every(attackTime)) return;
        Bullet& note = _microphoneBullets->next();
        shoot(note, body().position(), body().object->right() * (noteImpulse / note.body().mass), /*angle*/ 0);
    }

    // Sets the ring's size as the phase begins, without waiting for the next step.
    void phaseBegan(Phase) override { everyStep(); }

    void everyStep() override {
        // Grows evenly and stops at _skillScale: after 0.5 of 1 second the factor is 2 * 0.5 = 1.
        // skillTime divides, so it must be above zero.
        if (running()) skillLoan.scale(*_transSkill, _skillScale * std::min(timeSpent() / skillTime, 1.0f));
    }

    Countdown nextNote_;

    BOOST_DESCRIBE_CLASS(Microphone, (Logic),
                         (maniment, cdTime, skillTime, _skillScale, attackTime, _transSkill, _microphoneBullets), (),
                         ())
};

}  // namespace weapons::logic

struct MicrophoneWeapon : Game::NewWeaponBase<weapons::logic::Microphone> {};
struct NetworkMicrophone : NetworkWeaponBase<weapons::logic::Microphone> {};
struct FusionMicrophone : FusionWeaponBase<weapons::logic::Microphone> {};
static const weapons::Families<MicrophoneWeapon, NetworkMicrophone, FusionMicrophone> registered;
