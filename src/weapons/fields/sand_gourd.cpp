// Sand gourd: it swells when it is ready, and leaves a glow where its mouth was. There the sand bursts a second later.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class SandGourd : public Logic {
public:
    float _waitTime = 1;    // of the glow, which is the skill's time
    float _stateTime = 4;   // the cooldown
    Ref<Bullet> _objBloom;  // it `thenFires` the sand
    Ref<Object> _firePoint;

private:
    static constexpr float swollen = 1.1f;

    void useSkill() override {
        shoot(*_objBloom, _firePoint->position(), {}).endIn(_waitTime);
        runSkill(_waitTime, _stateTime);
    }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Ready) swelling_.scale(*body().object, swollen);
        else swelling_.release();
    }

    Loan& swelling_ = loan();

    BOOST_DESCRIBE_CLASS(SandGourd, (Logic), (_waitTime, _stateTime, _objBloom, _firePoint), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct GourdofSand : NewWeaponBase<weapons::logic::SandGourd> {};
}  // namespace Game
struct NetworkGourdofSand : NetworkWeaponBase<weapons::logic::SandGourd> {};
struct FusionGourdofSand : FusionWeaponBase<weapons::logic::SandGourd> {};
static const weapons::Families<Game::GourdofSand, NetworkGourdofSand, FusionGourdofSand> registered;
