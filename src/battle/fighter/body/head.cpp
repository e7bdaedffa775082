#include "battle/fighter/body/head.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"

static const engine::Registered<FighterHead> registered;

void FighterHead::created() { fighter_ = Fighter::above(*object); }

void FighterHead::step() {
    const float x = fighter_->playerDirection->direction.x;
    if (x != 0 && !fighter_->held()) fighter_->look->SetHeadRotate(x > 0);
}
