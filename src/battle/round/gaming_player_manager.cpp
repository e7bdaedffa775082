/*
 * Builds the stage of a round and answers who is left on it. `SetMap` comes first, then
 * `SetPlayers`, which needs the map's start points, then `SetWeapons` and finally
 * `releasePlayers`. Map and fighters are reused if the next round asks for the same ones, so
 * whatever belongs to a single round is reset on each call. `playerRoots` runs parallel to the
 * lineup's entrants, and the index links the two throughout.
 */
#include "battle/round/gaming_player_manager.h"

#include <cassert>
#include <numeric>

#include "battle/fighter/harm/barre.h"
#include "battle/fighter/player_root.h"
#include "battle/map/map_reset.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/core.h"

namespace {

const engine::Registered<GamingPlayerManager> registered;

/// By player index. The teams stand side by side, the lowest at the left.
std::vector<engine::Vec2> startsOf(const Lineup& lineup, const MapReset& map) {
    const std::size_t count = lineup.entrants.size();
    std::vector<engine::Vec2> points, starts(count);
    for (std::size_t i = 0; i < count; ++i) points.push_back(map.startPoint(int(i)));
    // The map's points may come in a different order, so they are sorted from left to right first.
    std::ranges::sort(points, {}, &engine::Vec2::x);

    std::vector<std::size_t> leftToRight(count);
    std::iota(leftToRight.begin(), leftToRight.end(), 0);
    // Stable, so that team mates keep their index order. For teams {1, 0} and points at x = -4 and
    // 4, `leftToRight` becomes {1, 0}: entrant 1 starts at -4 and entrant 0 at 4.
    std::ranges::stable_sort(leftToRight, {}, [&](std::size_t index) { return lineup.entrants[index].team; });
    for (std::size_t place = 0; place < count; ++place) starts[leftToRight[place]] = points[place];
    return starts;
}

}  // namespace

void GamingPlayerManager::SetMap(int mapId, unsigned seed) {
    // `objMap` is tested too, since before the first map `_curMapID` says nothing about the stage.
    if (!objMap || mapId != _curMapID) {
        if (objMap) objMap->object->destroy();
        _curMapID = mapId;
        const auto number = [](engine::Object& map) { engine::Group::form(map, {engine::Address::map}); };
        objMap = &engine::device().copy("Prefabs/Map/Map_" + std::to_string(mapId), object, number)->need<MapReset>();
    }
    // Also runs for a map that is kept. The seed travels with the lineup, so two devices reset the
    // map with the same one.
    objMap->ResetMap(seed);
}

// Keeps the fighters if the teams match in number and order: {0, 1} after {0, 1} reuses both,
// while {0, 0, 1} replaces the whole cast.
void GamingPlayerManager::seat(const Lineup& lineup) {
    const auto sameTeam = [](const auto& fighter, const Entrant& entrant) { return fighter->team == entrant.team; };
    if (std::ranges::equal(playerRoots, lineup.entrants, sameTeam)) return;

    // Empties the list before the new fighters are made, since its growing size gives them their
    // indices from 0 up.
    for (const auto& fighter : std::exchange(playerRoots, {})) fighter->object->destroy();
    for (const Entrant& entrant : lineup.entrants)
        playerRoots.push_back(&PlayerRoot::make(int(playerRoots.size()), entrant.team, object));
}

void GamingPlayerManager::SetPlayers(const Lineup& lineup) {
    assert(objMap && !lineup.entrants.empty());
    seat(lineup);
    const std::vector<engine::Vec2> starts = startsOf(lineup, *objMap);
    for (std::size_t i = 0; i < playerRoots.size(); ++i) {
        const Entrant& entrant = lineup.entrants[i];
        PlayerRoot& fighter = *playerRoots[i];
        fighter.refresh(entrant.suit, entrant.colour());
        // A stick decides first, then `isRemote`; an entrant with neither is played by the
        // computer.
        if (entrant.stick) fighter.playAsHuman(*entrant.stick);
        else if (entrant.isRemote) fighter.playAsRemote();
        else fighter.playAsComputer(entrant.aiLevel);
        // Fighters face the middle: a start at x = -4 looks right, one at 4 looks left.
        fighter.OnResetGame(starts[i], /*facingRight*/ starts[i].x < 0);
        // Comes after the reset, so that the extra health goes on top of the fresh bar.
        fighter.barre->TakeHealing(entrant.extraHealth);
    }
}

void GamingPlayerManager::SetWeapons(const Lineup& lineup) {
    assert(playerRoots.size() == lineup.entrants.size());
    for (std::size_t i = 0; i < playerRoots.size(); ++i) {
        const Entrant& entrant = lineup.entrants[i];
        WeaponObject* const weapon =
            Game::NewWeaponManager::instance().ActivePlayerWeapon(entrant.weapon, *playerRoots[i]);
        // There may be no weapon to colour for an entrant.
        if (weapon) weapon->SetWeaponColor(entrant.colour(), entrant.suit._skinIndex);
    }
}

void GamingPlayerManager::releasePlayers() {
    for (const auto& fighter : playerRoots) fighter->RigbodyReset();
}

// The result is empty in two cases: fighters of different teams are alive, or nobody is. Living
// fighters of teams 0 and 0 give 0; 0 and 1 give none.
std::optional<int> GamingPlayerManager::lastTeamStanding() const {
    std::optional<int> team;
    for (const auto& fighter : playerRoots) {
        if (!fighter->alive()) continue;
        if (team && *team != fighter->team) return {};
        team = fighter->team;
    }
    return team;
}
