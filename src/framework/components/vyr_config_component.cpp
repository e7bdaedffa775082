/*
 * Looks up named values in three stores: the lists customData and adConfig, and the map remote_,
 * which AddRemoteConfigDic fills. The list getters go through entryOf, whose empty entry supplies
 * the default for a missing name, while the remote getters test the map themselves. No getter
 * looks at mType; each reads the one field it is for.
 */
#include "framework/components/vyr_config_component.h"

#include "engine/core.h"
#include "framework/start/hooks.h"

namespace {

const engine::Registered<VyrConfigComponent> registered;

/// An empty one if there is none of that name.
VyrGroup entryOf(const std::vector<VyrGroup>& entries, const std::string& key) {
    // The first match wins, so a later entry of the same name is not seen.
    const auto found = std::ranges::find(entries, key, &VyrGroup::m_Name);
    return found == entries.end() ? VyrGroup() : *found;
}

}  // namespace

// The new value is built whole before it is assigned, so m_Name outlives the clearing.
void VyrGroup::SetType(DataType type) { *this = {.m_Name = m_Name, .mType = type}; }

bool VyrConfigComponent::CustomBool(const std::string& key) const { return entryOf(customData, key).mBoolValue; }

std::string VyrConfigComponent::CustomStr(const std::string& key) const { return entryOf(customData, key).mStrValue; }

bool VyrConfigComponent::AdConfigBool(const std::string& key) const { return entryOf(adConfig, key).mBoolValue; }

engine::Ref<engine::Object> VyrConfigComponent::AdConfigObject(const std::string& key) const {
    return entryOf(adConfig, key).mObjectValue;
}

bool VyrConfigComponent::RemoteBoolValue(const std::string& key) const {
    return remote_.contains(key) && remote_.at(key).mBoolValue;
}

std::optional<std::string> VyrConfigComponent::RemoteStringValue(const std::string& key) const {
    // Unlike CustomStr, this lets the caller tell a missing entry from an empty text.
    if (!remote_.contains(key)) return std::nullopt;
    return remote_.at(key).mStrValue;
}

void VyrConfigComponent::AddCustomData(const std::string& key, bool value) {
    const auto found = std::ranges::find(customData, key, &VyrGroup::m_Name);
    if (found == customData.end())
        customData.push_back({.m_Name = key, .mType = VyrGroup::DataType::Bool, .mBoolValue = value});
    else found->mBoolValue = value;
}

std::string VyrConfigComponent::DeviceUniqueIdentifier() const {
    return engine::the<framework::PlatformHooks>().UniqueIdentifier();
}
