// Moon swords: one in each hand. Each lets a crescent fly along the aim.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class MoonSwords : public Logic {
public:
    float _stateCD = 8;
    float _skillPower = 100;  // a force for one step
    Ref<Object> _otherSword;
    std::vector<Ref<Bullet>> _objSkills;  // the first leaves the weapon, the second the other sword

private:
    void useSkill() override {
        coolDown(_stateCD);
        launch(*_objSkills.at(0), body().position());
        launch(*_objSkills.at(1), _otherSword->position());
    }

    void launch(Bullet& crescent, Vec2 from) {
        shoot(crescent, from, aim() * (_skillPower * stepSeconds / crescent.body().mass));
    }

    BOOST_DESCRIBE_CLASS(MoonSwords, (Logic), (_stateCD, _skillPower, _otherSword, _objSkills), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct MoonSword : NewWeaponBase<weapons::logic::MoonSwords> {};
struct NetworkMoonSword : NetworkWeaponBase<weapons::logic::MoonSwords> {};
}  // namespace Game
struct FusionMoonSword : FusionWeaponBase<weapons::logic::MoonSwords> {};
static const weapons::Families<Game::MoonSword, Game::NetworkMoonSword, FusionMoonSword> registered;
