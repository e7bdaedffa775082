#include "ui/profile/player_names.h"

#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/language.h"

namespace ui {
namespace {

std::string translated(const std::string& key) { return engine::the<engine::Language>().text(key); }

std::string& typedName(bool isFirst) {
    auto& settings = UserDataManager::GetInstance().settingSaveData;
    return isFirst ? settings.name : settings.playerName2;
}

}  // namespace

std::string playerName(bool isFirst) {
    const std::string& typed = typedName(isFirst);
    return typed.empty() ? translated(isFirst ? "UI/Player1" : "UI/Player2") : typed;
}

void renamePlayer(bool isFirst, const std::string& typed) {
    const bool isBlank = typed.find_first_not_of(' ') == std::string::npos;
    // Stored empty, the first name would be a random one at the next start. Shown defaults are not stored: they follow
    // the language.
    if ((isBlank && isFirst) || typed == playerName(isFirst)) return;
    typedName(isFirst) = isBlank ? "" : typed;
    UserDataManager::GetInstance().SaveSettingSaveData();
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
