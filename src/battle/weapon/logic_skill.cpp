// The skill's cycle: first cooldown, ready, running, cooldown, ready again.
#include <cassert>

#include "battle/controls/two_hand_controller.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

namespace weapons {
namespace {

constexpr std::string_view readySound = "skill_ready";

}  // namespace

Vec2 Logic::stick() const {
    requireDecision();
    if (!Fighters::roundRuns() || wielder_->held()) return {};
    // A computer player's stick is read as it pulls him, which is never upwards long after he has left the ground.
    return steered && running() ? wielder_->playerDirection->input.stick.limited(StickInput::fullLength)
                                : wielder_->stick();
}

// Upward pull counts only while ColTime is above 0. After that {3, 4} becomes {3, 0}, while {3,
// -4} stays as it is.
Vec2 Logic::pull(Vec2 way) const {
    const PlayerDirection& steering = *wielder_->playerDirection;
    if (steering.hangsOnWall()) return {};
    return {way.x, steering.ColTime > 0 ? way.y : std::min(way.y, 0.0f)};
}

// Before any push has been followed this falls back to the facing at full length, so callers get a
// direction and not zero.
Vec2 Logic::lastStick() const {
    requireDecision();
    return gesture_.last().isZero() ? Vec2{left_ ? -1.0f : 1.0f, 0} * StickInput::fullLength : gesture_.last();
}

void Logic::TakeSkill() { ask<&Logic::press>(); }

// Joined with |=, so that a sender who does not speak for the wielder cannot wipe out an earlier
// press.
void Logic::press(engine::Sender sender) { pressed_ |= sender.speaksFor(wielder_->playerIndex); }

void Logic::readStick() {
    const Vec2 pushed = stick();
    const bool turns = pushed.x != 0 && (pushed.x < 0) != left_ && wielder_->playerDirection->turnsAlong();
    if (turns) show<&Logic::face>(pushed.x < 0);
    gesture_.follow(pushed, leastPush);

    const StickInput& input = wielder_->playerDirection->input;
    // The stick fires on release: neither hand control may be in use, and the push must be back at
    // zero. The button does not wait for that.
    const bool letGo = !input.twoHand && !input.touching && pushed.isZero();
    if (!letGo && !pressed_) return;
    // The push is spent also when the skill is not ready: nothing goes off later, unasked.
    const bool armed = gesture_.take();
    // With buttonNeedsPush a press alone does nothing; the gesture must have been armed as well.
    if (armed || (pressed_ && !buttonNeedsPush)) trySkill();
}

void Logic::trySkill() {
    if (!Fighters::roundRuns()) return;
    // Must come before the check for Ready: takesUse_ holds only while the skill runs, and that
    // check would turn every second use away.
    if (takesUse_) return useAgain();
    if (phase_ != Phase::Ready) return;
    if (!skillSound.empty()) show<&Logic::announceSkill>();
    useSkill();
    if (TwoHandController& buttons = TwoHandController::GetInstance(); buttons.weapon == this) buttons.onSkill();
}

// The cooldown is only noted here and starts when the skill ends. In runSkillInCooldown it runs
// from the skill's start.
void Logic::runSkill(float seconds, float cooldown) {
    cooldown_ = cooldown;
    show<&Logic::enterPhase>(Phase::Running, seconds, endless);
}

void Logic::runSkillInCooldown(float seconds, float cooldown) {
    cooldown_ = 0;
    show<&Logic::enterPhase>(Phase::Running, seconds, cooldown);
}

void Logic::endSkill() {
    // One of the two is 0, depending on how the skill was started. A skill of 2 s with a cooldown
    // of 5 s leaves 5 s to wait after runSkill, but 3 s after runSkillInCooldown.
    if (running()) coolDown(std::max(cooldown_, earlyCooldown_.left()));
}

void Logic::endSkillIn(float seconds) {
    if (running()) show<&Logic::setClock>(seconds);
}

void Logic::coolDown(float seconds) {
    // Forgotten here, so that keepsKind preserves a kind only until the next cooldown.
    drawnKind_.reset();
    show<&Logic::enterPhase>(Phase::Cooling, seconds, endless);
}

void Logic::allowUse(bool allowed) { show<&Logic::setTakesUse>(allowed); }

float Logic::timeSpent() const { return float(stepsInPhase_) * engine::stepSeconds; }

void Logic::advancePhase() {
    if (running()) {
        if (!clock_.over()) return;
        // Stopped before the call, so that skillRanOut comes once even if it lets the skill go on.
        clock_.stop();
        skillRanOut();
    } else if (!clock_.running()) {
        // A cooldown whose clock neither runs nor is over is an endless one. It is entered once
        // and then left alone, or the phase would be shown anew at each step while mayBeReady says
        // no.
        const bool waitsAlready = phase_ == Phase::Cooling && !clock_.over();
        if (!mayBeReady()) {
            if (!waitsAlready) coolDown(endless);
        } else if (phase_ != Phase::Ready) {
            becomeReady();
        }
    }
}

void Logic::becomeReady() {
    if (!kindOdds.empty()) {
        if (!keepsKind || !drawnKind_) drawnKind_ = drawKind();
        // Sent before the phase, because enterPhase picks the sign to light by kind_.
        show<&Logic::setKind>(*drawnKind_);
    }
    becameReady();
    show<&Logic::enterPhase>(Phase::Ready, endless, endless);
}

// Walks along the odds until the lot is used up. With odds {1, 0, 3} a random 0.2 gives lot 0.8,
// which the first entry takes below 0: kind 0. A random 0.5 gives lot 2, which is still 1 after
// two entries: kind 2. An entry of 0 is passed over; if all are 0 the result is 0.
int Logic::drawKind() const {
    float lot = engine::the<engine::Random>().value() * std::reduce(kindOdds.begin(), kindOdds.end());
    int drawn = 0;
    for (int i = 0; i < std::ssize(kindOdds) && lot >= 0; lot -= kindOdds[i++])
        if (kindOdds[i] > 0) drawn = i;
    return drawn;
}

void Logic::GameEndResetWeapon() {
    if (!isEnabled() || !decides()) return;
    const Turn deciding(*this, true);
    roundEnded();
}

void Logic::roundEnded() {
    // A skill without a running clock is left to go on. endSkill itself leaves a cooldown alone.
    if (clock_.running()) endSkill();
}

void Logic::enterPhase(Phase phase, float seconds, float cooldownFromNow) {
    assert(!std::isnan(seconds) && !std::isnan(cooldownFromNow));
    phase_ = phase;
    stepsInPhase_ = 0;
    // Cleared on each entry, even into Running, so allowUse has to follow runSkill and not precede
    // it.
    takesUse_ = false;
    clock_.startUnlessEndless(seconds);
    earlyCooldown_.startUnlessEndless(cooldownFromNow);

    if (!running()) {
        skillLoan.release();
        // Ends the statuses that last only while the skill runs; those given for their own time
        // stay.
        aftermath_.endSkill();
        for (Throw* const piece : throws_) piece->takeBack();
        for (Bullet* const bullet : bullets_)
            if (bullet->goesWithSkill) bullet->object->setActive(false);
    }
    for (engine::Object* const effect : _readyEffect) effect->setActive(phase == Phase::Ready);
    for (engine::Object* const effect : _skillEffect) effect->setActive(running());
    for (int i = 0; i < std::ssize(kindSigns); ++i) kindSigns[i]->setActive(phase == Phase::Ready && i == kind_);
    const bool personHere = wielder_->playedHere() && !wielder_->playerDirection->AI;
    if (phase == Phase::Ready && personHere && Fighters::roundRuns()) sound(readySound);
    showButton();
    adviseComputer();
    // Comes after the clocks, effects, button and advice are set, so the hooks find the new phase
    // complete and may change it.
    if (running()) skillBegan();
    phaseBegan(phase);
}

void Logic::setTakesUse(bool takes) {
    takesUse_ = takes && running();
    adviseComputer();
    showButton();
}

void Logic::setKind(int kind) {
    // A kind outside the odds is ignored and the last valid one stays.
    if (kind >= 0 && kind < std::ssize(kindOdds)) kind_ = kind;
}

void Logic::announceSkill() { sound(skillSound); }

void Logic::showButton() {
    TwoHandController& buttons = TwoHandController::GetInstance();
    if (buttons.weapon != this) return;
    // While the skill runs, only a cooldown that began with it is counted down. A use that is
    // allowed shows no wait at all.
    const float wait = takesUse_ ? 0 : running() ? earlyCooldown_.left() : clock_.left();
    buttons.SetSkillActiveState(inHand() && (phase_ == Phase::Ready || takesUse_ || wait > 0));
    // A cooldown that has run beside the skill goes on as it is, and its sector with it.
    const bool goesOn = wait > 0 && std::abs(buttons.skillWait().left - wait) < 3 * engine::stepSeconds;
    if (!goesOn) buttons.SetSkillCDTimer(wait);
}

}  // namespace weapons
