/*
 * Gates the button presses: drive picks fighter and weapon, ReSet decides whether two-hand control
 * holds for them, and each Take method acts only if its may method, built on inUse, agrees. Jumps
 * are spaced in device steps, while the skill waits in seconds of device time. The shield's wait
 * is kept by the fighter's steering and only read here.
 */
#include "battle/controls/two_hand_controller.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/settings/mode_traits.h"
#include "battle/weapon/new_weapon_manager.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"

using engine::device;

namespace {

constexpr int stepsBetweenJumps = 45;

}  // namespace

bool TwoHandController::inTutorial() { return ModeTraits::current().isTutorial; }

TwoHandController& TwoHandController::GetInstance() { return engine::the<TwoHandController>(); }

void TwoHandController::drive(Fighter* person) {
    fighter = person;
    weapon = person ? Game::NewWeaponManager::instance().weaponOf(*person) : nullptr;
    // Comes last, since ReSet must tell the new fighter and weapon, not the old ones.
    ReSet();
}

void TwoHandController::ReSet() {
    nextJumpStep_ = 0;
    isTwoHand = fighter && (inTutorial() ||
                            UserDataManager::GetInstance().settingSaveData.controllerType == ControllerType::TwoHand);
    // Told when false too, or a fighter would stay in two-hand control after the setting changed.
    if (fighter) fighter->playerDirection->input.twoHand = isTwoHand;
    if (weapon) weapon->SetControllerType();
}

void TwoHandController::OnGameReset() {
    nextJumpStep_ = 0;
    skillActive_ = true;
    SetSkillCDTimer(0);
}

void TwoHandController::SetSkillCDTimer(float seconds) {
    skillSeconds_ = seconds;
    skillReadyAt_ = device().time() + seconds;
}

bool TwoHandController::inUse() const { return isTwoHand && fighter && fighter->alive() && Fighters::roundRuns(); }

bool TwoHandController::mayJump() const {
    return inUse() && device().steps() >= nextJumpStep_ && fighter->playerDirection->mayJump();
}

bool TwoHandController::mayShield() const { return inUse() && fighter->playerDirection->mayShield(); }

// An exact 0 can be asked for, because skillWait clamps a wait that is over to just that.
bool TwoHandController::maySkill() const { return inUse() && weapon && skillActive_ && skillWait().left == 0; }

TwoHandController::Countdown TwoHandController::shieldWait() const {
    if (!fighter) return {};
    return {std::max(0.f, fighter->playerDirection->shieldWait()), fighter->playerDirection->ShieldCDTime()};
}

TwoHandController::Countdown TwoHandController::skillWait() const {
    // With 3 seconds set at time 10, time 11 gives 2 left of 3, a share of two thirds.
    return {float(std::max(0.0, skillReadyAt_ - device().time())), skillSeconds_};
}

std::string TwoHandController::skillIcon() const {
    return weapon ? ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weapon->weaponId).SkillPath : "";
}

void TwoHandController::TakeJump() {
    if (!mayJump()) return;
    // A press at step 1000 shuts out others until step 1045.
    nextJumpStep_ = device().steps() + stepsBetweenJumps;
    fighter->playerDirection->TakeJump();
}

void TwoHandController::TakeShield() {
    if (mayShield()) fighter->playerDirection->TakeShiled();
}

void TwoHandController::TakeSkill() {
    // Starts no wait by itself: a new one begins only with SetSkillCDTimer.
    if (maySkill()) weapon->TakeSkill();
}
