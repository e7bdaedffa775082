// Spin Ball: it charges in the fist, then drags the wielder along and sends the first whom it meets spinning. The stick
// pushes him as long as he spins.
#include "weapons/dashes/dasher.h"

using namespace engine;

namespace weapons::logic {

class SpinBall : public ChargedBall {
public:
    struct Rules {
        bool steersInFlight = false;
    } rules;

    float _stateCD = 3;  // the rest before each charge
    float _flySpeed = 90;
    float _angularVelocity = 15;  // the impulses that the struck one gets in each step
    float _velocity = 2;
    float _damage = 0.2f;
    float spinTime = 2;
    Ref<Collider> _collider;
    Ref<Follower> whirl;  // round the struck one

private:
    static constexpr float growthInFlight = 0.4f;
    static constexpr float stopTime = 0.05f;
    static constexpr float fastestSpin = 900;  // degrees a second; faster, his limbs leave their joints
    static constexpr float leastTurn = 10;     // of the push, as each is a message to the other device

    Vec2 wayOfUse(Vec2 towardsEnemy) const override { return towardsEnemy * (_flySpeed * _flyCD); }
    float sizeInFlight() const override { return _maxSize * (1 + growthInFlight * timeSpent() / _flyCD); }

    void begin() override { _enemy = nullptr; }

    void useSkill() override {
        _flyDirection = aim();
        runSkill(_flyCD, _stateCD + _accumulateCD);
    }

    void stepHeld() override {
        if (_enemy && std::abs(turnBetween(push_.angle(), aim().angle())) > leastTurn) show<&SpinBall::steer>(aim());
        if (!running()) return;
        if (rules.steersInFlight) _flyDirection = aim();
        // Not by `touched`: the ball may lie against him already when it sets out.
        if (Object* const part = partTouching(*_collider)) return hit(*Fighter::withPart(*part), *part);
        carry(wielder(), _flyDirection * _flySpeed);
    }

    void skillRanOut() override { StopMove(stopTime); }

    void hit(Fighter& struck, Object& part) {
        endSkill();
        show<&SpinBall::spin>(&struck, _flyDirection);
        strike(part, _damage, {.byZone = false, .shieldSpares = false, .sound = "hurt_heavy"});
    }

    void everyStep() override {
        ChargedBall::everyStep();
        if (!_enemy) return;
        if (spinClock_.step()) {
            halt(*std::exchange(_enemy, nullptr));
            return whirl->object->setActive(false);
        }
        Body& trunk = *_enemy->corpsDeAutreStick;
        if (trunk.angularVelocity() > -fastestSpin) trunk.torqueImpulse(-_angularVelocity);
        trunk.impulse(push_ * _velocity);
    }

    // Shown
    void spin(Fighter* struck, Vec2 way) {
        _enemy = struck;
        steer(way);
        spinClock_.start(spinTime);
        lendNoBalance(loanFor(spinTime), *struck);
        whirl->SetTarget(*struck->corpsDeAutreStick->object);
    }

    void steer(Vec2 way) { push_ = way.unit(); }

    Vec2 _flyDirection, push_;
    Ref<Fighter> _enemy;
    Countdown spinClock_;

    BOOST_DESCRIBE_CLASS(SpinBall, (ChargedBall),
                         (_stateCD, _flySpeed, _angularVelocity, _velocity, _damage, spinTime, _collider, whirl), (),
                         ())
};

}  // namespace weapons::logic

namespace Game {
struct Rasengan : NewWeaponBase<weapons::logic::SpinBall> {};
}  // namespace Game
struct NetworkRasengan : NetworkWeaponBase<weapons::logic::SpinBall> {};
struct FusionRasengan : FusionWeaponBase<weapons::logic::SpinBall> {
    FusionRasengan() { rules.steersInFlight = true; }
};
static const weapons::Families<Game::Rasengan, NetworkRasengan, FusionRasengan> registered;
