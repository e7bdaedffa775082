// Who takes a place in a team battle.
#pragma once

enum class TeamBattlePlayerType {
    None = 0,
    Player1 = 1,
    Player2 = 2,
    AI_Easy = 3,
    AI_Normal = 4,
    AI_Hard = 5,
};
