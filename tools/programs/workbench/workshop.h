// The device on which a command works.
#pragma once

#include "engine/core/device.h"

namespace workbench {

/// Current while it lives. An error in its log makes the command fail.
class Workshop {
public:
    Workshop() {
        engine::the<engine::Log>().onLine.add(
            nullptr, [this](const engine::LogLine& line) { failed_ |= line.level == engine::LogLevel::error; });
    }
    engine::Device& device() { return device_; }
    int exitCode() const { return failed_ ? 1 : 0; }

private:
    bool failed_ = false;
    engine::Device device_;
    engine::Device::Use use_{device_};
};

}  // namespace workbench
