// The skill's cycle: first cooldown, ready, running, cooldown, ready again.
#include "battle/controls/two_hand_controller.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

namespace weapons {
namespace {

constexpr float endless = -1;
constexpr std::string_view readySound = "skill_ready";

}  // namespace

Vec2 Logic::stick() const {
    requireDecision();
    return Fighters::roundRuns() && !wielder_->held() ? wielder_->stick() : Vec2{};
}

Vec2 Logic::lastStick() const {
    requireDecision();
    return gesture_.last().isZero() ? Vec2{left_ ? -1.0f : 1.0f, 0} * StickInput::fullLength : gesture_.last();
}

void Logic::TakeSkill() { ask<&Logic::press>(); }

void Logic::press(engine::Sender sender) { pressed_ |= sender.speaksFor(wielder_->playerIndex); }

void Logic::readStick() {
    const Vec2 pushed = stick();
    if (pushed.x != 0 && (pushed.x < 0) != left_) show<&Logic::face>(pushed.x < 0);
    gesture_.follow(pushed);

    const StickInput& input = wielder_->playerDirection->input;
    const bool letGo = !input.twoHand && !input.touching && pushed.isZero();
    if (!letGo && !pressed_) return;
    // The push is spent also when the skill is not ready: nothing goes off later, unasked.
    const bool armed = gesture_.take();
    if (armed || (pressed_ && !buttonNeedsPush)) trySkill();
}

void Logic::trySkill() {
    if (phase_ != Phase::Ready || !Fighters::roundRuns()) return;
    if (!skillSound.empty()) show<&Logic::announceSkill>();
    useSkill();
}

void Logic::runSkill(float seconds, float cooldown) {
    cooldown_ = cooldown;
    show<&Logic::enterPhase>(Phase::Running, seconds);
}

void Logic::runSkill() { show<&Logic::enterPhase>(Phase::Running, endless); }

void Logic::coolDown(float seconds) { show<&Logic::enterPhase>(Phase::Cooling, seconds); }

void Logic::advancePhase() {
    if (!clock_.over()) return;
    if (phase_ == Phase::Running) coolDown(cooldown_);
    else show<&Logic::enterPhase>(Phase::Ready, endless);
}

void Logic::GameEndResetWeapon() {
    if (phase_ == Phase::Running && clock_.running()) clock_.start(0);
}

void Logic::enterPhase(Phase phase, float seconds) {
    phase_ = phase;
    if (seconds < 0) clock_.stop();
    else clock_.start(seconds);

    if (phase != Phase::Running) skillLoan.release();
    for (engine::Object* const effect : _readyEffect) effect->setActive(phase == Phase::Ready);
    for (engine::Object* const effect : _skillEffect) effect->setActive(phase == Phase::Running);
    if (phase == Phase::Ready && !wielder_->playerDirection->AI && Fighters::roundRuns()) sound(readySound);
    showButton();
    adviseComputer();
    phaseBegan(phase);
}

void Logic::announceSkill() { sound(skillSound); }

void Logic::showButton() {
    TwoHandController& buttons = TwoHandController::GetInstance();
    if (buttons.weapon != this) return;
    buttons.SetSkillActiveState(phase_ != Phase::Running);
    buttons.SetSkillCDTimer(phase_ == Phase::Cooling ? clock_.left() : 0);
}

}  // namespace weapons
