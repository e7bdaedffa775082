// What analytics and the developer switches need of a fight's set-up. Filled by battle, the role by lan.
#pragma once

#include <optional>
#include <vector>

#include "platform/game/game_setting_type.h"
#include "platform/game/team_battle_player_type.h"

namespace platform {

struct TeamPlace {
    TeamBattlePlayerType type = TeamBattlePlayerType::None;
    int team = 0;
    int chosenWeapon = 0;  // 0 is a random one
    int aiLevel = 0;
};

struct TeamBattleSetUp {
    std::vector<TeamPlace> places;
    std::vector<int> weaponsUsed;
    int chosenMap = 0;  // 0 is a random one
};

class Fight {
public:
    virtual ~Fight() = default;

    virtual TeamBattleSetUp teamBattle() const { return {}; }
    /// None where there is no such setting.
    virtual std::optional<bool> isSettingOpen(GameSettingType) const { return std::nullopt; }
    virtual void setSettingOpen(GameSettingType, bool) {}
};

class LanRole {
public:
    virtual ~LanRole() = default;

    /// Whether the server of a LAN duel runs on this phone.
    virtual bool isHost() const { return false; }
};

}  // namespace platform
