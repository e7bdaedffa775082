#include "battle/round/lineup.h"

#include <algorithm>

#include "data/duel/game_manager.h"

engine::Colour Entrant::colour() const {
    const bool inTeams = GameManager::Instance().duelType == Duel::DuelType::TeamBattle;
    return inTeams ? suit.GetTeamBattleSkin() : suit.getSkinColor();
}

int Lineup::countHumans() const { return int(std::ranges::count_if(entrants, &Entrant::isHuman)); }

const Entrant* Lineup::human() const {
    const auto found = std::ranges::find_if(entrants, &Entrant::isHuman);
    return found == entrants.end() ? nullptr : &*found;
}
