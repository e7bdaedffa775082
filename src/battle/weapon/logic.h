// The base of every weapon: its life in a fighter's hand, the skill's cycle, and the rule that lets one logic serve
// one device or two. Decisions fall on one copy of the weapon; what is shown runs on every copy. See docs/weapons.md.
#pragma once

#include <deque>
#include <optional>

#include "battle/fighter/fighter.h"
#include "battle/fighter/harm/hit_rule.h"
#include "battle/weapon/tools/countdown.h"
#include "battle/weapon/tools/follower.h"
#include "battle/weapon/tools/pool.h"
#include "battle/weapon/tools/stick_gesture.h"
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

class Logic : public WeaponObject {
public:
    Ref<engine::Object> held;  // all that vanishes in a disarm; what lies beside it goes on
    Ref<engine::Body> _rigidbody;
    Ref<CollisionWeapon> _collision;
    Ref<engine::Hinge> _joint;     // to the left hand
    Ref<engine::Hinge> rightGrip;  // of a second piece, or a second one on the same shaft
    std::vector<Ref<engine::Object>> _readyEffect, _skillEffect;  // shown while the skill is ready, and while it runs
    std::vector<Ref<engine::Object>> mirrored;                    // turned over when the stick points left
    std::vector<Ref<engine::Visual>> tinted;                      // in the player's colour
    std::string skillSound;                                       // when the skill is used
    float gameStartCDTime = 2;
    std::optional<float> resetCDTime;  // in later rounds, where that differs
    bool buttonNeedsPush = true;       // the skill button fires only after the stick has been moved
    std::optional<float> skillRange;   // from how far away a good computer player uses the skill
    float standOff = 0;                // a computer player keeps this far away while its skill is not cooling ...
    bool shootsWithoutSkill = false;   // ... or all the time

    void OnInit(Fighter& wielder) final;
    void ResetWeapon() final;
    void GameEndResetWeapon() override;
    void DestroyWeapon() final;
    void SetControllerType() final { showButton(); }
    void TakeSkill() final;
    void ArmSkill() final { gesture_.arm(); }
    void SetWeaponColor(engine::Colour, int colorIndex) override;

    Phase phase() const { return phase_; }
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
    /// Each step, except during a disarm.
    virtual void stepHeld() {}
    /// Each step: for what has left the hand.
    virtual void stepThrown() {}
    /// One of its colliders or triggers has met something. Passing through the triggers of others is no touch.
    virtual void touched(const engine::Contact&) {}

    // ---- What runs on every copy
    /// At the start of each round. All loans are returned, and the objects are shown and hidden as in the template.
    virtual void begin() {}
    virtual void phaseBegan(Phase) {}
    virtual void everyStep() {}

    // ---- For decisions
    /// Runs a function here, at once, and on the other device. All that it needs must be in its arguments.
    template <auto function, class... Arguments>
    void show(Arguments... arguments);
    /// At most 0.25 long; zero while no round is running.
    Vec2 stick() const;
    /// The way in which the stick last pointed, and the same as far as it was pushed.
    Vec2 aim() const { return lastStick().unit(); }
    Vec2 lastStick() const;
    void runSkill(float seconds, float cooldown);
    /// Until `coolDown` is called.
    void runSkill();
    void coolDown(float seconds);

    // ---- For anyone
    engine::Body& body() const { return *_rigidbody; }
    /// The nearest one alive; none if there is none.
    Fighter* enemy() const;
    bool left() const { return left_; }
    bool inHand() const;
    /// Damage without a blow. It counts once, on the device that keeps that fighter's health.
    void hurt(Fighter&, float damage, const HitRule& = {});
    void sound(std::string_view clip) const;
    void sound(std::string_view clip, Vec2 at) const;
    /// Throws the weapon itself: until the skill ends it is off its grip and on the bullet layer.
    void leaveHand(Vec2 impulse);

    /// A further loan that sleeps during a disarm and is returned with the round: `Loan& stiff_ = loan();`
    Loan& loan() { return loans_.emplace_back(); }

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
    void readStick();
    void trySkill();
    void advancePhase();
    void adviseComputer();
    void feel(const engine::Contact&);
    void requireDecision() const;
    void showButton();

    void press(engine::Sender);

    // Shown
    void enterPhase(Phase, float seconds);
    void announceSkill();
    void face(bool toLeft);
    void harm(Fighter*, float damage, bool noHurtSpares, bool shieldSpares);
    void endBullet(Bullet*, Vec2 at);

    Ref<Fighter> wielder_;
    std::vector<Ref<Bullet>> bullets_;
    std::vector<std::pair<Ref<engine::Object>, bool>> shownAtFirst_;
    std::deque<Loan> loans_;
    Loan& advice_ = loan();
    StickGesture gesture_;
    Phase phase_ = Phase::Cooling;
    Countdown clock_;
    float cooldown_ = 0;  // that follows the running skill
    bool left_ = false;
    bool pressed_ = false;
    bool deciding_ = false;
    bool wasReset_ = false;

protected:
    Loan& roundLoan = loan();
    Loan& skillLoan = loan();  // returned when the skill stops running

    BOOST_DESCRIBE_CLASS(Logic, (),
                         (held, _rigidbody, _collision, _joint, rightGrip, _readyEffect, _skillEffect, mirrored, tinted,
                          skillSound, gameStartCDTime, resetCDTime, buttonNeedsPush, skillRange, standOff,
                          shootsWithoutSkill),
                         (), ())
};

template <auto function, class... Arguments>
void Logic::show(Arguments... arguments) {
    requireDecision();
    const Turn showing(*this, false);
    Networked::show<function>(arguments...);
}

}  // namespace weapons
