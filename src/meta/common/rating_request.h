// Asks for a rating just after something new was won, when the player is most pleased.
#pragma once

namespace meta {

/// Opens the rating dialog in half a second, unless there is no shop to rate the game in, or the player has rated, has
/// put it off or is here for the first time. It waits while a prize is presented.
void requestRating();

}  // namespace meta
