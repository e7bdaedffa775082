// Creature Ball: a bulb that shocks, a can that pours, a stove that burns, or a pillow that poses as one of them.
#include "data/duel/game_manager.h"
#include "weapons/creatures/thrower.h"

using namespace engine;

namespace weapons {

class BulletPikachu : public BulletPokemon {
public:
    float _palsyTime = 0.1f;
    float _triggerTime = 0.5f;  // between two shocks, whomever they strike
    Ref<Collider> _objLightning;

private:
    void beginAct() override { pause_.stop(); }

    void act() override {
        pause_.step();
        if (pause_.running() || GameManager::Instance().isNotHurtSetting) return;
        if (const Object* const part = partTouching(*_objLightning)) {
            Fighter::withPart(*part)->OnPalsy(_palsyTime);
            pause_.start(_triggerTime);
        }
    }

    Countdown pause_;

    BOOST_DESCRIBE_CLASS(BulletPikachu, (BulletPokemon), (_palsyTime, _triggerTime, _objLightning), (), ())
};
static const Registered<BulletPikachu> registeredBulb;

namespace logic {

class CreatureBall : public Thrower {
    static constexpr int pillow = 0;

    /// The pillow has no ball of its own.
    int drawLook() const override {
        return kind() == pillow ? the<Random>().range(0, int(_objBallImg.size())) : kind() - 1;
    }

    BOOST_DESCRIBE_CLASS(CreatureBall, (Thrower), (), (), ())
};

}  // namespace logic
}  // namespace weapons

namespace Game {
struct WeaponPokeBall : NewWeaponBase<weapons::logic::CreatureBall> {};
}  // namespace Game
struct NetworkWeaponPokeBall : NetworkWeaponBase<weapons::logic::CreatureBall> {};
struct FusionWeaponPokeBall : FusionWeaponBase<weapons::logic::CreatureBall> {};
static const weapons::Families<Game::WeaponPokeBall, NetworkWeaponPokeBall, FusionWeaponPokeBall> registered;
