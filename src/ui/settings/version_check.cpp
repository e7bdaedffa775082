/*
 * Builds the version label and decides, once a run, whether to offer an update.
 */
#include "ui/settings/version_check.h"

#include "data/configs/configs_manager.h"
#include "data/configs/system_config.h"
#include "engine/services/format.h"
#include "engine/services/parse.h"
#include "framework/global.h"
#include "platform/config/remote_config_manager.h"

namespace ui {

std::string versionText() {
    return engine::format("v{0}.{1}", Global::VER_NAME, ConfigsManager::getInstance().GetSystemConfig().NetworkVersion);
}

bool isNewerVersion(std::string_view remote, std::string_view own) {
    constexpr std::size_t compared = 3;
    const std::vector<std::string> theirs = engine::split(remote, '.'), ours = engine::split(own, '.');
    if (theirs.size() != ours.size() || ours.size() < compared) return false;

    std::array<int, compared> theirNumbers{}, ourNumbers{};
    for (std::size_t i = 0; i < compared; ++i) {
        const auto their = engine::parseInt(theirs[i]), our = engine::parseInt(ours[i]);
        if (!their || !our) return false;
        theirNumbers[i] = *their;
        ourNumbers[i] = *our;
    }
    // Arrays compare from the left and as numbers: 1.10.0 beats 1.9.5, since 10 > 9.
    return theirNumbers > ourNumbers;
}

bool takeUpdateOffer() {
    // The flag is set before anything is checked, so a first call that finds no download path uses
    // up the chance too.
    if (std::exchange(Global::isUpdatedVersion(), true)) return false;
    const auto& remote = Common::RemoteConfigManager::GetInstance();
    return !remote.GetDownLoadPath().empty() && isNewerVersion(remote.GetVersion(), Global::VER_NAME);
}

}  // namespace ui
