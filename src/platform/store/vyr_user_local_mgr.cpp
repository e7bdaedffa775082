/*
 * Holds one record in memory, read from the settings on first use and written back on request.
 */
#include "platform/store/vyr_user_local_mgr.h"

#include "platform/store/setting_component.h"

namespace VyrFramework::Runtime {

constexpr const char* settingKey = "VyrUserLocalData";

VyrUserLocalMgr& VyrUserLocalMgr::Instance() { return engine::the<VyrUserLocalMgr>(); }

VyrUserLocalData& VyrUserLocalMgr::VyrUserLocalData() {
    const auto& setting = SettingComponent::Setting();
    // Runtime:: is needed because the plain name means this method here.
    if (!m_VyrUserLocalData && setting) m_VyrUserLocalData = setting->GetObject<Runtime::VyrUserLocalData>(settingKey);
    // Once a new record is made, the settings are not read again.
    if (!m_VyrUserLocalData) m_VyrUserLocalData.emplace();
    return *m_VyrUserLocalData;
}

void VyrUserLocalMgr::SaveVyrUserLocalData() {
    if (const auto& setting = SettingComponent::Setting()) {
        setting->SetObject(settingKey, VyrUserLocalData());
        setting->Save();
    }
}

}  // namespace VyrFramework::Runtime
