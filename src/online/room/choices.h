// What a player chooses in an online room: it goes to the other device, and is kept for the next room.
#pragma once

namespace online {

void chooseWeapon(int id);
void chooseSuit(int id);
void chooseColour(int index);

// The host's.
/// Ends the drawing of maps, or the choice would count for nothing.
void chooseMap(int id);
/// Switched on, these take back the host's own weapon and map.
void setRandomWeapon(bool on);
void setRandomMap(bool on);

}  // namespace online
