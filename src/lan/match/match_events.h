// What a LAN match reports of each round, from either phone. It names the room's choices, not what was drawn.
#pragma once

namespace lan {

void GameStartEvent();
void GameEndEvent();

}  // namespace lan
