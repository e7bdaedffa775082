// Where the framework's own records would be kept. This game sets no such component, so they stay in memory.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/core/device.h"
#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

class SettingComponent {
public:
    virtual ~SettingComponent() = default;

    /// The device's component, or none.
    static std::unique_ptr<SettingComponent>& Setting() { return engine::the<std::unique_ptr<SettingComponent>>(); }

    template <class T>
    std::optional<T> GetObject(const std::string& key) const {
        const std::optional<std::string> json = GetString(key);
        return json ? VyrModelBase::Create<T>(*json) : std::nullopt;
    }

    template <class T>
    void SetObject(const std::string& key, const T& record) {
        SetString(key, VyrModelBase::Serialization(record));
    }

    virtual std::optional<std::string> GetString(const std::string& key) const = 0;
    virtual void SetString(const std::string& key, const std::string& value) = 0;
    /// Writes what has been set to its file.
    virtual void Save() = 0;
};

}  // namespace VyrFramework::Runtime
