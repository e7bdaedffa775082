// Cannon shield: it is put away, and little cannons float round the head and fire at the nearest enemy.
#include "battle/weapon/kit.h"

using namespace engine;

/// Rests and fires in turn, for as long as it is shown. Each device aims its own.
class GundamCannon : public Behaviour {
public:
    float _cdTime = 0.5f, _attackTime = 0.5f;
    Ref<Object> shot, look;

    // Each showing begins with a rest, so the shot is hidden until _cdTime has passed.
    void enabled() override {
        shot->setActive(false);
        turn_.start(_cdTime);
        choice_.stop();
        aim();
    }

    void step() override {
        aim();
        if (!turn_.step()) return;
        shot->setActive(!shot->active());
        // The shot has been switched by now, so this asks for its new state: just lit, it stays
        // for _attackTime; just out, it rests for _cdTime. With 0.5 each, it is lit from 0.5 to 1
        // second and again from 1.5 to 2.
        turn_.start(shot->active() ? _attackTime : _cdTime);
    }

private:
    static constexpr float choosesEvery = 0.5f;

    void aim() {
        const Fighter* const wielder = Fighter::above(*object);
        // The clock is asked first, so it goes on whatever the target does. In between, a target
        // that is dead or gone is replaced at once.
        if (wielder && (choice_.every(choosesEvery) || !target_ || !target_->alive()))
            target_ = wielder->nearestEnemy();
        if (!target_) return;
        const Vec2 way = target_->part(BodyPart::Head).centreOfMass() - object->position();
        object->follow(object->position(), way.angle());
        look->setTilt({way.x < 0 ? 180.0f : 0.0f, 0});
    }

    Ref<Fighter> target_;
    weapons::Countdown turn_, choice_;
};
BOOST_DESCRIBE_STRUCT(GundamCannon, (), (_cdTime, _attackTime, shot, look))
static const Registered<GundamCannon> registeredCannon;

namespace weapons::logic {

class CannonShield : public Logic {
public:
    float _cdTime = 5;
    float _skillTime = 3;
    float _activeSkillTime = 0.06f;  // between two cannons coming out
    std::vector<Ref<Object>> _gundamCannons;
    Ref<Object> _effectActiveSkill;

private:
    void useSkill() override {
        playAt(*_effectActiveSkill, body().centreOfMass());
        runSkill(_skillTime, _cdTime);
    }

    void skillBegan() override {
        putAway(skillLoan, *this);
        // The last use may have left this at the size of the list, and then everyStep would bring
        // none out.
        out_ = 0;
    }

    void everyStep() override {
        if (!running() || out_ == _gundamCannons.size()) return;
        // At most one comes out in a step: the first at 0.06 seconds, the second at 0.12. The half
        // step keeps rounding in the clock from putting one off to the next step.
        if (timeSpent() + stepSeconds / 2 > float(out_ + 1) * _activeSkillTime)
            skillLoan.shown(*_gundamCannons[out_++], true);
    }

    std::size_t out_ = 0;

    BOOST_DESCRIBE_CLASS(CannonShield, (Logic),
                         (_cdTime, _skillTime, _activeSkillTime, _gundamCannons, _effectActiveSkill), (), ())
};

}  // namespace weapons::logic

struct GundamShield : Game::NewWeaponBase<weapons::logic::CannonShield> {};
struct NetworkGundamShield : NetworkWeaponBase<weapons::logic::CannonShield> {};
struct FusionGundamShield : FusionWeaponBase<weapons::logic::CannonShield> {};
static const weapons::Families<GundamShield, NetworkGundamShield, FusionGundamShield> registered;
