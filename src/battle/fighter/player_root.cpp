/*
 * Makes a fighter from the current family's template and hands its steering to a person or to the
 * computer. The two `playAs` methods switch the computer's logic and the steering's `AI` flag
 * together, and both empty the input, so that no stick held under the former player carries over.
 */
#include "battle/fighter/player_root.h"

#include "battle/fighter/computer/ai_logic.h"
#include "battle/fighter/families/fusion_player_root.h"
#include "battle/fighter/families/network_player_root.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/settings/family.h"
#include "engine/core.h"
#include "engine/network/group.h"

static const engine::Registered<PlayerRoot> registered;
static const engine::Registered<NetworkPlayerRoot> registeredForLan;
static const engine::Registered<FusionPlayerRoot> registeredOnline;

PlayerRoot& PlayerRoot::make(int index, int team, engine::Object* parent) {
    // `Family` is the index, so the order here must be that of its values.
    constexpr const char* templates[] = {"Fighter/Local", "Fighter/Network", "Fighter/Fusion"};
    const Family family = currentFamily();
    const auto formGroup = [&](engine::Object& root) {
        // A local fighter needs no group; otherwise the seat is part of the group's address.
        if (family != Family::Local) engine::Group::form(root, {engine::Address::fighter, index});
    };
    PlayerRoot& fighter = engine::device().copy(templates[int(family)], parent, formGroup)->need<PlayerRoot>();
    fighter.seat(index, team);
    return fighter;
}

void PlayerRoot::playAsHuman(StickSide side) {
    aiLogic->setOn(false);
    playerDirection->AI = false;
    // A resting computer player has a share of 0, and a person who took over from it would pull
    // nothing.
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
