// Lightning: it marks the place of the nearest enemy's head, and a bolt strikes there a moment later.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Lightning : public Logic {
public:
    float _stateTime = 4;    // the cooldown, from the strike
    Ref<Bullet> _objBullet;  // it is the mark while it waits

private:
    static constexpr float headHeight = 3;

    void useSkill() override {
        runSkill(_objBullet->wait, _stateTime);
        if (const Fighter* const target = enemy())
            shoot(*_objBullet, target->tranHead->position() - Vec2{0, headHeight}, {});
    }

    BOOST_DESCRIBE_CLASS(Lightning, (Logic), (_stateTime, _objBullet), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct WeaponLightning : NewWeaponBase<weapons::logic::Lightning> {};
}  // namespace Game
struct NetworkWeaponLightning : NetworkWeaponBase<weapons::logic::Lightning> {};
struct FusionWeaponLightning : FusionWeaponBase<weapons::logic::Lightning> {};
static const weapons::Families<Game::WeaponLightning, NetworkWeaponLightning, FusionWeaponLightning> registered;
