// Lightning Palm: it charges in the fist. The wielder then dashes through his enemy, and leaves a bolt in him.
#include "weapons/dashes/dasher.h"

using namespace engine;

namespace weapons::logic {

class LightningPalm : public ChargedBall {
public:
    float _waitTime = 3;   // the rest before each charge
    float _skillTime = 2;  // of the bolt
    float _speed = 20;     // a step
    Ref<Object> _effectObj;

private:
    static constexpr float stopTime = 0.1f;

    Vec2 wayOfUse(Vec2 towardsEnemy) const override { return towardsEnemy * (_speed * _flyCD / stepSeconds); }

    void useSkill() override {
        _moveDir = aim();
        runSkill(_flyCD, _waitTime + _accumulateCD);
    }

    void stepHeld() override {
        if (running()) carry(wielder(), _moveDir * (_speed / stepSeconds));
    }

    void skillRanOut() override { StopMove(stopTime); }

    void touched(const Contact& contact) override {
        if (running() && contact.own->object->isWithin(*held) && touchOf(contact) == Touch::Fighter)
            show<&LightningPalm::placeBolt>(contact.object->position());
    }

    void skillBegan() override { lendUntouchable(skillLoan, *this); }

    void everyStep() override {
        ChargedBall::everyStep();
        if (boltClock_.step()) _effectObj->setActive(false);
    }

    // Shown
    /// One that is there already only moves: started anew, it would strike once more for each part.
    void placeBolt(Vec2 at) {
        _effectObj->setPosition(at);
        _effectObj->setActive(true);
        boltClock_.start(_skillTime);
    }

    Vec2 _moveDir;
    Countdown boltClock_;

    BOOST_DESCRIBE_CLASS(LightningPalm, (ChargedBall), (_waitTime, _skillTime, _speed, _effectObj), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Chidori : NewWeaponBase<weapons::logic::LightningPalm> {};
}  // namespace Game
struct NetworkChidori : NetworkWeaponBase<weapons::logic::LightningPalm> {};
struct FusionChidori : FusionWeaponBase<weapons::logic::LightningPalm> {};
static const weapons::Families<Game::Chidori, NetworkChidori, FusionChidori> registered;
