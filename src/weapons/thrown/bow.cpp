/*
 * While the stick is pushed, stepHeld drives it all: it pushes the bow, pulls the arms, draws the
 * string and looses the arrows. Two step counters, both reset in begin, hold back the first arrow
 * and space the later ones, and a pause after each arrow lets the string go slack. The skill
 * stands apart from this and strikes from the enemy's head.
 */
#include "weapons/thrown/bow.h"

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
constexpr float pointingDown = -90;

}  // namespace

void Bow::begin() {
    roundLoan.limits(wielder().hinge(BodyPart::HandLeft), -1, 1);
    timeFirsAtt = 0;
    CoolDownShoot = 0;
    drawPause_.stop();
}

void Bow::useSkill() {
    coolDown(skillCooldown);
    // Without an enemy nothing is shot, though the cooldown has already begun.
    if (const Fighter* const target = enemy()) shoot(*_objSkill, target->tranHead->position(), {}, pointingDown);
}

void Bow::stepHeld() {
    ++timeFirsAtt;
    ++CoolDownShoot;
    drawPause_.step();
    const Vec2 way = stick().unit();
    body().force(way * (maniment * stepSeconds));

    const bool drawing = !way.isZero() && !drawPause_.running();
    if (drawing) pullArms(way);
    // `string_` is empty while the string is slack, so the two are equal just when the picture no
    // longer fits, and draw runs only on a change.
    if (drawing == string_.empty()) show<&Bow::draw>(drawing);

    if (way.isZero() || timeFirsAtt <= stepsBeforeFirstArrow) return;
    if (rules.creaksBeforeShot && CoolDownShoot == creakStep) show<&Bow::creak>();
    if (CoolDownShoot >= stepsBetweenArrows) loose();
}

void Bow::pullArms(Vec2 way) {
    const Vec2 raised = way + Vec2{0, 0.4f};
    wielder().part(BodyPart::ArmLeft).force((Vec2{0, 0.2f} - way) * 100);
    wielder().part(BodyPart::HandRight).force(raised * (100 / 3.0f));
    wielder().part(BodyPart::ArmRight).force(raised * 25);
}

void Bow::loose() {
    // Reset before the pool is asked, so that a try without a free arrow also waits 50 steps for
    // the next.
    CoolDownShoot = 0;
    Bullet* const arrow = SuperBullet->TryGetBulletByPool();
    if (!arrow) return;
    drawPause_.start(drawPause);
    const Vec2 along = body().object->right();
    if (!rules.creaksBeforeShot) show<&Bow::creak>();
    shoot(*arrow, body().position() + along * arrowAhead, along * (Speed * impulseFactor / arrow->body().mass));
}

void Bow::draw(bool drawn) {
    if (drawn) string_.set(*_sp, &Sprite::picture, drawnSprite);
    else string_.release();
}

void Bow::creak() { sound(PowerAbility); }

}  // namespace weapons::logic

struct Arc : Game::NewWeaponBase<weapons::logic::Bow> {
    Arc() { rules.creaksBeforeShot = true; }
};
struct NetworkArc : NetworkWeaponBase<weapons::logic::Bow> {};
struct FusionArc : FusionWeaponBase<weapons::logic::Bow> {};
static const weapons::Families<Arc, NetworkArc, FusionArc> registered;
