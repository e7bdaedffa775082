/*
 * Opens the leaderboards, or the reward page of one board.
 */
#pragma once

enum class LeaderboardRewardType;

namespace UIHandler {

void ShowLeaderboardView();
void ShowLeaderboardRewardView(LeaderboardRewardType type);

}  // namespace UIHandler
