// The framework's configuration: named values that the start scene sets, and those that the backend adds.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/object.h"

/// One named value of one type.
struct VyrGroup {
    enum class DataType { String, Font, Sprite, Int, Bool, Vector3, Float, GamObject };

    std::string m_Name;
    DataType mType = DataType::String;
    bool mBoolValue = false;
    int mIntValue = 0;
    std::string mStrValue;
    engine::Ref<engine::Object> mObjectValue;

    /// Clears the values of all types.
    void SetType(DataType type);
};
BOOST_DESCRIBE_STRUCT(VyrGroup, (), (m_Name, mBoolValue, mIntValue, mStrValue, mObjectValue))

struct VyrConfigComponent : engine::Component {
    std::string ChannelName;
    int GameId = 0;
    bool IsShowNetLog = false;
    bool Isallowed = false;  // set by the configuration-version reply
    std::vector<VyrGroup> customData;
    std::vector<VyrGroup> adConfig;

    // A missing entry is false, empty or none.
    bool CustomBool(const std::string& key) const;
    std::string CustomStr(const std::string& key) const;
    bool AdConfigBool(const std::string& key) const;
    engine::Ref<engine::Object> AdConfigObject(const std::string& key) const;
    bool RemoteBoolValue(const std::string& key) const;
    std::optional<std::string> RemoteStringValue(const std::string& key) const;

    void AddCustomData(const std::string& key, bool value);
    void AddRemoteConfigDic(const std::string& key, const VyrGroup& group) { remote_[key] = group; }

    std::string DeviceUniqueIdentifier() const;

private:
    std::map<std::string, VyrGroup> remote_;
};
BOOST_DESCRIBE_STRUCT(VyrConfigComponent, (), (ChannelName, GameId, IsShowNetLog, customData, adConfig))
