// Moon cutter: the knife grows into a great sword. A second use swings a wave off its blade, and spends the sword.
#include "battle/weapon/kit.h"
#include "data/duel/game_manager.h"

using namespace engine;

namespace weapons::logic {

class MoonCutter : public Logic {
public:
    float _stateTime = 6;  // the cooldown
    float _swordTime = 6;
    float _moveForce = 10;
    Ref<Object> _objKnife;  // the sword is one of the skill's effects
    Ref<Collider> knifeCollider, swordCollider;
    Ref<Object> _objFogEffect, _fireEffect;

    Ref<Bullet> wave;  // its life does not count the halts
    float _damage = 0.05f;
    float _moveSpeed = 5;
    float _triggerTime = 0.5f;  // of flight, from one hit to the next
    float _waitTime = 0.1f;     // it halts at a hit
    float _palsyTime = 0.1f;
    Ref<Object> _hitEffect;

private:
    static constexpr float swordsDrag = 10;  // on its turning: with less it swings to and fro past the stick
    static constexpr float computerKeepsSword = 3, computerAimsWithin = 25;  // seconds, degrees

    void begin() override { drawn_ = false; }

    void useSkill() override {
        runSkill(_swordTime, _stateTime);
        allowUse();
    }

    void useAgain() override {
        course_ = body().object->right() * _moveSpeed;
        halt_.stop();
        deaf_.stop();
        waveEnds_ = wave->life;
        shoot(*wave, body().position(), course_);
        playAt(*_fireEffect, body().centreOfMass(), course_.angle());
        endSkill();
    }

    bool computerUsesAgain() const override {
        if (timeSpent() < computerKeepsSword || !Logic::computerUsesAgain()) return false;
        const Vec2 way = enemy()->tranBodyUpper->position() - body().position();
        return std::abs(turnBetween(body().angle(), way.angle())) < computerAimsWithin;
    }

    void stepHeld() override {
        if (running()) body().force(stick().unit() * (_moveForce * stepSeconds));
    }

    void stepThrown() override {
        deaf_.step();
        if (halt_.step()) wave->steer(course_);
    }

    void touched(const Contact& contact) override {
        Fighter* const met = metBy(*wave->object, contact);
        if (!met || deaf_.running() || met->shieldUp() || GameManager::Instance().isNotHurtSetting) return;
        strike(*contact.object, _damage, {.sound = "hurt_blade"});
        afflict(*met, AbnormalType::Palsy, _palsyTime);
        playAt(*_hitEffect, contact.object->position());

        wave->steer({});
        halt_.start(_waitTime);
        deaf_.start(_waitTime + _triggerTime);
        waveEnds_ += _waitTime;
        wave->endIn(waveEnds_ - wave->age());
    }

    void phaseBegan(Phase phase) override {
        const bool spent = std::exchange(drawn_, phase == Phase::Running) && phase == Phase::Cooling;
        _objFogEffect->setActive(!spent);
    }

    void skillBegan() override {
        skillLoan.shown(*_objKnife, false)
            .on(*knifeCollider, false)
            .on(*swordCollider, true)
            .set(body(), &Body::angularDrag, swordsDrag)
            .multiply(*_collision, &CollisionWeapon::DAMAGE, 2);
    }

    Vec2 course_;
    Countdown halt_, deaf_;
    float waveEnds_ = 0;  // at this age
    bool drawn_ = false;  // the sword, in the phase before

    BOOST_DESCRIBE_CLASS(MoonCutter, (Logic),
                         (_stateTime, _swordTime, _moveForce, _objKnife, knifeCollider, swordCollider, _objFogEffect,
                          _fireEffect, wave, _damage, _moveSpeed, _triggerTime, _waitTime, _palsyTime, _hitEffect),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct WeaponZanGeTsu : NewWeaponBase<weapons::logic::MoonCutter> {};
}  // namespace Game
struct NetworkWeaponZanGeTsu : NetworkWeaponBase<weapons::logic::MoonCutter> {};
struct FusionZanGeTsu : FusionWeaponBase<weapons::logic::MoonCutter> {};
static const weapons::Families<Game::WeaponZanGeTsu, NetworkWeaponZanGeTsu, FusionZanGeTsu> registered;
