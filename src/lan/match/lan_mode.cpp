/*
 * Runs the rounds of a duel between two phones by the room's settings. `draw` turns choices and
 * random pools into a lineup, `chooseWeapons` holds the round back until the guest is ready, and
 * `conclude` counts, pays and reports it. A choice of 0 means random throughout, for weapon, suit
 * and map.
 */
#include "lan/match/lan_mode.h"

#include "battle/modes/draws.h"
#include "battle/modes/rewards.h"
#include "data/duel/ai_level_util.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/random.h"
#include "lan/match/match_events.h"
#include "lan/match/network_game_begin.h"
#include "lan/room/room_player.h"
#include "meta/maps/map_select_manager.h"

namespace lan {
namespace {

// The registration and the draws below both use these two, so the mode's announced pools and the
// real ones stay the same.
constexpr auto ownWeapons = Weapon::RandomWeaponType::Network;
constexpr auto ownSuits = Skin::RandomSkinType::Network;

const Mode::Registered<LanMode> registered(Duel::DuelType::NetworkTwo, {.timeMayStop = false,
                                                                        .inRoom = true,
                                                                        .switches = ModeTraits::Switches::ofLan,
                                                                        .weaponPools = {ownWeapons, ownWeapons},
                                                                        .skinPools = {ownSuits, ownSuits}});

// A player without a pool of his own draws from the host's.
int drawWeapon(int chosen, const std::vector<int>& pool) {
    // A weapon from the player's pool is final and bypasses `draws::weapon`. A fixed choice goes
    // there, and so does a random one with an empty pool.
    if (chosen == 0 && !pool.empty()) return *engine::the<engine::Random>().pick(pool);
    return draws::weapon(chosen, ownWeapons, /*takesForced*/ false);
}

Suit drawSuit(Suit chosen, const std::vector<int>& pool, const Suit& other) {
    // Both indexes must be 0 for the suit to count as not chosen. Unlike a weapon, the result
    // still goes through `draws::suit`.
    if (chosen._avatarIndex == 0 && chosen._dressIndex == 0 && !pool.empty()) chosen.RandomSkinInList(pool, &other);
    return draws::suit(chosen, ownSuits, &other);
}

}  // namespace

// The order matters for the suits: the host's is drawn with the guest's choice in view, which may
// still be random, and the guest's then with the host's final one. The host passes empty pools,
// the guest those the room keeps for him.
Lineup LanMode::draw() {
    const Duel::NetworkDuelData& room = duelData();
    Entrant host{.team = 0, .stick = StickSide::Left, .name = room.playerName[0]};
    Entrant guest{.team = 1, .stick = StickSide::Left, .name = room.playerName[1]};
    host.weapon = drawWeapon(room._player1Weapon, {});
    host.suit = drawSuit(room._player1Suit, {}, room._player2Suit);
    guest.weapon = drawWeapon(room._player2Weapon, room.player2WeaponRandomList);
    guest.suit = drawSuit(room._player2Suit, room.player2SkinRandomList, host.suit);

    MapSelectManager& maps = MapSelectManager::GetInstance();
    const int map = room._map ? room._map : maps.GetRandomMap(Duel::DuelType::NetworkTwo, /*useFirstRandom*/ false);
    return {map, {host, guest}};
}

// Weapons are already settled by `draw`, so nothing is chosen here; `arm` is kept and called when
// the guest's phone reports that it stands.
void LanMode::chooseWeapons(Lineup&, const Next& arm) { NetworkGameBegin::GetInstance()->whenGuestStands(arm); }

void LanMode::conclude(const Lineup&, RoundResult& result) {
    UserDataManager::GetInstance().networkGameCount += 1;
    // No computer opponent takes part, so the gold is worked out with the lowest level.
    rewards::pay(result, rewards::goldFor(result, Game::AILevelUtil::lowestLevel));
    GameEndEvent();
}

}  // namespace lan
