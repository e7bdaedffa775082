// Turns a fighter's stick into movement, jumps and shields. The stick pulls the fist, and the figure follows it.
// All of that is the deciding device's. The buttons ask it, and it shows what comes of them.
#pragma once

#include "battle/fighter/steering/bearing.h"
#include "battle/fighter/steering/footing.h"
#include "battle/fighter/steering/stick_input.h"
#include "engine/network/networked.h"

namespace engine {
class Body;
class Sprite;
}  // namespace engine
class Fighter;

/// What buttons, legs and feet ask of a fighter's steering.
class IPlayerDirection {
public:
    virtual ~IPlayerDirection() = default;

    virtual float ShieldCDTime() const = 0;
    virtual float GetDirectionX() const = 0;
    virtual void SetColTime(int time) = 0;
    virtual int GetColTime() const = 0;
    virtual void TakeJump() = 0;
    virtual void TakeShiled() = 0;
};

class PlayerDirection : public engine::Networked, public IPlayerDirection {
public:
    static constexpr int groundSteps = 100;   // `ColTime` while a foot is on the ground
    static constexpr int oneJumpSteps = 40;   // enough of it for one jump at once
    static constexpr float leastWalk = 0.4f;  // of `GetDirectionX`: from here on the legs stride

    float speed = 20;  // lend it, never write it
    float jumpImpulse = 175;
    int jumpOrShieldTime = 30;      // steps for which the stick must be held ...
    float jumpDistance = 0.7f;      // ... above this for a jump ...
    float shieldDistance = -0.97f;  // ... or below this for the shield
    bool holdsAddUp = false;        // a stick that is let go in between does not start the count anew
    float _shieldCDTime = 7;
    engine::Ref<engine::Body> rb;                  // is pulled
    engine::Ref<engine::Body> RelativeCorpsPoint;  // takes the jump
    engine::Ref<engine::Sprite> AbilityBarre;      // fills while the stick is held up or down

    StickInput input;
    StickSide side = StickSide::Left;
    bool AI = false;
    float PauseCherche = 1;  // the share of the pull; a computer player that rests has none

    engine::Vec2 direction;  // of this step: of length 1 or 0, without its upward part long after leaving the ground
    float stunBras = 0;      // above 1 the arm is numb from a clash and pulls nothing
    int ColTime = 0;
    int AbilityControl = 0;  // steps for which the stick has been held
    bool isDizzy = false;

    bool ControllerByLeft() const { return side == StickSide::Left; }
    /// What a weapon reads.
    engine::Vec2 stick() const;
    /// Whether face and weapon turn to the stick's side. A computer player steers a leap by pulling to and fro many
    /// times a second; he turns only once he has pointed there for a moment.
    bool turnsAlong() const { return !AI || sameSideSteps_ >= stepsBeforeTurning; }
    /// Long after leaving the ground, and the stick points at that wall: it pulls no hand, so that he slides down.
    bool hangsOnWall() const;

    // For the buttons and their countdowns.
    bool mayJump() const;
    bool mayShield() const;
    /// Seconds until the shield can be raised again.
    float shieldWait() const { return _shieldTempTime; }
    float ShieldCDTime() const override { return _shieldCDTime; }
    /// Straight up. Nothing unless `mayJump`; the pause between two presses is the button's own.
    void TakeJump() override;
    /// Nothing unless `mayShield`.
    void TakeShiled() override;

    /// 0 while nothing pulls, so that nobody walks on the spot.
    float GetDirectionX() const override;
    void SetColTime(int time) override { ColTime = time; }
    int GetColTime() const override { return ColTime; }

    battle::Bearing bearing() const;
    /// For the copy, which takes no steps of its own.
    void follow(battle::Bearing);

    void OnReset();

    void created() override;
    void disabled() override;
    void step() override;

private:
    static constexpr int stepsBeforeTurning = 8;

    bool canAct() const;
    void flick(engine::Vec2 way);
    void brake();
    void jump(engine::Vec2 way);
    void ClearAbilityBarre();
    void setHold(battle::Hold);

    // Asked
    void jumpPressed(engine::Sender);
    void shieldPressed(engine::Sender);
    // Shown
    void showJump();
    void TakeShiledLogic();

    engine::Ref<Fighter> fighter_;
    battle::Footing footing_;
    float _shieldTempTime = 0;
    int timeShield = 0;  // steps for which a new shield still brakes the body
    battle::Hold hold_;  // as the bar shows it
    float toldWalk_ = 0;
    bool pointsLeft_ = false;
    int sameSideSteps_ = 0;
    float run_ = 0;  // his speed when the stick last led him, less what the feet have braked since
};
BOOST_DESCRIBE_STRUCT(PlayerDirection, (),
                      (speed, jumpImpulse, jumpOrShieldTime, jumpDistance, shieldDistance, holdsAddUp, _shieldCDTime,
                       rb, RelativeCorpsPoint, AbilityBarre))
