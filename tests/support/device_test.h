// The fixture of nearly every test: a current device whose logged errors fail the test.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core.h"

namespace engine {
inline void PrintTo(Vec2 v, std::ostream* out) { *out << "(" << v.x << ", " << v.y << ")"; }
}  // namespace engine

/// EXPECT_THAT(position, IsNear(Vec2{1, 2}, 0.01f))
MATCHER_P2(IsNear, expected, tolerance, "") { return engine::distance(arg, expected) <= tolerance; }

/// A device that is current while it lives. Errors that no test has taken fail the test at its end.
class TestDevice : public engine::Device {
public:
    explicit TestDevice(engine::DeviceOptions options = {}) : Device(std::move(options)) {
        auto& log = the<engine::Log>();
        log.printFrom = engine::LogLevel::error;
        log.onLine.add(&listening_, [this](const engine::LogLine& line) {
            if (line.level == engine::LogLevel::error) errors_.push_back(line.text);
        });
    }
    ~TestDevice() { EXPECT_THAT(errors_, testing::IsEmpty()) << "errors were logged"; }

    /// The errors logged since the last call, for tests that expect some.
    std::vector<std::string> takeErrors() { return std::exchange(errors_, {}); }

    /// A copy of a template that is given as text.
    engine::Ref<engine::Object> build(std::string json, engine::Object* parent = nullptr) {
        const std::string name = "Test" + std::to_string(++built_);
        the<engine::Templates>().define(name, std::move(json));
        return copy(name, parent);
    }

private:
    Use use_{*this};
    engine::Thing listening_;
    std::vector<std::string> errors_;
    int built_ = 0;
};

class DeviceTest : public testing::Test {
protected:
    TestDevice device;
};
