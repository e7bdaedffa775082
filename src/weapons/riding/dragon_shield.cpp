// Dragon shield: wielder and shield vanish, and in the shield's place a dragon rises from its shadow and breathes fire.
#include "battle/weapon/kit.h"
#include "battle/weapon/tools/apparition.h"

using namespace engine;

namespace weapons::logic {

/// The dragon.
class DragonShieldEffect : public Apparition {
public:
    Ref<Object> _objShadow, _objPoised, _objFire;
    float _shadowTime = 0.5f;
    float skillPoisedTime = 1, skillAttackTime = 2;  // the first counts from the start, with the shadow

private:
    float life() const override { return skillPoisedTime + skillAttackTime; }
    // Sets the stage at once, so that parts left on from an earlier rise do not linger.
    void appear() override { advance(); }

    void advance() override {
        // By default the shadow lasts until 0.5 seconds, the poised dragon until 1, and the fire
        // from there to the end of life at 3. Keep _shadowTime below skillPoisedTime: above it the
        // shadow would overlap the fire, and the poised dragon would not show at all.
        _objShadow->setActive(!reached(_shadowTime));
        _objPoised->setActive(reached(_shadowTime) && !reached(skillPoisedTime));
        _objFire->setActive(reached(skillPoisedTime));
    }
};
BOOST_DESCRIBE_STRUCT(DragonShieldEffect, (), (_objShadow, _objPoised, _objFire, _shadowTime))
static const Registered<DragonShieldEffect> registeredDragon("DragonShieldEffect");

class DragonShield : public Logic {
public:
    float _stateCD = 8;
    float _skillPoisedTime = 1, _skillAttackTime = 2;
    Ref<DragonShieldEffect> _dragonShieldEffect;
    Ref<Object> puff;

private:
    void begin() override {
        // The shield's times replace the dragon's own, so that life() comes to the same 3 seconds
        // as the skill in useSkill.
        _dragonShieldEffect->skillPoisedTime = _skillPoisedTime;
        _dragonShieldEffect->skillAttackTime = _skillAttackTime;
    }

    void useSkill() override {
        runSkillInCooldown(_skillPoisedTime + _skillAttackTime, _stateCD);
        playAt(*puff, wielder().position());
        // Place and facing are those at the moment of use; the dragon does not follow the shield
        // afterwards.
        show<&DragonShield::summon>(body().position(), left());
    }

    void skillBegan() override { lendAbsence(skillLoan, *this); }

    void skillRanOut() override {
        endSkill();
        playAt(*puff, wielder().position());
    }

    /// A disarm stops the skill's clock, but not the dragon.
    void stepThrown() override {
        // The dragon serves as the clock here, and going through skillRanOut gives the same ending
        // and puff as an undisturbed run.
        if (running() && !_dragonShieldEffect->object->active()) skillRanOut();
    }

    // Shown
    void summon(Vec2 at, bool toLeft) {
        Object& dragon = *_dragonShieldEffect->object;
        // Angle 0 keeps the dragon upright however the shield was turned, and the tilt alone makes
        // it face left. Both come before restart, so that it does not start in its old pose.
        dragon.setPose(at, 0);
        dragon.setTilt({0, toLeft ? 180.0f : 0.0f});
        dragon.restart();
    }

    BOOST_DESCRIBE_CLASS(DragonShield, (Logic),
                         (_stateCD, _skillPoisedTime, _skillAttackTime, _dragonShieldEffect, puff), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct DragonShield : NewWeaponBase<weapons::logic::DragonShield> {};
}  // namespace Game
struct NetworkDragonShield : NetworkWeaponBase<weapons::logic::DragonShield> {};
struct FusionDragonShield : FusionWeaponBase<weapons::logic::DragonShield> {};
static const weapons::Families<Game::DragonShield, NetworkDragonShield, FusionDragonShield> registered;
