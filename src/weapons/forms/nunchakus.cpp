// Nunchakus: a second stick swings on a chain. In the skill both are one whirling disc round the hand.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class ChainedSticks : public Logic {
public:
    float skillTime = 4;
    float cdTime = 4;
    float rotateSpeed = 5;            // degrees a step
    std::vector<Ref<Object>> sticks;  // all that the disc replaces
    Ref<Object> _transSkillSprite;
    Ref<Collider> _nomalCollider, _skillCollider;

private:
    void useSkill() override { runSkill(skillTime, cdTime); }

    void phaseBegan(Phase phase) override {
        if (phase == Phase::Cooling) regrip();
    }

    void skillBegan() override {
        for (Object* const piece : sticks) skillLoan.shown(*piece, false);
        skillLoan.on(*_nomalCollider, false).on(*_skillCollider, true);
        skillLoan.noLimits(*_joint).freeze(body(), Freeze::rotation);
    }

    void everyStep() override {
        if (running()) _transSkillSprite->setLocalAngle(timeSpent() / stepSeconds * rotateSpeed);
    }

    BOOST_DESCRIBE_CLASS(ChainedSticks, (Logic),
                         (skillTime, cdTime, rotateSpeed, sticks, _transSkillSprite, _nomalCollider, _skillCollider),
                         (), ())
};

}  // namespace weapons::logic

struct Nunchakus : Game::NewWeaponBase<weapons::logic::ChainedSticks> {};
struct NetworkNunchakus : NetworkWeaponBase<weapons::logic::ChainedSticks> {};
struct FusionNunchakus : FusionWeaponBase<weapons::logic::ChainedSticks> {};
static const weapons::Families<Nunchakus, NetworkNunchakus, FusionNunchakus> registered;
