// Blue devil: the wielder flies straight through his enemies, who stiffen. Then he stands still, and cuts appear round
// the last of them.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Devil : public Logic {
public:
    struct Rules {
        bool stiffUntilTheEnd = true;  // else for as long as the wielder will stand
    } rules;

    float _stateCD = 8;
    float _flyTime = 2;
    float _skillTime = 1;  // for so long he stands
    float _speed = 0.2f;   // in each step
    float _attackInterval = 0.2f;
    float _attackEndTime = 0.5f;  // all cuts go so long after the last
    float _rotate = 3;            // they lie in a square that reaches so far from the victim
    Ref<Pool> _objAttackEffect;   // as many as there are cuts
    Ref<Object> _triggerCollider;
    std::string _blueDevilClip;

private:
    void begin() override { cutsLeft_ = 0; }

    void useSkill() override {
        runSkillInCooldown(_flyTime, _stateCD);
        _moveDir = aim();
        _targetEnemy = nullptr;
    }

    void phaseBegan(Phase) override {
        flight_.release();
        if (!running()) return;
        lendUntouchable(flight_.shown(*_triggerCollider, true), *this);
        for (Object* const effect : _readyEffect) flight_.shown(*effect, true);
    }

    void stepHeld() override {
        if (flies()) carry(wielder(), _moveDir * (_speed / stepSeconds));
    }

    void touched(const Contact& contact) override {
        Fighter* const passed = metBy(*_triggerCollider, contact);
        if (!passed) return;
        _targetEnemy = passed;
        if (!passed->suffers(AbnormalType::Palsy))
            afflict(*passed, AbnormalType::Palsy, rules.stiffUntilTheEnd ? _stateCD : _skillTime,
                    Lasts::WhileSkillRuns);
    }

    void skillRanOut() override {
        if (!flies()) return endSkill();
        endSkillIn(_skillTime);
        halt(wielder());
        show<&Devil::EnterSkillMode>();
        _tranTarget = (_targetEnemy && _targetEnemy->live() ? *_targetEnemy : wielder()).tranBodyUpper->position();
        cutsLeft_ = _objAttackEffect->count;
        nextCut_.start(_attackInterval);
    }

    void stepThrown() override {
        if (cutsLeft_ == 0 || !nextCut_.every(_attackInterval)) return;
        Random& random = the<Random>();
        const Vec2 offset{random.range(-_rotate, _rotate), random.range(-_rotate, _rotate)};
        shoot(*_objAttackEffect, _tranTarget + offset, {}, float(random.range(0, 360)))
            .endIn(float(--cutsLeft_) * _attackInterval + _attackEndTime);
    }

    bool flies() const { return !flight_.empty(); }

    // Shown
    void EnterSkillMode() {
        flight_.release();
        lendStandstill(skillLoan, wielder());
        pin(skillLoan, body());
        sound(_blueDevilClip);
    }

    Vec2 _moveDir, _tranTarget;
    Ref<Fighter> _targetEnemy;
    Countdown nextCut_;
    int cutsLeft_ = 0;
    Loan& flight_ = loan();

    BOOST_DESCRIBE_CLASS(Devil, (Logic),
                         (_stateCD, _flyTime, _skillTime, _speed, _attackInterval, _attackEndTime, _rotate,
                          _objAttackEffect, _triggerCollider, _blueDevilClip),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct BlueDevil : NewWeaponBase<weapons::logic::Devil> {};
struct NetworkBlueDevil : NetworkWeaponBase<weapons::logic::Devil> {};
}  // namespace Game
struct FusionBlueDevil : FusionWeaponBase<weapons::logic::Devil> {
    FusionBlueDevil() { rules.stiffUntilTheEnd = false; }
};
static const weapons::Families<Game::BlueDevil, Game::NetworkBlueDevil, FusionBlueDevil> registered;
