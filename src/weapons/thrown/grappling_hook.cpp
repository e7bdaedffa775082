// Grappling hook: shot on a rope, it drags a fighter near and tears at him, or pulls its wielder to a wall.
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"
#include "battle/weapon/tools/tug.h"

using namespace engine;

namespace weapons::logic {

class GrapplingHook : public Logic {
public:
    struct Rules {
        bool freesNearFighter = false;  // else he is held for the whole time
        bool numbsHisArm = false;
    } rules;

    Ref<Bullet> _grappinArrow;  // its life and its life when stuck are the times of flight and hold
    Ref<Object> objArrowSprite, filDuGrappin, _transShootPoint, _bloodEffect, anchorEffect;
    float _damage = 0.02f;
    float speed = 6;  // of the pull, times the logarithm of the rope's length
    float shotSpeed = 25;

private:
    static constexpr float damageInterval = 11 * stepSeconds;
    static constexpr float nearEnough = 3;
    static constexpr float numbness = 10;

    /// Its pace goes on from one hold to the next, or many short ones would never hurt.
    void begin() override { nextTear_.start(damageInterval); }

    void useSkill() override {
        runSkill();
        // From the fist: the launcher's mouth may well be inside a wall.
        shoot(*_grappinArrow, body().position(), aim() * shotSpeed);
    }

    void skillBegan() override { skillLoan.shown(*objArrowSprite, false).shown(*filDuGrappin, true); }

    void touched(const Contact& contact) override {
        if (contact.own->object != _grappinArrow->object || contact.other->trigger) return;
        if (tags::isGroundOrWall(contact.object->tag)) playAt(*anchorEffect, _grappinArrow->position());
    }

    void stepThrown() override {
        if (!running()) return;
        Fighter* const victim = hooked();
        const bool arrived = _grappinArrow->isStuck() && rope().length() < nearEnough;
        if (!inHand() || (arrived && (!victim || rules.freesNearFighter))) return endSkill();
        if (!victim) pointAlong(_grappinArrow->position() - wielder().tranBodyUpper->position());
        else if (nextTear_.every(damageInterval)) hurt(*victim, _damage, {.shieldSpares = false});
    }

    void bulletEnded(Bullet&, Vec2) override { endSkill(); }

    void everyStep() override {
        Fighter* const victim = hooked();
        _bloodEffect->setActive(victim);
        if (!_grappinArrow->isStuck()) return;
        if (victim) tug(*victim, -rope(), speed);
        else tug(wielder(), rope(), speed);
        if (victim && rules.numbsHisArm) victim->playerDirection->stunBras = numbness;
    }

    Vec2 rope() const { return _grappinArrow->position() - _transShootPoint->position(); }
    Fighter* hooked() const {
        const Body* const host = _grappinArrow->stuckIn();
        return host ? Fighter::withPart(*host->object) : nullptr;
    }

    Countdown nextTear_;

    BOOST_DESCRIBE_CLASS(GrapplingHook, (Logic),
                         (_grappinArrow, objArrowSprite, filDuGrappin, _transShootPoint, _bloodEffect, anchorEffect,
                          _damage, speed, shotSpeed),
                         (), ())
};

}  // namespace weapons::logic

struct grappin : Game::NewWeaponBase<weapons::logic::GrapplingHook> {};
struct NetworkGrappin : NetworkWeaponBase<weapons::logic::GrapplingHook> {};
struct FusionGrappin : FusionWeaponBase<weapons::logic::GrapplingHook> {
    FusionGrappin() { rules = {.freesNearFighter = true, .numbsHisArm = true}; }
};
static const weapons::Families<grappin, NetworkGrappin, FusionGrappin> registered;
