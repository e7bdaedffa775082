/*
 * Holds a computer player's stick while a ready dash would not pay, and handles the stopping and
 * charging of a ball that grows during the cooldown. Both run from everyStep. The ball's size
 * follows from the phase and chargesSince_, which each new phase clears.
 */
#include "weapons/dashes/dasher.h"

#include "battle/fighter/computer/ai_logic.h"
#include "battle/fighter/computer/terrain.h"
#include "battle/fighter/steering/player_direction.h"

using namespace engine;

namespace weapons::logic {

// A dash pays if something stops it on the way or there is floor below its end.
bool Dasher::usePays(const Fighter& target) const {
    const Vec2 from = wielder().position(), way = wayOfUse((target.position() - from).unit());
    return terrain::obstacle(from, from + way) || terrain::floorBelow(from + way);
}

// Without a computer player, a ready weapon or an enemy there is no target, and the loan is given
// back.
void Dasher::everyStep() {
    AILogic* const computer = wielder().playerDirection->AI ? wielder().object->get<AILogic>() : nullptr;
    const Fighter* const target = computer && phase() == Phase::Ready ? enemy() : nullptr;
    if (!target || usePays(*target)) caution_.release();
    else if (caution_.empty()) caution_.set(*computer, &AILogic::holdsStick, true);
}

void ChargedBall::StopMove(float seconds) {
    halt(wielder());
    show<&ChargedBall::freeze>(seconds);
    endSkill();
}

void ChargedBall::freeze(float seconds) { loanFor(seconds).freeze(*wielder().corpsDeAutreStick, Freeze::position); }

void ChargedBall::phaseBegan(Phase) {
    chargesSince_.reset();
    sizeBall();
}

// A decision, since each device starts the round's first cooldown at its own time.
void ChargedBall::stepThrown() {
    if (phase() == Phase::Cooling && !chargesSince_ && timeLeft() <= _accumulateCD) show<&ChargedBall::startCharge>();
}

void ChargedBall::everyStep() {
    Dasher::everyStep();
    sizeBall();
}

// Full size when ready, growing while it cools: 1 second into an _accumulateCD of 2 gives half of
// _maxSize. At size 0 the ball is switched off instead of being scaled to nothing.
void ChargedBall::sizeBall() {
    const bool cools = phase() == Phase::Cooling;
    const float charge = chargesSince_ ? std::min(1.0f, (timeSpent() - *chargesSince_) / _accumulateCD) : 0;
    const float size = running() ? sizeInFlight() : _maxSize * (cools ? charge : 1);
    if (size > 0) ball->setScale({size, size});
    ball->setActive(size > 0);
    charging->setActive(size > 0 && cools);
}

}  // namespace weapons::logic
