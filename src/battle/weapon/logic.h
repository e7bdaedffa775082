// The base of every weapon: its life in a fighter's hand, the skill's cycle, and the rule that lets one logic serve
// one device or two. Decisions fall on one copy of the weapon; what is shown runs on every copy. See docs/weapons.md.
#pragma once

#include <deque>
#include <optional>

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/hit_rule.h"
#include "battle/weapon/tools/aftermath.h"
#include "battle/weapon/tools/countdown.h"
#include "battle/weapon/tools/follower.h"
#include "battle/weapon/tools/pool.h"
#include "battle/weapon/tools/stick_gesture.h"
#include "battle/weapon/tools/throw.h"
#include "battle/weapon/weapon_object.h"

namespace engine {
class Sprite;
class Visual;
}  // namespace engine
class CollisionWeapon;

namespace weapons {

using engine::Ref;
using engine::Vec2;

enum class Phase { Cooling, Ready, Running };
BOOST_DESCRIBE_ENUM(Phase, Cooling, Ready, Running)

enum class Aiming { Never, InSkill, Always };
BOOST_DESCRIBE_ENUM(Aiming, Never, InSkill, Always)

class Logic : public WeaponObject {
public:
    Ref<engine::Object> held;  // all that vanishes in a disarm; what lies beside it goes on
    Ref<engine::Body> _rigidbody;
    Ref<CollisionWeapon> _collision;
    Ref<engine::Hinge> _joint;                                    // its grip; none if nothing holds it
    std::vector<Ref<engine::Object>> _readyEffect, _skillEffect;  // shown while the skill is ready, and while it runs
    std::vector<Ref<engine::Object>> mirrored;                    // turned over when the stick points left
    std::vector<Ref<engine::Visual>> tinted;                      // in the player's colour
    std::string skillSound;                                       // when the skill is used
    float gameStartCDTime = 2;
    std::optional<float> resetCDTime;  // in later rounds, where that differs
    bool buttonNeedsPush = true;       // the skill button fires only after the stick has been moved
    float leastPush = 0;              // a shorter push of the stick, which is 0.25 long at most, does not use the skill
    std::optional<float> skillRange;  // from how far away a good computer player uses the skill
    float standOff = 0;               // a computer player keeps this far away while its skill is not cooling ...
    bool shootsWithoutSkill = false;  // ... or all the time
    Ref<engine::Object> steered;      // what the stick leads in the skill: a computer player aims from there

    std::vector<float> kindOdds;                 // a skill of several kinds draws one each time it becomes ready
    std::vector<Ref<engine::Object>> kindSigns;  // one for each kind, shown while that one is ready
    bool keepsKind = false;                      // one that was not used is still in hand in the next round
    Aiming pointsAlongStick = Aiming::Never;     // weapon and left arm
    float secondSpeed = 0;                       // times the stick's vector: it drives ...
    Ref<engine::Body> secondPiece;               // ... this, or else the right hand

    void OnInit(Fighter& wielder) final;
    void ResetWeapon() final;
    void GameEndResetWeapon() override;
    void DestroyWeapon() final;
    void SetControllerType() final { showButton(); }
    void TakeSkill() final;
    /// As a push of the stick would: the next press fires the skill.
    void ArmSkill() { gesture_.arm(); }
    void SetWeaponColor(engine::Colour, int colorIndex) override;

    Phase phase() const { return phase_; }
    bool running() const { return phase_ == Phase::Running; }
    /// The running skill waits for the stick's next release or the button.
    bool takesUse() const { return takesUse_; }
    /// An index into `kindOdds`, from one draw to the next.
    int kind() const { return kind_; }
    Fighter& wielder() const { return *wielder_; }
    /// In the order of the template, which is the same on every device.
    const std::vector<Ref<Bullet>>& bullets() const { return bullets_; }

    void enabled() final;
    void disabled() final;
    void step() final;

protected:
    // ---- Decisions: a weapon's functions that run on the deciding copy only
    /// The skill is ready and has been asked for. Call `runSkill` or `coolDown`.
    virtual void useSkill() {}
    /// It has been asked for while it runs, after `allowUse`.
    virtual void useAgain() {}
    /// The skill's time is over. Unless this ends it or gives it more time, it runs on.
    virtual void skillRanOut() { endSkill(); }
    /// While this is false the skill is not ready, whatever its clock says.
    virtual bool mayBeReady() const { return true; }
    /// Its kind is drawn, and it is about to be shown as ready.
    virtual void becameReady() {}
    /// Ends a timed skill, without `skillRanOut`. Online a round ends without it.
    virtual void roundEnded();
    /// Each step, except during a disarm.
    virtual void stepHeld() {}
    /// Each step: for what has left the hand.
    virtual void stepThrown() {}
    /// One of its colliders or triggers has met something. Passing through the triggers of others is no touch.
    virtual void touched(const engine::Contact&) {}
    /// By time, touch or the arena's edge; not by a reset or by being fired anew.
    virtual void bulletEnded(Bullet&, Vec2 /*at*/) {}
    /// A thrown piece is held again. With the last one the skill ends.
    virtual void cameHome(Throw&);

    // ---- What runs on every copy
    /// At the start of each round. All loans are returned, and the objects are shown and hidden as in the template.
    virtual void begin() {}
    virtual void phaseBegan(Phase) {}
    /// The same for the running phase alone: lend here what the skill changes.
    virtual void skillBegan() {}
    virtual void everyStep() {}
    /// Asked twice a second while a computer player could use the skill again. Unless overridden: the enemy is in
    /// range.
    virtual bool computerUsesAgain() const;

    // ---- For decisions
    /// Runs a function here, at once, and on the other device. All that it needs must be in its arguments.
    template <auto function, class... Arguments>
    void show(Arguments... arguments);
    /// At most 0.25 long; zero while no round is running.
    Vec2 stick() const;
    /// That way for what drives a limb or what it holds: as with his first hand, it lifts him only for a while.
    Vec2 pull(Vec2 way) const;
    /// The way in which the stick last pointed, and the same as far as it was pushed.
    Vec2 aim() const { return lastStick().unit(); }
    Vec2 lastStick() const;

    /// The cooldown follows the skill. One that is `endless` runs until `endSkill` or `coolDown`.
    void runSkill(float seconds = endless, float cooldown = 0);
    /// The cooldown counts from now, and the button shows it while the skill runs.
    void runSkillInCooldown(float seconds, float cooldown);
    /// Goes on to the cooldown that `runSkill` was given. Nothing unless the skill runs.
    void endSkill();
    /// Another time for the running skill, from now.
    void endSkillIn(float seconds);
    void coolDown(float seconds);
    /// Until the running skill ends, uses go to `useAgain`.
    void allowUse(bool allowed = true);

    /// Without an angle it is turned along its flight. Of a pool it takes the `next`.
    Bullet& shoot(Bullet&, Vec2 from, Vec2 velocity, std::optional<float> angle = {});
    Bullet& shoot(const Pool& pool, Vec2 from, Vec2 velocity, std::optional<float> angle = {}) {
        return shoot(pool.next(), from, velocity, angle);
    }
    /// Starts one of the weapon's own objects anew at that place: an effect, with its `SoundSource`.
    void playAt(engine::Object& effect, Vec2 at, float angle = 0);
    /// For one step, turns weapon and left arm towards that way.
    void pointAlong(Vec2 way);

    // ---- For anyone
    engine::Body& body() const { return *_rigidbody; }
    /// The nearest one alive; none if there is none.
    Fighter* enemy() const;
    bool left() const { return left_; }
    /// Not disarmed. It may be thrown or put away all the same.
    bool inHand() const { return disarm_.empty(); }
    /// Of the present phase, in seconds; none is left of one without an end.
    float timeLeft() const { return clock_.left(); }
    float timeSpent() const;
    /// Damage without a blow. It counts once, on the device that keeps that fighter's health.
    void hurt(Fighter&, float damage, const HitRule& = {});
    /// The same, seen and heard at that part of a body.
    void strike(engine::Object& part, float damage, const HitRule& = {});
    void afflict(Fighter&, AbnormalType, float seconds, Lasts = Lasts::ItsTime);
    void cure(Fighter&, AbnormalType);
    /// A further loan that sleeps during a disarm and is returned with the round: `Loan& stiff_ = loan();`
    Loan& loan() { return loans_.emplace_back(); }

    // ---- For what is shown
    /// A new loan that is returned after so long, or with the round. It does not sleep in a disarm.
    Loan& loanFor(float seconds) { return aftermath_.loanFor(seconds); }
    void sound(std::string_view clip) const;
    void sound(std::string_view clip, Vec2 at) const;
    /// Puts what has turned freely in the hand back as it is held. Its grips' limits would wrench the arm round.
    void regrip() const;

private:
    friend class Feeler;

    /// Says for as long as it lives whether decisions may be taken.
    class Turn {
    public:
        Turn(Logic& weapon, bool deciding) : flag_(weapon.deciding_), before_(std::exchange(flag_, deciding)) {}
        ~Turn() { flag_ = before_; }

    private:
        bool& flag_;
        bool before_;
    };

    void takeParts();
    void takeHold();
    void onStatus(AbnormalType, bool begins);
    void setDisarmed(bool);
    void decideHeld();
    void decideBullets();
    void followStick();
    void readStick();
    void trySkill();
    void advancePhase();
    void becomeReady();
    int drawKind() const;
    void adviseComputer();
    void pressForComputer();
    void feel(const engine::Contact&);
    void requireDecision() const;
    void showButton();

    void press(engine::Sender);

    // Shown
    void enterPhase(Phase, float seconds, float cooldownFromNow = endless);
    void setClock(float seconds) { clock_.startUnlessEndless(seconds); }
    void setTakesUse(bool);
    void setKind(int);
    void announceSkill();
    void face(bool toLeft);
    void harm(Fighter*, float damage, bool shieldSpares);
    void takeStrike(engine::Object* part, float damage, const HitRule&);
    void giveStatus(Fighter*, AbnormalType, float seconds, Lasts);
    void endStatus(Fighter*, AbnormalType);
    void startEffect(engine::Object*, Vec2 at, float angle);
    void fireBullet(Bullet* bullet, Vec2 from, Vec2 velocity, float angle) { bullet->OnFire(from, velocity, angle); }
    void stickBullet(Bullet* bullet, Bullet::Hold hold) { bullet->stick(hold); }
    void endBullet(Bullet* bullet, Vec2 at) { bullet->end(at); }

    Ref<Fighter> wielder_;
    std::vector<Ref<Bullet>> bullets_;
    std::vector<Ref<Throw>> throws_;
    std::vector<std::pair<Ref<engine::Object>, bool>> shownAtFirst_;
    std::deque<Loan> loans_;
    Loan& advice_ = loan();
    Loan disarm_;
    Aftermath aftermath_;
    StickGesture gesture_;
    Phase phase_ = Phase::Cooling;
    Countdown clock_;
    Countdown earlyCooldown_;  // that runs beside the skill
    float cooldown_ = 0;       // that follows it
    int stepsInPhase_ = 0;
    int stepsAloft_ = 0;
    int kind_ = 0;
    std::optional<int> drawnKind_;  // until it is used
    bool takesUse_ = false;
    bool left_ = false;
    bool pressed_ = false;
    bool deciding_ = false;
    bool wasReset_ = false;
    bool wasTouchable_ = true;

protected:
    Loan& roundLoan = loan();
    Loan& skillLoan = loan();  // returned when the skill stops running

    BOOST_DESCRIBE_CLASS(Logic, (),
                         (held, _rigidbody, _collision, _joint, _readyEffect, _skillEffect, mirrored, tinted,
                          skillSound, gameStartCDTime, resetCDTime, buttonNeedsPush, leastPush, skillRange, standOff,
                          shootsWithoutSkill, steered, kindOdds, kindSigns, keepsKind, pointsAlongStick, secondSpeed,
                          secondPiece),
                         (), ())
};

template <auto function, class... Arguments>
void Logic::show(Arguments... arguments) {
    requireDecision();
    const Turn showing(*this, false);
    Networked::show<function>(arguments...);
}

}  // namespace weapons
