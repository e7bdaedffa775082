// The rules by which the rating prompt may be shown.
#pragma once

namespace Common::CommentManager {

// The game time at which player 1 last won a game; 0 before the first win.
float& winTime();

// Whether there is a shop in which the game can be rated: the configuration's flag `AsksForRating`.
bool isInShop();
// False for a short while after a win.
bool canComment();
// False while the player's "later" lasts.
bool canShowComment();
bool hasCommented();
void finishedComment();
void laterComment();

}  // namespace Common::CommentManager
