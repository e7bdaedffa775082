// Robotic arms: with blue eyes they open a paralysing zone far off and pin their wielder; with yellow ones they shoot.
#include "battle/weapon/kit.h"

using namespace engine;

namespace Game {
// The values pick from eyeColours, so the two must keep the same order.
enum class RoboticArmType { Cooling, Blue, Yellow };
}

namespace weapons::logic {

class RoboticArms : public Logic {
public:
    float _coolTime = 4;
    float _blueSkillTime = 3, _yellowSkillTime = 3;
    float _distance = 10;  // of the zone
    float _createBulletInterval = 0.2f;
    float _bulletSpeed = 20;                // an impulse
    // The turns add up: after one of 6 and one of 8 degrees, the second shot leaves 14 degrees off
    // the arm's line. Nothing bounds the sum within a use; useSkill sets it back to 0.
    float _minAngle = -10, _maxAngle = 10;  // of a shot from the one before
    Ref<Object> _blueSkillEffect, _firePoint;
    Ref<Pool> _bulletPool;
    std::vector<Ref<Visual>> eyes;
    std::string _armBlue;

private:
    using RoboticArmType = Game::RoboticArmType;
    static constexpr float punchSpeed = 30;
    static constexpr float spread = 25;  // degrees between the arms, or one would hide the other
    static constexpr std::array<Colour, 3> eyeColours{
        {{0.25f, 0.26f, 0.35f, 1}, {0.15f, 0.6f, 1, 1}, {1, 0.85f, 0.1f, 1}}};

    void useSkill() override {
        const bool blue = type() == RoboticArmType::Blue;
        runSkill(blue ? _blueSkillTime : _yellowSkillTime, _coolTime);
        // The place is worked out once here and handed over, so what is shown does not depend on
        // where the arm is later.
        if (blue) show<&RoboticArms::UseBlueSkill>(body().position() + aim() * _distance);
        wander_ = 0;
        pace_.start(_createBulletInterval);
    }

    void stepHeld() override {
        // Outside of the skill the stick punches with the second piece. The speed is for a second,
        // so it is multiplied by the length of a step.
        if (!running()) return secondPiece->moveBy(pull(stick()) * (punchSpeed * stepSeconds));
        if (type() != RoboticArmType::Yellow) return;
        // Both arms are turned before the shot, as CreateBullet takes its start from _firePoint
        // and its direction from the body.
        pointAlong(aim());
        pointArm(wielder(), BodyPart::HandRight, aim(), secondPiece.get());
        if (pace_.every(_createBulletInterval)) CreateBullet();
    }

    void CreateBullet() {
        wander_ += the<Random>().range(_minAngle, _maxAngle);
        Bullet& bullet = _bulletPool->next();
        shoot(bullet, _firePoint->position(),
              body().object->right().turned(wander_) * (_bulletSpeed / bullet.body().mass));
    }

    void UseBlueSkill(Vec2 at) {
        sound(_armBlue);
        _blueSkillEffect->setPose(at, 0);
        skillLoan.shown(*_blueSkillEffect, true);
        using enum BodyPart;
        // The arms take their pose before the pins, which are to hold them in it.
        holdSecondBeside();
        for (const BodyPart part : {Head, Torso, ThighLeft, ThighRight, ArmLeft, ArmRight, HandLeft, HandRight})
            pin(skillLoan, wielder().part(part));
    }

    // Lays the right arm, its hand and the second piece out like the left arm, its hand and the
    // first piece. Each keeps its offset from the left arm, but is turned by the spread and set
    // off from where the right arm is.
    void holdSecondBeside() {
        using enum BodyPart;
        const Vec2 from = wielder().part(ArmLeft).position(), to = wielder().part(ArmRight).position();
        // The sign changes with the side so that the copy hangs lower on both: an offset of (1, 0)
        // turned by -25 degrees becomes about (0.91, -0.42), and (-1, 0) turned by 25 becomes
        // about (-0.91, -0.42).
        const float lower = left() ? spread : -spread;
        const auto copy = [&](const Body& one, Body& other) {
            other.place(to + (one.position() - from).turned(lower), one.angle() + lower);
        };
        copy(wielder().part(ArmLeft), wielder().part(ArmRight));
        copy(wielder().part(HandLeft), wielder().part(HandRight));
        copy(body(), *secondPiece);
    }

    void skillBegan() override {
        if (type() != RoboticArmType::Yellow) return;
        for (Object* const light : _readyEffect) skillLoan.shown(*light, true);
    }

    void phaseBegan(Phase) override {
        for (Visual* const eye : eyes) eye->colour = eyeColours.at(int(type()));
    }

    RoboticArmType type() const {
        // Cooling comes before the lot: kind() is 0 for blue and 1 for yellow, and the 1 that is
        // added makes room for Cooling at 0.
        return phase() == Phase::Cooling ? RoboticArmType::Cooling : RoboticArmType(kind() + 1);
    }

    float wander_ = 0;  // degrees
    Countdown pace_;

    BOOST_DESCRIBE_CLASS(RoboticArms, (Logic),
                         (_coolTime, _blueSkillTime, _yellowSkillTime, _distance, _createBulletInterval, _bulletSpeed,
                          _minAngle, _maxAngle, _blueSkillEffect, _firePoint, _bulletPool, eyes, _armBlue),
                         (), ())
};

}  // namespace weapons::logic

namespace Game {
struct RoboticArm : NewWeaponBase<weapons::logic::RoboticArms> {};
}  // namespace Game
struct NetworkRoboticArm : NetworkWeaponBase<weapons::logic::RoboticArms> {};
struct FusionRoboticArm : FusionWeaponBase<weapons::logic::RoboticArms> {};
static const weapons::Families<Game::RoboticArm, NetworkRoboticArm, FusionRoboticArm> registered;
