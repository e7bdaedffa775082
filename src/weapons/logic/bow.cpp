/*
 * The stick pulls the weapon and the arms, and while it is held, arrows leave at a fixed count of
 * steps. The skill is separate: it hangs a projectile at the enemy's head with its collider off,
 * and stepThrown() has the collider turned on once the warning is over.
 */
#include "weapons/logic/bow.h"

#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {

constexpr int stepsBeforeFirstArrow = 100;
constexpr int stepsBetweenArrows = 50;
constexpr int creakStep = 35;
constexpr float drawPause = 0.6f;
constexpr float impulseFactor = 1.23f;
constexpr float skillCooldown = 4;
constexpr float warningTime = 0.5f;
constexpr float pointingDown = -90;

}  // namespace

void Bow::begin() {
    roundLoan.limits(wielder().hinge(BodyPart::HandLeft), -1, 1);
    timeFirsAtt = 0;
    CoolDownShoot = 0;
    drawPause_.stop();
    warning_.stop();
}

void Bow::useSkill() {
    coolDown(skillCooldown);
    const Fighter* const target = enemy();
    if (!target) return;
    warning_.start(warningTime);
    show<&Bow::hang>(target->tranHead->position());
}

void Bow::stepHeld() {
    ++timeFirsAtt;
    ++CoolDownShoot;
    drawPause_.step();
    const Vec2 way = stick().unit();
    body().force(way * (maniment * stepSeconds));

    const bool drawing = !way.isZero() && !drawPause_.running();
    if (drawing) pullArms(way);
    // True just when picture and arms disagree, so a change is shown once and not at each step.
    if (drawing == string_.empty()) show<&Bow::draw>(drawing);

    if (way.isZero() || timeFirsAtt <= stepsBeforeFirstArrow) return;
    // This gives 15 steps of warning before an arrow. The first arrow gets none: its count passed
    // 35 while the line above still returned.
    if (rules.creaksBeforeShot && CoolDownShoot == creakStep) show<&Bow::creak>();
    if (CoolDownShoot >= stepsBetweenArrows) shoot();
}

void Bow::stepThrown() {
    if (warning_.step()) show<&Bow::sharpen>();
}

void Bow::pullArms(Vec2 way) {
    const Vec2 raised = way + Vec2{0, 0.4f};
    // For a stick to the right, the left arm gets (-100, 20), the right hand about (33, 13) and
    // the right arm (25, 10).
    wielder().part(BodyPart::ArmLeft).force((Vec2{0, 0.2f} - way) * 100);
    wielder().part(BodyPart::HandRight).force(raised * (100 / 3.0f));
    wielder().part(BodyPart::ArmRight).force(raised * 25);
}

void Bow::shoot() {
    // Reset before the pool is asked, so an empty pool costs a full 50 steps.
    CoolDownShoot = 0;
    Bullet* const arrow = SuperBullet->TryGetBulletByPool();
    if (!arrow) return;
    drawPause_.start(drawPause);
    const Vec2 along = body().object->right();
    show<&Bow::loose>(arrow, body().position() + along * arrowAhead, along * (Speed * impulseFactor));
}

void Bow::draw(bool drawn) {
    if (drawn) string_.set(*_sp, &Sprite::picture, drawnSprite);
    else string_.release();
}

void Bow::creak() { sound(PowerAbility); }

void Bow::loose(Bullet* arrow, Vec2 from, Vec2 impulse) {
    if (!rules.creaksBeforeShot) creak();
    sound(shotSound);
    arrow->OnFire(from, impulse / arrow->body().mass);
}

void Bow::hang(Vec2 at) {
    _objSkillCollider->setOn(false);
    _objSkill->OnFire(at, {}, pointingDown);
}

void Bow::sharpen() { _objSkillCollider->setOn(true); }

}  // namespace weapons::logic
