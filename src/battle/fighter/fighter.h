// A fighter as weapons, traps and rounds see it, in any family: on one device, on the LAN or online.
// On two devices, the one that `decides()` a fighter moves it and counts what is done to it; the other is shown that.
// It sits on the root of the template "Fighter/Skeleton". The root stands still during a round; the parts move.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "battle/fighter/loan.h"
#include "battle/fighter/status/abnormal_type.h"
#include "engine/core/colour.h"
#include "engine/core/event.h"
#include "engine/network/networked.h"
#include "engine/physics/layers.h"

namespace engine {
class Collider;
}
namespace battle {
struct Clash;
}
class AbnormalState;
class barre;
class FighterLook;
class PlayerDirection;
struct Blow;
struct Suit;

/// The left hand holds the weapon. The end part sits in its fist, touches nothing and is what the stick pulls.
enum class BodyPart {
    Head,
    Torso,
    Trunk,
    ArmLeft,
    ArmRight,
    HandLeft,
    HandRight,
    ThighLeft,
    ThighRight,
    FootLeft,
    FootRight,
    End
};
BOOST_DESCRIBE_ENUM(BodyPart, Head, Torso, Trunk, ArmLeft, ArmRight, HandLeft, HandRight, ThighLeft, ThighRight,
                    FootLeft, FootRight, End)
inline constexpr int bodyPartCount = 12;

/// Marks a body below a fighter that is no part of the figure, such as a bullet: portals and palsy leave it alone.
class teleportable : public engine::Behaviour {};
BOOST_DESCRIBE_STRUCT(teleportable, (), ())

class Fighter : public engine::Networked {
public:
    engine::Ref<engine::Object> tranHead, tranBodyUpper, tranHandLeft, tranHandRight, tranLeftCuisse, tranRightCuisse,
        tranLeftPied, tranRightPied, transLeftBras, transRightBras, transBout;
    engine::Ref<engine::Body> corpsDeAutreStick, headRigibody;
    engine::Ref<::barre> barre;
    engine::Ref<PlayerDirection> playerDirection;
    engine::Ref<AbnormalState> abnormalState;
    engine::Ref<FighterLook> look;
    engine::Ref<engine::Object> objShield;                              // active exactly while the fighter shields
    engine::Ref<engine::Object> weaponEff, bombEff, clashEff, dustEff;  // for `showEffect`
    /// Holds these and the health bar. It moves out beside the fighter, so that they are drawn over all fighters.
    engine::Ref<engine::Object> overlay;

    int playerIndex = 0;  // from 0
    int team = 0;         // 0 to 3; in a duel the index. Team mates share their layers and never touch

    engine::Event<AbnormalType, bool> onStatus;  // a status has begun or ended; weapons listen for `Disarm`

    /// The fighter that this belongs to, be it a part, the weapon or one of its bullets.
    static Fighter* above(const engine::Object& object);
    /// The fighter whose body part this is; none for weapons, bullets and scenery.
    static Fighter* withPart(const engine::Object& object);

    // ---- the figure
    engine::Body& part(BodyPart which) const { return *bodies_[int(which)]; }
    /// What holds that part to the next one towards the trunk. The trunk has none.
    engine::Hinge& hinge(BodyPart which) const;
    const std::array<engine::Ref<engine::Body>, bodyPartCount>& parts() const { return bodies_; }
    const std::vector<engine::Ref<engine::Collider>>& GetColliderList() const { return _bodyColliderList; }
    /// The parts and the weapon: every body below the root that is not static and not marked `teleportable`.
    std::vector<engine::Body*> figure() const;
    engine::Vec2 position() const;  // of the hips
    engine::Vec2 velocity() const;  // of all parts together
    /// Teleports the figure, as it stands, so that its hips are there.
    void teleport(engine::Vec2 hips);

    // ---- layers. Templates are built on the first team's
    int bodyLayer() const { return engine::layers::body[team]; }
    int weaponLayer() const { return engine::layers::weapon[team]; }
    int bulletLayer() const { return engine::layers::bullet[team]; }
    engine::LayerMask enemyMask() const { return engine::layers::ofEnemies(team); }
    /// Puts that object and all below it on this fighter's layers. Each keeps its role; other layers stay.
    void giveLayers(engine::Object& top) const;

    // ---- how it fares
    float health() const;
    bool alive() const { return alive_; }
    bool shieldUp() const;
    bool limp() const;
    bool suffers(AbnormalType status) const;
    bool facesRight() const;
    bool isEnemyOf(const Fighter& other) const { return team != other.team; }
    /// The nearest one alive; none if there is none.
    Fighter* nearestEnemy() const { return enemyNearestTo(position()); }
    Fighter* enemyNearestTo(engine::Vec2 place) const;
    /// What a weapon reads: at most 0.25 long, of a player and of the computer alike.
    engine::Vec2 stick() const;

    // ---- what is done to it. Damage goes through harm/hit_rule.h, statuses through `abnormalState`
    /// Stiff for so long, unless it is already.
    void OnPalsy(float palsyTime);
    void OnPalsyed();
    /// The balance rests until this has worn off: 100 lasts half a second.
    void stun(float amount);
    /// Lends every part to that layer, for instance `engine::layers::invincible`.
    void lendLayer(Loan& loan, int layer) const;
    void lendFreeze(Loan& loan, int bits) const;
    /// Freezes both hands and both feet; `engine::Freeze::none` lets them go.
    void SetHeadAndFootConstraints(int constraints);
    /// Spark, flash and sound, and the event `Fighters::onBlow`: on both devices, as the deciding one saw it.
    virtual void showBlow(const Blow& blow);
    /// Star and sound of its weapon meeting another.
    virtual void showClash(const battle::Clash& clash);
    /// Its body or its weapon has met the ground at that speed. Each device hears what it sees.
    void soundGround(std::string_view clip, float speed, engine::Vec2 at) const;
    /// Starts one of the effects above anew at that place.
    static void showEffect(engine::Object& effect, engine::Vec2 at, float size = 1);

    // ---- the course of a round
    /// Layers and order of drawing. Before the fighter gets its weapon.
    void seat(int index, int teamNumber);
    void refresh(const Suit& suit, engine::Colour colour);
    /// As new, shown, standing on that point and held until `RigbodyReset`. Before its weapon is reset or made.
    virtual void OnResetGame(engine::Vec2 feet, bool facingRight);
    /// Holds the figure still and deaf to its stick.
    void hold();
    /// Ends `hold` and `SetHeadAndFootConstraints`.
    void RigbodyReset();
    bool held() const { return !hold_.empty(); }
    /// Back to the start's place and pose; health and statuses stay.
    void ResetPlayerPosition();
    /// By an empty bar or a kill zone: raises `Fighters::onDeath`, once, only while the round is running, and only on
    /// the deciding device.
    void die();
    /// The figure vanishes with all that hangs below it, and a skull rises. For whoever hears of the death.
    void deadAnimation();

    // ---- who plays it
    /// Its stick is on this device. That of the LAN's guest is, although the host decides his fighter.
    bool playedHere() const;

    void created() override;
    void disabled() override;
    void destroyed() override;

protected:
    virtual void soundBlow(const Blow& blow);

    // Shown
    void presentBlow(std::optional<Fighter*> by, engine::Vec2 at, float damage, float strength, float speed, bool head,
                     bool shielded, const std::string& sound);
    void presentClash(std::optional<Fighter*> with, engine::Vec2 at, float strength, const std::string& sound);

private:
    void takeStartPose();

    std::array<engine::Ref<engine::Body>, bodyPartCount> bodies_;
    std::array<engine::Pose, bodyPartCount> startPose_;  // in the root, facing right
    std::vector<engine::Ref<engine::Collider>> _bodyColliderList;
    Loan hold_;
    Loan handsAndFeet_;
    bool startsFacingRight_ = true;
    bool alive_ = true;
    double lastSpark_ = -1;
};
BOOST_DESCRIBE_STRUCT(Fighter, (),
                      (tranHead, tranBodyUpper, tranHandLeft, tranHandRight, tranLeftCuisse, tranRightCuisse,
                       tranLeftPied, tranRightPied, transLeftBras, transRightBras, transBout, corpsDeAutreStick,
                       headRigibody, barre, playerDirection, abnormalState, look, objShield, weaponEff, bombEff,
                       clashEff, dustEff, overlay, playerIndex, team))
