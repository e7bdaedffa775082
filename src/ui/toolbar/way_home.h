// What the toolbar's home button sets off: the questions before a fight is left, the reports, the ad.
#pragma once

namespace way_home {

bool inMenus();

/// At once, or after a question in the modes that have progress to lose.
void leaveFight();
void askToLeaveRoom();

/// For the pages of chapters and ranks, by the toolbar's `scenceType`.
void reportPage(int scenceType);
/// For one player, two players and team battle.
void reportMode();
void showAd();

}  // namespace way_home
