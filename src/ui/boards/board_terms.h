// What the screens need to know about each of the four boards.
#pragma once

#include "data/player/stored.h"
#include "engine/interface/image.h"
#include "meta/boards/leaderboard_data.h"

namespace ui {

bool isWeekly(LeaderboardRewardType board);
bool countsTrophies(LeaderboardRewardType board);
/// The best place that the player has ever had on it.
Stored<int>& bestRankOn(LeaderboardRewardType board);
/// A weekly board's places count, and its chest opens, only once the week is over.
bool isSettled(LeaderboardRewardType board);

/// The medal of the first three places; hidden for any other. Says whether there is one.
bool showRankBadge(engine::Image& badge, int rank);

}  // namespace ui
