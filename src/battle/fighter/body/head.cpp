/*
 * Picks a side for the face at each step and hands it to the fighter's look: the stick's x comes
 * first, and the place of transPlayerBout counts only if that is exactly 0.
 */
#include "battle/fighter/body/head.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"

namespace {

const engine::Registered<FighterHead> registered;

constexpr float leastReach = 0.2f;  // a fist straight above or below the head must not make the face flicker

}  // namespace

void FighterHead::created() { fighter_ = Fighter::above(*object); }

void FighterHead::step() {
    if (fighter_->held() || !fighter_->decides()) return;
    float x = fighter_->playerDirection->direction.x;
    if (x == 0 && transPlayerBout) {
        const float reach = transPlayerBout->position().x - object->position().x;
        if (std::abs(reach) > leastReach) x = reach;
    }
    // With x still 0 the face keeps the side it had.
    if (x != 0 && fighter_->playerDirection->turnsAlong()) fighter_->look->SetHeadRotate(x > 0);
}
