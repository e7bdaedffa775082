// The fixture for screens: one device, driven by taps.
#pragma once

#include "support/device_test.h"
#include "support/screen_driver.h"

class ScreenTest : public testing::Test, protected ScreenDriver {
protected:
    explicit ScreenTest(engine::DeviceOptions options = {}) : device(std::move(options)) {}

    TestDevice device;
};
