#include "ui/profile/player_names.h"

#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/language.h"

namespace ui {
namespace {

std::string translated(const std::string& key) { return engine::the<engine::Language>().text(key); }

}  // namespace

std::string defaultPlayerName(bool isFirst) { return translated(isFirst ? "UI/Player1" : "UI/Player2"); }

std::string playerName(bool isFirst) {
    const auto& settings = UserDataManager::GetInstance().settingSaveData;
    const std::string& typed = isFirst ? settings.name : settings.playerName2;
    return typed.empty() ? defaultPlayerName(isFirst) : typed;
}

std::string computerName(Game::AILevel band) {
    switch (band) {
        case Game::AILevel::Easy: return translated("Label/Mode/CpuEasy");
        case Game::AILevel::Medium: return translated("Label/Mode/CpuNormal");
        case Game::AILevel::Hard: return translated("Label/Mode/CpuHard");
    }
    return {};
}

}  // namespace ui
