/*
 * Reads the regions' hubs once, at construction, and answers each lookup from memory: the override
 * first, then the file's entry, then a default one.
 */
#include "online/session/hub_settings.h"

#include "engine/core/device.h"
#include "engine/core/json.h"
#include "engine/core/record.h"

namespace online {

BOOST_DESCRIBE_STRUCT(HubSettings::Entry, (), (code, host, port, count))
BOOST_DESCRIBE_STRUCT(HubSettings::File, (), (regions))

HubSettings::HubSettings() {
    const std::string path = engine::device().assetFile("Settings/Hubs.json");
    // A missing file is read as an empty object. Text that cannot be parsed is logged and leaves
    // no regions.
    if (const auto read = engine::parseRecord<File>(engine::readFile(path).value_or("{}"))) file = *read;
    else engine::logError(path + " cannot be read");
}

hub::Region HubSettings::regionOf(std::string_view code) const {
    const auto entry = std::ranges::find(file.regions, code, &Entry::code);
    hub::Region region = everywhere.value_or(entry == file.regions.end() ? Entry() : *entry);
    // A count of 0 becomes 1.
    region.count = std::clamp(region.count, 1, hub::mostHubs);
    return region;
}

}  // namespace online
