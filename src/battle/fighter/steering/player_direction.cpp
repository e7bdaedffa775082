#include "battle/fighter/steering/player_direction.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/look/fighter_look.h"
#include "data/duel/game_manager.h"
#include "engine/core.h"
#include "engine/physics/physics.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<PlayerDirection> registered;

constexpr int leastGroundTime = 31;  // so a jump may follow up to 1.4 s after leaving the ground
constexpr float numbnessDecay = 1.4f;
constexpr int shieldBrakeSteps = 10;
constexpr float grip = 35;  // metres a second, in each second
constexpr float jumpBarSteps = 41;
constexpr float shieldBarSteps = 61;
constexpr float barLength = 3;
constexpr float barThickness = 0.27f;

}  // namespace

void PlayerDirection::created() {
    fighter_ = Fighter::above(*object);
    footing_.take(*fighter_);
}

void PlayerDirection::disabled() {
    if (AbilityBarre) ClearAbilityBarre();
}

void PlayerDirection::OnReset() {
    input = {.stick = {}, .twoHand = input.twoHand};
    direction = {};
    PauseCherche = 1;
    stunBras = 0;
    ColTime = 0;
    _shieldTempTime = 0;
    timeShield = 0;
    toldWalk_ = 0;
    pointsLeft_ = false;
    sameSideSteps_ = 0;
    footing_.reset();
    run_ = 0;
    ClearAbilityBarre();
}

bool PlayerDirection::canAct() const {
    return live() && !isDizzy && !fighter_->held() && !GameManager::Instance().IsGameReadying;
}

Vec2 PlayerDirection::stick() const {
    // `direction` may be a step old, and a computer player lets go for one step only.
    return AI && input.touching ? direction * StickInput::fullLength : input.stick.limited(StickInput::fullLength);
}

bool PlayerDirection::mayJump() const {
    return canAct() && (ColTime >= leastGroundTime || (ColTime == 0 && footing_.isPropped()));
}

bool PlayerDirection::mayShield() const { return canAct() && _shieldTempTime <= 0; }

void PlayerDirection::TakeJump() {
    if (mayJump()) ask<&PlayerDirection::jumpPressed>();
}

void PlayerDirection::TakeShiled() {
    if (mayShield()) ask<&PlayerDirection::shieldPressed>();
}

void PlayerDirection::jumpPressed(Sender sender) {
    if (!sender.speaksFor(fighter_->playerIndex) || !mayJump()) return;
    ClearAbilityBarre();
    jump({0, 1});
}

void PlayerDirection::shieldPressed(Sender sender) {
    if (sender.speaksFor(fighter_->playerIndex) && mayShield()) show<&PlayerDirection::TakeShiledLogic>();
}

float PlayerDirection::GetDirectionX() const {
    if (!canAct()) return 0;
    return decides() ? direction.x * PauseCherche : toldWalk_;
}

battle::Bearing PlayerDirection::bearing() const {
    return {.facesRight = fighter_->facesRight(), .walks = std::abs(GetDirectionX()) > leastWalk, .hold = hold_};
}

void PlayerDirection::follow(battle::Bearing told) {
    if (!live()) return;
    fighter_->look->SetHeadRotate(told.facesRight);
    toldWalk_ = !told.walks ? 0 : told.facesRight ? 1 : -1;
    AbilityControl = told.hold.steps;
    setHold(told.hold);
}

void PlayerDirection::step() {
    const bool mayRise = ColTime > 0;
    if (mayRise) --ColTime;
    _shieldTempTime = std::max(0.0f, _shieldTempTime - stepSeconds);
    footing_.step();
    if (!decides()) return;

    stunBras = stunBras > 1 ? stunBras / numbnessDecay : 0;
    direction = input.stick.unit();
    const bool pointsLeft = direction.x == 0 ? pointsLeft_ : direction.x < 0;
    sameSideSteps_ = std::exchange(pointsLeft_, pointsLeft) == pointsLeft ? sameSideSteps_ + 1 : 0;
    if (direction.y > 0 && !mayRise) direction.y = 0;
    if (!canAct() || input.twoHand) ClearAbilityBarre();
    else flick(input.stick.unit());
    if (!canAct()) return;

    if (timeShield > 0 && --timeShield != 1) RelativeCorpsPoint->setVelocity({});
    if (stunBras <= 1 && !hangsOnWall()) rb->moveBy(direction * (PauseCherche * speed * stepSeconds));
    brake();
}

/// The pulled fist has no weight: with his arm over an edge, it would hold him on the wall below for as long as the
/// stick points there, out of everybody's reach.
bool PlayerDirection::hangsOnWall() const { return ColTime == 0 && footing_.hangsOnWall(direction.x); }

/// Feet hardly rub, or they could not swing: without this a runner would slide on for metres. It takes off no more than
/// the speed that the stick has led him to, so whatever else moves him is as strong as on one who stands.
void PlayerDirection::brake() {
    Vec2 slide = fighter_->velocity();
    // A computer player that rests still points there, and coasts: the easy ones need that swing.
    if (direction.x * std::copysign(1.0f, slide.x) > leastWalk) return void(run_ = slide.x);
    const bool preparesJump = hold_.up;
    if (run_ == 0 || preparesJump || fighter_->limp() || the<Physics>().gravity.isZero()) return;

    const std::optional<Vec2> floor = footing_.floor();
    if (!floor) return;
    slide = slide - *floor;
    const float left = slide.x * run_ > 0 ? std::min(std::abs(run_), std::abs(slide.x)) : 0;
    const float taken = std::copysign(std::min(left, grip * stepSeconds), run_);
    run_ = std::copysign(left, run_) - taken;
    for (Body* const part : fighter_->parts()) part->setVelocity(part->velocity() - Vec2{taken, 0});
}

void PlayerDirection::flick(Vec2 way) {
    const bool up = way.y > jumpDistance;
    const bool down = way.y < shieldDistance;
    if (!mayJump() || (!up && !down)) return holdsAddUp ? setHold({}) : ClearAbilityBarre();
    if (++AbilityControl < jumpOrShieldTime) return setHold({AbilityControl, up});

    ClearAbilityBarre();
    if (up) jump(way);
    else if (mayShield()) show<&PlayerDirection::TakeShiledLogic>();
}

void PlayerDirection::ClearAbilityBarre() {
    AbilityControl = 0;
    setHold({});
}

void PlayerDirection::setHold(battle::Hold hold) {
    if (std::exchange(hold_, hold) == hold) return;
    const float share = hold.steps / (hold.up ? jumpBarSteps : shieldBarSteps);
    AbilityBarre->object->setActive(share > 0);
    AbilityBarre->object->setScale({share * barLength, barThickness});
    AbilityBarre->colour = Colour{}.faded(std::min(1.0f, share * 2.5f));
}

void PlayerDirection::jump(Vec2 way) {
    RelativeCorpsPoint->impulse(way * jumpImpulse);
    show<&PlayerDirection::showJump>();
}

void PlayerDirection::showJump() {
    const Vec2 feet =
        (fighter_->tranLeftPied->pose().toWorld({0, -0.8f}) + fighter_->tranRightPied->pose().toWorld({0, -0.8f})) / 2;
    Fighter::showEffect(*fighter_->dustEff, feet);
    the<Sound>().play("jump", {.side = sideOnScreen(feet)});
    Fighters::Instance().onJump(fighter_);
}

void PlayerDirection::TakeShiledLogic() {
    fighter_->objShield->restart();
    timeShield = shieldBrakeSteps;
    _shieldTempTime = _shieldCDTime;
    the<Sound>().play("shield_up", {.side = sideOnScreen(fighter_->position())});
    Fighters::Instance().onShield(fighter_);
}
