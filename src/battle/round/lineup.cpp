/*
 * Answers questions about a lineup and adapts it to the device it is seen from.
 */
#include "battle/round/lineup.h"

#include <algorithm>

#include "battle/settings/mode_traits.h"
#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"

engine::Colour Entrant::colour() const {
    return ModeTraits::current().inTeams ? suit.GetTeamBattleSkin() : suit.getSkinColor();
}

// Meant for seats 0 and 1, where `1 - seat` is the opponent; with another seat or too few entrants
// `at` throws.
void Lineup::seeFrom(int seat) {
    Entrant& other = entrants.at(std::size_t(1 - seat));
    other.isRemote = true;
    other.stick.reset();
}

bool Lineup::isSoundDuel() const {
    const auto fits = [&](int seat) {
        const Entrant& entrant = entrants[std::size_t(seat)];
        return entrant.team == seat && entrant.extraHealth >= 0;
    };
    // The size is tested first, because `fits` indexes the entrants without a check. Teams must
    // equal seats, so {1, 0} is refused.
    return entrants.size() == 2 && fits(0) && fits(1) && ConfigsManager::getInstance().GetMapConfig().isEnabled(map);
}

int Lineup::countHumans() const { return int(std::ranges::count_if(entrants, &Entrant::isHuman)); }

// Points into `entrants`, so it holds just until that vector changes.
const Entrant* Lineup::human() const {
    const auto found = std::ranges::find_if(entrants, &Entrant::isHuman);
    return found == entrants.end() ? nullptr : &*found;
}
