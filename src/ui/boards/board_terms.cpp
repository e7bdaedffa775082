/*
 * Sorts the four boards by two questions, weekly or overall and trophies or medals, and takes from
 * the answers which stored best rank belongs to a board and whether its places count yet.
 */
#include "ui/boards/board_terms.h"

#include "data/player/user_data_manager.h"
#include "data/time/time_manager.h"
#include "engine/core.h"

namespace ui {

using enum LeaderboardRewardType;

bool isWeekly(LeaderboardRewardType board) { return board == trophyweekly || board == medalweekly; }

bool countsTrophies(LeaderboardRewardType board) { return board == trophyweekly || board == trophyoverall; }

// Refers to the player's data itself, so a caller that assigns to the result changes the stored
// rank.
Stored<int>& bestRankOn(LeaderboardRewardType board) {
    UserDataManager& user = UserDataManager::GetInstance();
    if (countsTrophies(board)) return isWeekly(board) ? user.Bestweeklylrank : user.Bestoverallrank;
    return isWeekly(board) ? user.Bestmedalweekly : user.Bestmedaloverall;
}

bool isSettled(LeaderboardRewardType board) {
    const TimeManager& time = TimeManager::Instance();
    return !isWeekly(board) || time.CurrentTime() > time.targetTime;
}

// Rank 3 gives icons/c_medal_3; ranks 0 and 4 hide the badge and leave its last picture in place.
bool showRankBadge(engine::Image& badge, int rank) {
    constexpr int placesWithMedal = 3;
    const bool hasMedal = rank >= 1 && rank <= placesWithMedal;
    badge.object->setActive(hasMedal);
    if (hasMedal) badge.picture = "icons/c_medal_" + std::to_string(rank);
    return hasMedal;
}

}  // namespace ui
