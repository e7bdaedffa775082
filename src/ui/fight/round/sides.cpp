/*
 * Turns a lineup into the sides that the fight's pages draw. `sidesOf` goes through the team
 * numbers in rising order, gathers the entrants of each team and leaves out teams without members,
 * so a side's place in the result can differ from its `team`. Where the mode is played in teams,
 * name and victories belong to the team; elsewhere the first member gives the name and the game's
 * two counters give the victories.
 */
#include "ui/fight/round/sides.h"

#include "battle/modes/team_battle_manager.h"
#include "battle/settings/mode_traits.h"
#include "data/duel/ai_level_util.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/services/format.h"
#include "engine/services/language.h"
#include "ui/profile/player_names.h"

namespace {

std::string nameOf(const Entrant& entrant) {
    if (!entrant.name.empty()) return entrant.name;
    if (entrant.isHuman() || entrant.isRemote) return ui::playerName(/*isFirst*/ entrant.team == 0);
    return ui::computerName(Game::AILevelUtil::GetAILevelType(entrant.aiLevel));
}

}  // namespace

std::vector<Side> sidesOf(const Lineup& lineup) {
    const GameManager& game = GameManager::Instance();
    std::vector<Side> sides;
    for (int team = 0; team < TeamBattleManager::teamCount; ++team) {
        Side side{.team = team};
        std::ranges::copy_if(lineup.entrants, std::back_inserter(side.members),
                             [team](const Entrant& entrant) { return entrant.team == team; });
        if (side.members.empty()) continue;
        if (ModeTraits::current().inTeams) {
            side.name = engine::format(engine::the<engine::Language>().text("Label/Fight/TeamName"), team + 1);
            side.victories = TeamBattleManager::GetInstance().victories.at(std::size_t(team));
        } else {
            side.name = nameOf(side.members.front());
            // The side is not in the list yet, so an empty list means that this is the first side
            // shown, whatever its team number.
            side.victories = sides.empty() ? game.GaucheVictory : game.DroiteVictory;
        }
        sides.push_back(std::move(side));
    }
    return sides;
}
