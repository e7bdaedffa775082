// Web hand: it spits balls of silk by itself. Its line is steered in flight; it binds a fighter, or pulls the wielder
// to the scenery.
#include "battle/weapon/kit.h"
#include "battle/weapon/tools/tug.h"

using namespace engine;

namespace weapons::logic {

class WebHand : public Logic {
public:
    float cdTime = 4;
    float attackTime = 1;
    float battleSpeed = 20;  // of a ball
    float shotSpeed = 20;    // of the line's end
    float maniment = 0.08f;  // the share by which that turns towards the stick in each step
    float speed = 6;         // of the pull, times the logarithm of the line's length
    float cowTime = 1;
    Ref<Pool> _spiderHandBullets;
    Ref<Bullet> skillSilk;  // its life and its life when stuck are the times of flight and pull
    Ref<Object> filDuGrappin, anchorEffect;
    Ref<Follower> _objCowweb;

private:
    static constexpr float waitForFirstBall = 2;  // on top of `attackTime`
    static constexpr float nearEnough = 2;

    void begin() override { nextBall_.start(waitForFirstBall + attackTime); }

    void useSkill() override {
        runSkill(endless, cdTime);
        shoot(*skillSilk, body().position(), aim() * shotSpeed);
    }

    void skillBegan() override { skillLoan.shown(*filDuGrappin, true); }

    void stepHeld() override {
        if (!running() && Fighters::roundRuns() && nextBall_.every(attackTime))
            shoot(*_spiderHandBullets, body().position(), body().object->right() * battleSpeed);
    }

    void stepThrown() override {
        if (!running()) return;
        const Vec2 line = skillSilk->position() - body().position();
        if (!inHand() || (skillSilk->isStuck() && line.length() < nearEnough)) endSkill();
        else if (skillSilk->isStuck()) tug(wielder(), line, speed);
        else skillSilk->steerTowards(stick(), maniment);
    }

    void touched(const Contact& contact) override {
        if (!running() || contact.own->object != skillSilk->object || contact.other->trigger) return;
        if (tags::isGroundOrWall(contact.object->tag)) return playAt(*anchorEffect, skillSilk->position());
        if (Fighter* const caught = Fighter::above(*contact.object)) {
            afflict(*caught, AbnormalType::Palsy, cowTime);
            show<&WebHand::Bondage>(caught);
        }
        endSkill();
    }

    void bulletEnded(Bullet& bullet, Vec2) override {
        if (&bullet == skillSilk) endSkill();
    }

    // Shown
    void Bondage(Fighter* caught) {
        loanFor(cowTime).shown(*_objCowweb->object, true);
        _objCowweb->SetTarget(*caught->tranHead);
    }

    Countdown nextBall_;

    BOOST_DESCRIBE_CLASS(WebHand, (Logic),
                         (cdTime, attackTime, battleSpeed, shotSpeed, maniment, speed, cowTime, _spiderHandBullets,
                          skillSilk, filDuGrappin, anchorEffect, _objCowweb),
                         (), ())
};

}  // namespace weapons::logic

struct SpiderHand : Game::NewWeaponBase<weapons::logic::WebHand> {};
struct NetworkSpiderHand : NetworkWeaponBase<weapons::logic::WebHand> {};
struct FusionSpiderHand : FusionWeaponBase<weapons::logic::WebHand> {};
static const weapons::Families<SpiderHand, NetworkSpiderHand, FusionSpiderHand> registered;
