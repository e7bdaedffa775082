#pragma once

#include "hub/player/region.h"

namespace online {

/// `the<HubSettings>()`: where each region's hubs are, by Settings/Hubs.json. One that it leaves out is on this
/// machine.
class HubSettings {
public:
    struct Entry : hub::Region {
        std::string code;
    };
    struct File {
        std::vector<Entry> regions;
    };

    HubSettings();
    hub::Region regionOf(std::string_view code) const;

    File file;
    /// Overrules the file, for all regions: `./play --hub ADDRESS`.
    std::optional<hub::Region> everywhere;
};

}  // namespace online
