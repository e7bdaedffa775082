// Insect spray: it puts a cloud some way along the aim, which stays there and hurts who is in it.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class InsectSpray : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    Ref<Bullet> _skillPre;  // the cloud; it is gone before the next can be sprayed
    Ref<Object> nozzle, jet;

private:
    static constexpr float reach = 5;

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        const Vec2 place = body().position() + aim() * reach;
        shoot(*_skillPre, place, {});
        playAt(*jet, nozzle->position(), (place - nozzle->position()).angle());
    }

    BOOST_DESCRIBE_CLASS(InsectSpray, (Logic), (_stateTime, _waitTime, _skillPre, nozzle, jet), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct BugKiller : NewWeaponBase<weapons::logic::InsectSpray> {};
}  // namespace Game
struct NetworkBugKiller : NetworkWeaponBase<weapons::logic::InsectSpray> {};
struct FusionBugKiller : FusionWeaponBase<weapons::logic::InsectSpray> {};
static const weapons::Families<Game::BugKiller, NetworkBugKiller, FusionBugKiller> registered;
