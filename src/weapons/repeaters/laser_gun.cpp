// Laser Gun: bolts along the barrel while the stick is held. In the skill a beam, which ends at the first thing it
// meets.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class Laser : public Logic {
public:
    float _stateTime = 4;
    float _waitTime = 4;
    float _fireInterval = 0.5f;
    float _damage = 0.005f;  // a step
    float _speed = 20;
    HitRule beamRule{.byZone = false, .shieldSpares = false, .sound = "hurt_spark"};
    Ref<Pool> _bullets;
    Ref<Object> _shootPoint, _line, _fireEffect;

private:
    static constexpr float beamLength = 50;
    static constexpr float barrelLength = 1.2f;  // all starts inside the barrel, or it would miss who stands close
    static constexpr float sparkPace = 0.2f;

    Vec2 barrel() const { return body().object->right(); }
    Vec2 breech() const { return _shootPoint->position() - barrel() * barrelLength; }

    void begin() override { reload_.stop(); }
    void useSkill() override { runSkill(_stateTime, _waitTime); }

    void stepHeld() override {
        if (!running() && !stick().isZero() && reload_.every(_fireInterval))
            shoot(*_bullets, breech(), barrel() * _speed);
    }

    void skillBegan() override {
        spark_.stop();
        castBeam();
        skillLoan.shown(*_fireEffect, true).shown(*_line, true);
    }

    // Each device casts its own beam, so it costs the line nothing, and nobody is hurt by one that he saw miss.
    void everyStep() override {
        if (!running() || !inHand()) return;
        Object* const met = castBeam();
        Fighter* const fighter = met ? Fighter::withPart(*met) : nullptr;
        if (!fighter) return;
        if (spark_.every(sparkPace)) strike(*met, _damage, beamRule);
        else hurt(*fighter, _damage, beamRule);
    }

    Object* castBeam() {
        const auto hit =
            the<Physics>().ray(breech(), barrel(), barrelLength + beamLength, wielder().enemyMask() | layers::scenery);
        const float length = hit ? std::max(hit->distance - barrelLength, 0.0f) : beamLength;
        _fireEffect->setPosition(_shootPoint->position() + barrel() * length);
        return hit ? hit->collider->object : nullptr;
    }

    Countdown reload_, spark_;

    BOOST_DESCRIBE_CLASS(Laser, (Logic),
                         (_stateTime, _waitTime, _fireInterval, _damage, _speed, beamRule, _bullets, _shootPoint, _line,
                          _fireEffect),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct LaserGun : NewWeaponBase<weapons::logic::Laser> {};
}  // namespace Game
struct NetworkLaserGunB : NetworkWeaponBase<weapons::logic::Laser> {};
struct FusionLaserGunB : FusionWeaponBase<weapons::logic::Laser> {};
static const weapons::Families<Game::LaserGun, NetworkLaserGunB, FusionLaserGunB> registered;
