#include "battle/fighter/player_root.h"

#include "battle/fighter/computer/ai_logic.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"

static const engine::Registered<PlayerRoot> registered;

PlayerRoot& PlayerRoot::make(int index, int team, engine::Object* parent) {
    PlayerRoot& fighter = engine::device().copy("Fighter/Local", parent)->need<PlayerRoot>();
    fighter.seat(index, team);
    return fighter;
}

void PlayerRoot::playAsHuman(StickSide side) {
    aiLogic->setOn(false);
    playerDirection->AI = false;
    playerDirection->PauseCherche = 1;
    playerDirection->side = side;
    playerDirection->input = {};
}

void PlayerRoot::playAsComputer(int level) {
    aiLogic->SetAIData(level);
    aiLogic->setOn(true);
    playerDirection->AI = true;
    playerDirection->input = {};
}
