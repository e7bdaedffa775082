// Ghost sword: a second sword hangs harmlessly behind its wielder, until the skill puts it into his hand.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class GhostSword : public Logic {
public:
    float _stateCD = 8;
    float _skillTime = 4;
    float ghostDamage = 0.1f;
    Ref<Object> _objSword;
    Ref<Object> _objOtherSword;  // on the back; in the hand it is one of the skill's effects
    Ref<Collider> _swordCollider2D, ghostCollider;

private:
    void useSkill() override { runSkillInCooldown(_skillTime, _stateCD); }

    void skillBegan() override {
        skillLoan.shown(*_objSword, false)
            .shown(*_objOtherSword, false)
            .on(*_swordCollider2D, false)
            .on(*ghostCollider, true)
            .set(*_collision, &CollisionWeapon::DAMAGE, ghostDamage);
    }

    BOOST_DESCRIBE_CLASS(GhostSword, (Logic),
                         (_stateCD, _skillTime, ghostDamage, _objSword, _objOtherSword, _swordCollider2D,
                          ghostCollider),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct BlackGhost : NewWeaponBase<weapons::logic::GhostSword> {};
struct NetworkBlackGhost : NetworkWeaponBase<weapons::logic::GhostSword> {};
struct FusionBlackGhost : FusionWeaponBase<weapons::logic::GhostSword> {};
static const weapons::Families<BlackGhost, NetworkBlackGhost, FusionBlackGhost> registered;
}  // namespace Game
