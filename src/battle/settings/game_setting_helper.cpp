/*
 * Holds each switch in memory beside its stored preference and turns the switches into rules only
 * when `OnAllGameSetting` runs. That call lets the current mode choose between the team and the
 * LAN switch, then writes gravity, the kill zones' flag and the damage fields of `GameManager`.
 * The mode is read from `GameManager::duelType`, so that has to be set first.
 */
#include "battle/settings/game_setting_helper.h"

#include "battle/settings/mode_traits.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/physics/physics.h"
#include "engine/storage/preferences.h"

using engine::the;
using enum GameSettingType;

GameSetting::GameSetting(std::string key) : key_(std::move(key)) { DropTempFlag(); }

// Only 0 opens a switch, so any other stored number counts as closed.
void GameSetting::DropTempFlag() { SetTempFlag(the<engine::Preferences>().getInt(key_, closed)); }

void GameSetting::SetToggle(bool isOpen) {
    isOpen_ = isOpen;
    the<engine::Preferences>().setInt(key_, isOpen ? open : closed);
}

GameSettingHelper::GameSettingHelper()
    : settings_{{Gravity, GameSetting("GameGravitySetting")},
                {Map, GameSetting("GameMapSetting")},
                {Hurt, GameSetting("GameHurtSetting")},
                {NetworkGravity, GameSetting("GameNetworkGravitySetting")},
                {NetworkMap, GameSetting("GameNetworkMapSetting")},
                {NetworkHurt, GameSetting("GameNetworkHurtSetting")}} {}

GameSettingHelper& GameSettingHelper::Instance() { return the<GameSettingHelper>(); }

GameSetting* GameSettingHelper::TryGetGameSetting(GameSettingType type) {
    const auto found = settings_.find(type);
    return found == settings_.end() ? nullptr : &found->second;
}

// `at` throws for a type without an entry, so both arguments must be listed in the constructor.
bool GameSettingHelper::isInForce(GameSettingType inTeams, GameSettingType onLan) {
    switch (ModeTraits::current().switches) {
        case ModeTraits::Switches::ofTeams: return settings_.at(inTeams).IsOpen();
        case ModeTraits::Switches::ofLan: return settings_.at(onLan).IsOpen();
        default: return false;
    }
}

// Each rule is written whether its switch is open or closed, which also clears what an earlier
// fight left behind.
void GameSettingHelper::OnAllGameSetting() {
    the<engine::Physics>().gravity =
        isInForce(Gravity, NetworkGravity) ? engine::Vec2{} : engine::Physics::usualGravity;
    killZonesBounce_ = isInForce(Map, NetworkMap);
    GameManager::Instance().isNotHurtSetting = isInForce(Hurt, NetworkHurt);
    GameManager::Instance().damageMultiplier = 1;
}
