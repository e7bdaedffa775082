// Holds the document that the configuration service has sent. The game reads nothing of it.
#pragma once

#include <boost/describe.hpp>

#include "engine/core/device.h"

namespace Config {

struct ConfigData {};
BOOST_DESCRIBE_STRUCT(ConfigData, (), ())

struct CorvelConfig {
    static CorvelConfig& getInstance() { return engine::the<CorvelConfig>(); }

    ConfigData config;
};

}  // namespace Config
