// Toilet: what lives in it shoots out on its neck, follows the stick, and is drawn in again.
#include "battle/weapon/kit.h"
#include "engine/visual/clips.h"
#include "weapons/returning/runner.h"

using namespace engine;

namespace weapons::logic {

class Toilet : public Logic {
public:
    float _stateTime = 4;  // half of it out, half back
    float _waitTime = 4;
    float _speed = 20;
    Ref<Clips> _lid;
    Ref<Runner> _head;
    Ref<Object> _neck, bowl;

private:
    static constexpr float backWithin = 1;

    void useSkill() override {
        runSkill(_stateTime, _waitTime);
        // Place and aim are read once, here, and handed to shootOut as values.
        show<&Toilet::shootOut>(bowl->position(), aim());
    }

    void stepHeld() override {
        if (!running()) return;
        // With _stateTime 4 the head runs out while more than 2 seconds are left, along the aim of
        // that very step, so it can be steered. Then it makes for wherever the bowl is now, and
        // the skill ends early once runTo gives less than backWithin.
        if (timeLeft() > _stateTime / 2) _head->run(aim() * _speed);
        else if (_head->runTo(bowl->position(), _speed, Runner::Gait::Backwards) < backWithin) endSkill();
    }

    void shootOut(Vec2 from, Vec2 way) {
        _head->appear(skillLoan, from, way);
        skillLoan.shown(*_neck, true);
    }

    void phaseBegan(Phase phase) override {
        // Running plays nothing, so the lid opened at Ready stays open while the head is out, and
        // shuts at the phase after it.
        if (phase != Phase::Running) _lid->play(phase == Phase::Ready ? "open" : "shut");
    }

    BOOST_DESCRIBE_CLASS(Toilet, (Logic), (_stateTime, _waitTime, _speed, _lid, _head, _neck, bowl), (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Toilet : NewWeaponBase<weapons::logic::Toilet> {};
}  // namespace Game
struct NetworkToilet : NetworkWeaponBase<weapons::logic::Toilet> {};
struct FusionToilet : FusionWeaponBase<weapons::logic::Toilet> {};
static const weapons::Families<Game::Toilet, NetworkToilet, FusionToilet> registered;
