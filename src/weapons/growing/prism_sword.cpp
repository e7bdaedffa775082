// Prism sword: for a while its blade is twice as large, and cuts through bodies instead of striking them.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class PrismSword : public Logic {
public:
    float _stateTime = 6;  // the cooldown
    float _skillTime = 6;
    float _skillScale = 2;
    Ref<Collider> _collider2D;  // the blade; its zone strikes while it is a trigger
    Ref<Object> _objCDSaber, _objSkillSaber;

private:
    void useSkill() override { runSkill(_skillTime, _stateTime); }

    void phaseBegan(Phase phase) override {
        _objCDSaber->setActive(phase == Phase::Cooling);
        _objSkillSaber->setActive(phase != Phase::Cooling);
    }

    void skillBegan() override {
        skillLoan.scale(*_collider2D->object, _skillScale).set(*_collider2D, &Collider::trigger, true);
    }

    BOOST_DESCRIBE_CLASS(PrismSword, (Logic),
                         (_stateTime, _skillTime, _skillScale, _collider2D, _objCDSaber, _objSkillSaber), (), ())
};

}  // namespace weapons::logic

struct BeamSaber : Game::NewWeaponBase<weapons::logic::PrismSword> {};
struct NetworkBeamSaber : NetworkWeaponBase<weapons::logic::PrismSword> {};
struct FusionBeamSaber : FusionWeaponBase<weapons::logic::PrismSword> {};
static const weapons::Families<BeamSaber, NetworkBeamSaber, FusionBeamSaber> registered;
