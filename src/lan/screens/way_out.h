// What a player sees after his room has ended: the tip, the ad, the home page, the level pass.
// The room's manager is gone before the ad is over, so nothing here touches it.
#pragma once

namespace lan {

void leaveByChoice(bool wasHost);
void leaveForLostLine();

/// The home page is to open the level pass, which it otherwise does not after a LAN duel.
bool& showLevelPass();

}  // namespace lan
