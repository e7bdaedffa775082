#include "ui/fight/round/sides.h"

#include "battle/modes/team_battle_manager.h"
#include "data/duel/ai_level_util.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/format.h"
#include "engine/services/language.h"

using Duel::DuelType;

namespace {

std::string translated(const std::string& key) { return engine::the<engine::Language>().text(key); }

std::string nameOf(const Entrant& entrant) {
    constexpr const char* computers[] = {"Label/Mode/CpuEasy", "Label/Mode/CpuNormal", "Label/Mode/CpuHard"};
    if (!entrant.isHuman()) return translated(computers[int(Game::AILevelUtil::GetAILevelType(entrant.aiLevel))]);

    const auto& settings = UserDataManager::GetInstance().settingSaveData;
    const bool first = entrant.team == 0;
    const std::string& own = first ? settings.name : settings.playerName2;
    return own.empty() ? translated(first ? "UI/Player1" : "UI/Player2") : own;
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
        if (game.duelType == DuelType::TeamBattle) {
            side.name = engine::format(translated("Label/Fight/TeamName"), team + 1);
            side.victories = TeamBattleManager::GetInstance().victories.at(std::size_t(team));
        } else {
            side.name = nameOf(side.members.front());
            side.victories = sides.empty() ? game.GaucheVictory : game.DroiteVictory;
        }
        sides.push_back(std::move(side));
    }
    return sides;
}

bool keepsScore() {
    const DuelType type = GameManager::Instance().duelType;
    return type != DuelType::Level && type != DuelType::Lead;
}
