// Blade Whirlwind: a ring of blades circles the wielder, then stays behind and bursts outwards, sharper than before.
#include "weapons/surrounding/summoner.h"

using namespace engine;

// Everything follows from the age. Up to `_stayTime` circle writes each blade's offset anew; after
// that the offsets stay as they are, the followers are switched off and the blades move outwards
// step by step. The frozen offset still tells each blade's direction, so angleOf serves both
// stages. Followers and damage are changed through one loan, which disabled gives back, so that
// the next call begins with a plain ring.
class BladeWhirlwindEffect : public weapons::Apparition {
public:
    std::vector<Ref<weapons::Follower>> _transBullets;  // spread evenly, each with its up outwards
    float _stayTime = 3;
    float _shootTime = 1;
    Vec2 _movePos;  // a step, in each blade's own axes
    float _damageMultiple = 3;
    float radius = 2.8f;
    float spin = 300;  // degrees a second, clockwise

    void disabled() override { shot_.release(); }

private:
    static constexpr float openingTime = 0.2f;

    float life() const override { return _stayTime + _shootTime; }

    void appear() override {
        circle();
        // Comes after circle, since angleOf reads the offsets written there.
        for (const weapons::Follower* const blade : _transBullets) blade->object->setAngle(angleOf(*blade));
    }

    void advance() override {
        if (!reached(_stayTime)) return circle();
        // The loan is empty only in the first step of the burst. Without this test the damage
        // would be multiplied again in each step.
        if (shot_.empty())
            for (weapons::Follower* const blade : _transBullets)
                shot_.on(*blade, false)
                    .multiply(blade->object->need<CollisionWeapon>(), &CollisionWeapon::DAMAGE, _damageMultiple);
        for (const weapons::Follower* const blade : _transBullets) {
            Body& body = blade->object->need<Body>();
            // A step of (0, 0.5) on a blade to the right of the centre, whose angle is -90,
            // becomes (0.5, 0): straight outwards.
            body.moveBy(_movePos.turned(angleOf(*blade)));
            body.turnTo(angleOf(*blade));
        }
    }

    void circle() {
        // The ring opens from 0.3 of its radius: at age 0.1 it is halfway, at 0.65 * 2.8 = 1.82.
        const float out = radius * lerp(0.3f, 1.0f, age() / openingTime);
        // Taken from the age, not added up, so no error gathers. At age 0.5 four blades stand at
        // -150, -60, 30 and 120 degrees.
        float angle = -spin * age();
        for (weapons::Follower* const blade : _transBullets) {
            blade->offSet = direction(angle) * out;
            blade->object->need<Body>().turnTo(angleOf(*blade));
            angle += 360 / float(_transBullets.size());
        }
    }

    static float angleOf(const weapons::Follower& blade) { return blade.offSet.angle() - 90; }

    Loan shot_;
};
BOOST_DESCRIBE_STRUCT(BladeWhirlwindEffect, (),
                      (_transBullets, _stayTime, _shootTime, _movePos, _damageMultiple, radius, spin))
static const Registered<BladeWhirlwindEffect> registeredWhirl;

namespace Game {
struct BladeWhirlwind : NewWeaponBase<weapons::logic::Summoner> {};
}  // namespace Game
struct NetworkBladeWhirlwind : NetworkWeaponBase<weapons::logic::Summoner> {};
struct FusionBladeWhirlwind : FusionWeaponBase<weapons::logic::Summoner> {};
static const weapons::Families<Game::BladeWhirlwind, NetworkBladeWhirlwind, FusionBladeWhirlwind> registered;
