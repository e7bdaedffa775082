// Red slash: a glint waits where the blade was. Then a slash creeps along the aim and cuts every part that it enters.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class RedSlash : public Logic {
public:
    float _stateCD = 8;
    float _moveSpeed = 1;
    Ref<Bullet> _objSkill;
    Ref<Object> sparedEffect;  // it is heard on a shield as well

private:
    void useSkill() override {
        coolDown(_stateCD);
        shoot(*_objSkill, body().centreOfMass(), aim() * _moveSpeed);
    }

    void touched(const Contact& contact) override {
        const Fighter* const met = metBy(*_objSkill->object, contact);
        if (met && met->shieldUp()) playAt(*sparedEffect, contact.object->position());
    }

    BOOST_DESCRIBE_CLASS(RedSlash, (Logic), (_stateCD, _moveSpeed, _objSkill, sparedEffect), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct RedAnnihilator : NewWeaponBase<weapons::logic::RedSlash> {};
struct NetworkRedAnnihilator : NetworkWeaponBase<weapons::logic::RedSlash> {};
struct FusionRedAnnihilator : FusionWeaponBase<weapons::logic::RedSlash> {};
static const weapons::Families<RedAnnihilator, NetworkRedAnnihilator, FusionRedAnnihilator> registered;
}  // namespace Game
