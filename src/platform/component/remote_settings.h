// The platform component's values from outside: entries that the Java side pushes, and the configuration-version
// request. Nothing reads or requests them at present.
#pragma once

#include <functional>
#include <map>

#include "platform/component/platform_link.h"
#include "platform/records/vyr_fbc_data.h"

namespace VyrFramework::Runtime {

class RemoteSettings : public virtual PlatformLink {
public:
    /// The value is none after a failure, and where the reply has nothing for this device.
    using VersionCallBack = std::function<void(CallBackStatus, const engine::Json* value)>;

    /// From the Java side: a VyrArray of VyrFBCData.
    void FireBaseRemoteConfigData(Text dataStr);

    // A missing key reads as none, 0, false or the empty text.
    VyrFBCData* GetVyrFBCData(Text key);
    int GetConfigInt(Text key);
    std::int64_t GetConfigLong(Text key);
    std::int64_t GetConfigOldLong(Text key);
    double GetConfigDouble(Text key);
    bool GetConfigBool(Text key);
    std::string GetConfigStr(Text key);
    std::string GetConfigJson(Text key) { return GetConfigStr(key); }

    void RequestConfigVersionInfo(Text urlStr, VersionCallBack callBack);
    /// The last entry of the list for this device; the switches of all its entries are taken over.
    const engine::Json* ContainsGaid(const engine::Json& list, Text targetGaid);
    void ParsePushConfig(const engine::Json& entry);
    void ParsePushData(const engine::Json& entry, Text key);
    /// Sends the switches taken over since the last push to the Java side.
    void PushData();
    virtual void ParseConfig(const engine::Json& config);

private:
    void onVersionReply(Text body, const VersionCallBack& callBack);

    std::map<std::string, VyrFBCData> mConfigData;
    engine::Json tempPushData = engine::Json::object();
    int RetryTime = 0;  // all requests of a run share their retries
};

}  // namespace VyrFramework::Runtime
