// Hair dryer: by lot it blows hot, blows cold, or is thrown.
#include "battle/weapon/kit.h"

using namespace engine;

namespace Game {
// The first two values are also places in _skills. The throw has no wind there, so it must stay
// last.
enum DryerType { redSkill, blueSkill, greenSkill };
}

namespace weapons::logic {

class Dryer : public Logic {
public:
    float _stateTime = 4;
    float _coolTime = 4;
    float _velocity = 15;
    std::vector<Ref<Object>> _skills;  // the hot and the cold wind
    Ref<Bullet> _throwDryer;

private:
    void useSkill() override {
        if (kind() != Game::greenSkill) return runSkill(_stateTime, _coolTime);
        shoot(*_throwDryer, body().position(), aim() * _velocity);
        // How long a throw takes is not known beforehand, so the skill has no end of its own. It
        // lasts until bulletEnded ends it, and the cooldown waits for that.
        runSkill(endless, _coolTime);
    }

    void bulletEnded(Bullet&, Vec2) override { endSkill(); }

    void skillBegan() override {
        // The dryer itself is what flies, so it leaves the hand. The winds blow while it is still
        // held.
        if (kind() == Game::greenSkill) putAway(skillLoan, *this);
        else skillLoan.shown(*_skills.at(kind()), true);
    }

    BOOST_DESCRIBE_CLASS(Dryer, (Logic), (_stateTime, _coolTime, _velocity, _skills, _throwDryer), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Dryer : NewWeaponBase<weapons::logic::Dryer> {};
}  // namespace Game
struct NetworkDryer : NetworkWeaponBase<weapons::logic::Dryer> {};
struct FusionDryer : FusionWeaponBase<weapons::logic::Dryer> {};
static const weapons::Families<Game::Dryer, NetworkDryer, FusionDryer> registered;
