/*
 * Stores what the player chooses and hands it on: weapon, suit and colour to his own card, the map
 * and the two rules to the room's manager.
 */
#include "online/room/choices.h"

#include "online/match/fusion_game_manager.h"
#include "online/session/fusion_user_data.h"
#include "online/session/player_object.h"

namespace online {
namespace {

FusionUserData& savedChoices() { return FusionUserData::GetInstance(); }

void choose(int Card::*field, Stored<int>& kept, int value) {
    // Stored first and in any case; without a local player object there is merely no card to set.
    kept = value;
    if (PlayerObject* const own = PlayerObject::Local()) own->set(field, value);
}

}  // namespace

void chooseWeapon(int id) { choose(&Card::WeaponIndex, savedChoices().Weaponindex, id); }

void chooseSuit(int id) { choose(&Card::SkinIndex, savedChoices().Skinindex, id); }

void chooseColour(int index) { choose(&Card::ColorIndex, savedChoices().Colorindex, index); }

void chooseMap(int id) {
    FusionGameManager* const room = FusionGameManager::Instance();
    if (!room) return;
    savedChoices().Mapindex = id;
    room->SetMapIndex(id);
    // Map 3 under random maps calls setRandomMap(false), which goes no further. setRandomMap(true)
    // comes here with 0, which must not switch the rule off again.
    if (id != 0 && room->RandomMap) setRandomMap(false);
}

void setRandomWeapon(bool on) {
    savedChoices().Randomweapon = on;
    FusionGameManager::Instance()->SetRandomWeapon(on);
    if (on) chooseWeapon(0);
}

void setRandomMap(bool on) {
    savedChoices().Randommap = on;
    FusionGameManager::Instance()->SetRandomMap(on);
    if (on) chooseMap(0);
}

}  // namespace online
