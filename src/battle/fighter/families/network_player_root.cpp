/*
 * Carries the stick from the device where the fighter is played to the one that decides it, where
 * it overwrites that fighter's input.
 */
#include "battle/fighter/families/network_player_root.h"

#include "battle/fighter/steering/player_direction.h"

void NetworkPlayerRoot::step() {
    if (decides() || !playedHere()) return;
    const StickInput& input = playerDirection->input;
    askQuickly<&NetworkPlayerRoot::CmdUpdataInput>(input.stick, input.touching, input.twoHand,
                                                   playerDirection->PauseCherche);
}

void NetworkPlayerRoot::CmdUpdataInput(engine::Sender sender, engine::Vec2 stick, bool touching, bool twoHand,
                                       float pull) {
    // Input is dropped unless its sender speaks for this index, so nobody steers another's
    // fighter.
    if (!sender.speaksFor(playerIndex)) return;
    playerDirection->input = {.stick = stick.limited(StickInput::fullLength), .touching = touching, .twoHand = twoHand};
    playerDirection->PauseCherche = std::clamp(pull, 0.0f, 1.0f);
}
