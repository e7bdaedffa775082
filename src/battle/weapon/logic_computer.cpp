// What a weapon tells the computer player that holds it.
#include "battle/fighter/computer/ai_logic.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/kit.h"

namespace weapons {

// The old advice is released first, so that nothing lingers which no longer holds, such as
// steering after the skill has ended. enterPhase and setTakesUse call this after they have changed
// the state that it reads.
void Logic::adviseComputer() {
    advice_.release();
    AILogic* const computer = wielder_->object->get<AILogic>();
    if (!computer) return;
    if (skillRange) advice_.set(*computer, &AILogic::skillRange, *skillRange);
    if (shootsWithoutSkill || phase_ != Phase::Cooling) advice_.set(*computer, &AILogic::standOff, standOff);
    if (running() && steered)  // what is steered while it is held takes its bearer along
        advice_.set(*computer, &AILogic::steers, steered).set(*computer, &AILogic::flies, steered->isWithin(*held));
    if (takesUse_) advice_.set(*computer, &AILogic::holdsStick, true);
}

// Asks only at multiples of AILogic::planLength, counted from the phase's start, so step 0 counts
// too. A yes goes through TakeSkill, like a press of the button.
void Logic::pressForComputer() {
    const bool reconsiders = stepsInPhase_ % AILogic::planLength == 0;
    if (takesUse_ && reconsiders && wielder_->playerDirection->AI && computerUsesAgain()) TakeSkill();
}

// While something is steered, the range counts from there and not from the wielder.
bool Logic::computerUsesAgain() const {
    const Fighter* const target = enemy();
    const Vec2 from = steered ? steered->position() : wielder_->position();
    return target && distance(from, target->position()) <= skillRange.value_or(AILogic::usualSkillRange);
}

}  // namespace weapons
