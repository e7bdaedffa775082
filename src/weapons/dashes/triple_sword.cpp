// Triple Sword: the first use draws the third sword. Each further one is a dash that nothing touches, and cuts whom it
// passes. The cut stays where that was until the skill ends.
#include "weapons/dashes/dasher.h"

using namespace engine;

namespace weapons::logic {

class TripleSword : public Dasher {
public:
    float _stateTime = 5;
    float _coolTime = 2;
    float _swordTime = 2;  // of one dash
    float _speed = 20;     // a step
    int _numberOfUse = 5;
    Ref<Object> _backSword;
    Ref<Collider> _triggerCollider;  // shown in a dash: it finds whom he passes
    std::vector<Ref<Object>> cuts;   // one for each fighter
    std::string _killsAudio;

private:
    Vec2 wayOfUse(Vec2 towardsEnemy) const override {
        return running() ? towardsEnemy * (_speed * _swordTime / stepSeconds) : Vec2{};
    }

    void useSkill() override {
        _curUseNum = 0;
        runSkill(_stateTime, _coolTime);
        allowUse();
    }

    void useAgain() override {
        if (dashClock_.running()) return;
        _moveDir = aim();
        cutInDash_.clear();
        dashClock_.start(_swordTime);
        show<&TripleSword::setDashing>(true);
    }

    void stepHeld() override {
        if (!dashClock_.running()) return;
        cutWhomHePasses();
        carry(wielder(), _moveDir * (_speed / stepSeconds));
        if (!dashClock_.step()) return;
        show<&TripleSword::setDashing>(false);
        if (++_curUseNum == _numberOfUse) endSkill();
    }

    void cutWhomHePasses() {
        for (const Collider* const other : _triggerCollider->touching()) {
            const Fighter* const passed = Fighter::withPart(*other->object);
            if (!passed || !cutInDash_.take(*passed)) continue;
            playAt(*cuts.at(passed->playerIndex), passed->tranBodyUpper->position(), _moveDir.angle());
        }
    }

    void phaseBegan(Phase) override {
        dashClock_.stop();
        dash_.release();
        if (running()) return void(skillLoan.shown(*_backSword, false));
        for (Object* const cut : cuts) cut->setActive(false);
    }

    // Shown
    void setDashing(bool dashes) {
        dash_.release();
        if (!dashes) return;
        lendUntouchable(dash_, *this);
        dash_.shown(*_triggerCollider->object, true);
        sound(_killsAudio);
    }

    Loan& dash_ = loan();
    Countdown dashClock_;
    EachOnce cutInDash_;
    Vec2 _moveDir;
    int _curUseNum = 0;

    BOOST_DESCRIBE_CLASS(TripleSword, (Logic),
                         (_stateTime, _coolTime, _swordTime, _speed, _numberOfUse, _backSword, _triggerCollider, cuts,
                          _killsAudio),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct TripleSword : NewWeaponBase<weapons::logic::TripleSword> {};
}  // namespace Game
struct NetworkTripleSword : NetworkWeaponBase<weapons::logic::TripleSword> {};
struct FusionTripleSword : FusionWeaponBase<weapons::logic::TripleSword> {};
static const weapons::Families<Game::TripleSword, NetworkTripleSword, FusionTripleSword> registered;
