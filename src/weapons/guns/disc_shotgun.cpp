// Disc shotgun: the disc is thrown, and in its place both hands hold a shotgun that points at it and fires volleys.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class DiscShotgun : public Logic {
public:
    float _stateCD = 8, _skillTime = 5;
    float _shotTime = 2, _shotInterval = 0.5f;
    float _skillPower = 100;  // a force, for one step
    Vec2 _bulletPower;        // an impulse, in the pellet's axes
    Vec2 _bulletOffset{0, 0.25f};
    Ref<Bullet> _objFrisbeeTigger;
    Ref<Pool> _objBullets;
    Ref<Object> _objFrisbee, _objshotGun;
    Ref<Hinge> secondGrip;

private:
    void useSkill() override {
        runSkillInCooldown(_skillTime, _stateCD);
        shoot(*_objFrisbeeTigger, body().position(),
              aim() * (_skillPower * stepSeconds / _objFrisbeeTigger->body().mass), 0);
        nextVolley_.start(_shotTime + stepSeconds);  // this step counts too
    }

    void skillBegan() override {
        skillLoan.shown(*_objFrisbee, false)
            .shown(*_objshotGun, true)
            .noLimits(wielder().hinge(BodyPart::HandRight))
            .on(*secondGrip, true);
    }

    void stepHeld() override {
        if (!running()) return;
        // From the chest: seen from the hand, a disc that lies near would swing the arm to and fro.
        pointAlong(_objFrisbeeTigger->position() - wielder().tranBodyUpper->position());
        if (nextVolley_.every(_shotInterval)) fireVolley();
    }

    void fireVolley() {
        const float angle = (_objFrisbeeTigger->position() - body().position()).angle();
        for (const Vec2 offset : {_bulletOffset, -_bulletOffset}) {
            Bullet& pellet = _objBullets->next();
            shoot(pellet, body().position() + offset.turned(angle), _bulletPower.turned(angle) / pellet.body().mass);
        }
    }

    void everyStep() override {
        if (running()) _objshotGun->setTilt({body().object->right().x < 0 ? 180.0f : 0.0f, 0});
    }

    Countdown nextVolley_;

    BOOST_DESCRIBE_CLASS(DiscShotgun, (Logic),
                         (_stateCD, _skillTime, _shotTime, _shotInterval, _skillPower, _bulletPower, _bulletOffset,
                          _objFrisbeeTigger, _objBullets, _objFrisbee, _objshotGun, secondGrip),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct Frisbee : NewWeaponBase<weapons::logic::DiscShotgun> {};
}  // namespace Game
struct NetworkFrisbee : NetworkWeaponBase<weapons::logic::DiscShotgun> {};
struct FusionFrisbee : FusionWeaponBase<weapons::logic::DiscShotgun> {};
static const weapons::Families<Game::Frisbee, NetworkFrisbee, FusionFrisbee> registered;
