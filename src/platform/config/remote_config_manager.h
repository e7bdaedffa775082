// The game's questions about tunable values. Every answer is fixed: this is where a remote source would plug in.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace Common {

class RemoteConfigManager {
public:
    static RemoteConfigManager& GetInstance();

    /// The listener waits for a remote source, so it is never called.
    void Init(std::function<void()> initListener) { _initListener = std::move(initListener); }

    /// Seconds between interstitials.
    int GetIntAdsCd() const { return GetIntValue("IntAdsCd", 90); }
    int GetAbTestConfig() const { return GetIntValue("ABtest506", 0); }
    int GetEnergyNum() const { return GetIntValue("EnergyNum", 30); }
    int GetMainLayOut() const { return GetIntValue("ABMainscreen", 1); }
    int GetTowOrTeamAds() const { return GetIntValue("PkIntAd", 0); }
    /// The grade from which online duels are open.
    int GetFusionOnlineLevel() const { return GetIntValue("FusionOnlineLevel", 3); }
    /// The newest version of the app.
    std::string GetVersion() const;
    std::string GetDownLoadPath() const { return GetStringValue("UpdateAddress", ""); }
    std::string GetDiscordUrl() const { return GetStringValue("DCboosted", ""); }
    std::string GetYoutubeUrl() const { return GetStringValue("YoutubeUrl", ""); }
    std::string GetEachHelpYtbUrl() const { return GetStringValue("EachHelpYtbUrl", ""); }

    int GetIntValue(const std::string& /*key*/, int defaultValue) const { return defaultValue; }
    std::string GetStringValue(const std::string& key, const std::string& defaultValue) const;

    /// Texts that replace the defaults, by key. Only tests put any here, as long as there is no remote source.
    std::map<std::string, std::string> delivered;

private:
    std::function<void()> _initListener;
};

}  // namespace Common
