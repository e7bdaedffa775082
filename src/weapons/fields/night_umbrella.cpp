// Night umbrella: it leaves the hand and spins round the chest as a canopy, whose claws come out and go in by turns.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class NightUmbrella : public Logic {
public:
    float _skillTime = 3;
    float _cdTime = 5;
    float _attackTime = 0.5f;
    float _attackInterval = 0.3f;
    float _rotate = 360;  // degrees a second
    Ref<Body> _objOpenUmbrella;
    Ref<Object> _objAttacks;

private:
    void useSkill() override {
        show<&NightUmbrella::resumeRhythm>(_tempTime);
        runSkill(_skillTime, _cdTime);
    }

    void begin() override { _tempTime = 0; }

    void skillBegan() override {
        _objAttacks->setActive(clawsAreOut());
        _objOpenUmbrella->object->setAngle(0);
        skillLoan.shown(*body().object, false).shown(*_objOpenUmbrella->object, true);
    }

    void everyStep() override {
        if (!running() || !inHand()) return;
        _objOpenUmbrella->turnBy(_rotate * stepSeconds);
        _tempTime += stepSeconds;
        _objAttacks->setActive(clawsAreOut());
    }

    bool clawsAreOut() const {
        return std::fmod(_tempTime + stepSeconds / 2, _attackInterval + _attackTime) >= _attackInterval;
    }

    // Shown
    /// It goes on where the last opening left it, which two devices may have seen a step apart.
    void resumeRhythm(float seconds) { _tempTime = seconds; }

    float _tempTime = 0;  // for so long it has been open in this round

    BOOST_DESCRIBE_CLASS(NightUmbrella, (Logic),
                         (_skillTime, _cdTime, _attackTime, _attackInterval, _rotate, _objOpenUmbrella, _objAttacks),
                         (), ())
};

}  // namespace weapons::logic

struct FelUmbrella : Game::NewWeaponBase<weapons::logic::NightUmbrella> {};
struct NetworkFelUmbrella : NetworkWeaponBase<weapons::logic::NightUmbrella> {};
struct FusionFelUmbrella : FusionWeaponBase<weapons::logic::NightUmbrella> {};
static const weapons::Families<FelUmbrella, NetworkFelUmbrella, FusionFelUmbrella> registered;
