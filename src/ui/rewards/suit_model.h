// Lets a figure show off a suit that belongs to no player slot.
#pragma once

#include "data/duel/suit.h"
#include "framework/global.h"
#include "ui/stage/preview/player_spine.h"

namespace ui {

/// What the suit leaves bare gets a new player's colour, which stays free for the figures on the page below.
inline void model(PlayerSpine& figure, int suit) {
    figure.TakeSuit(suit);
    figure.UpdateDefaultColor(Suit::GetSkinColor(Global::player1DefaultColor));
}

}  // namespace ui
