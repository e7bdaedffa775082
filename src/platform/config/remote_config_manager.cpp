/*
 * Looks up texts in the delivered map and falls back to the caller's default. With nothing
 * delivered, GetVersion therefore reports the installed version as the newest.
 */
#include "platform/config/remote_config_manager.h"

#include "engine/core/device.h"
#include "framework/global.h"

namespace Common {

RemoteConfigManager& RemoteConfigManager::GetInstance() { return engine::the<RemoteConfigManager>(); }

std::string RemoteConfigManager::GetVersion() const {
    return GetStringValue("Latestersion", std::string(Global::VER_NAME));
}

std::string RemoteConfigManager::GetStringValue(const std::string& key, const std::string& defaultValue) const {
    const auto found = delivered.find(key);
    return found == delivered.end() ? defaultValue : found->second;
}

}  // namespace Common
