// The switches that bend the rules of a fight: no gravity, a floor that throws back, no damage.
#pragma once

#include <map>
#include <string>

#include "platform/game/game_setting_type.h"

/// One switch, stored under its key as 0 for open and 1 for closed.
class GameSetting {
public:
    static constexpr int open = 0, closed = 1;

    explicit GameSetting(std::string key);

    bool IsOpen() const { return isOpen_; }
    /// Stores it. It counts from the next `OnAllGameSetting` on.
    void SetToggle(bool isOpen);
    /// For the phone that joins a match: takes the host's flag without storing it.
    void SetTempFlag(int tempFlag) { isOpen_ = tempFlag == open; }
    /// Back to what is stored.
    void DropTempFlag();

private:
    std::string key_;
    bool isOpen_ = false;
};

class GameSettingHelper {
public:
    GameSettingHelper();
    static GameSettingHelper& Instance();

    /// None for a type without a switch.
    GameSetting* TryGetGameSetting(GameSettingType type);
    /// Puts the current mode's switches into effect. Only team battles and LAN duels have any; all else is fought
    /// plain.
    void OnAllGameSetting();
    /// Whether kill zones throw a fighter back instead of ending it.
    bool killZonesBounce() const { return killZonesBounce_; }

private:
    bool isInForce(GameSettingType inTeams, GameSettingType onLan);

    std::map<GameSettingType, GameSetting> settings_;
    bool killZonesBounce_ = false;
};
