// Short ways to what nearly every manager reads and writes. For the bodies of this room, not for its headers.
#pragma once

#include "data/configs/configs_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/language.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"

namespace meta {

inline UserDataManager& user() { return UserDataManager::GetInstance(); }
inline ConfigsManager& tables() { return ConfigsManager::getInstance(); }
inline engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }
inline engine::WallClock& wallClock() { return engine::the<engine::WallClock>(); }
inline std::string localized(const std::string& key) { return engine::the<engine::Language>().text(key); }

}  // namespace meta
