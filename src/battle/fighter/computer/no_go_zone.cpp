/*
 * Keeps a list of the zones that are enabled, and tests a point against each in that zone's own
 * axes; enabling adds a pointer, disabling takes it out.
 */
#include "battle/fighter/computer/no_go_zone.h"

#include "engine/core.h"

using namespace engine;

namespace {
const Registered<NoGoZone> registered;

struct ShownZones {
    std::vector<const NoGoZone*> all;
};
}  // namespace

bool NoGoZone::anyCovers(Vec2 place) {
    return std::ranges::any_of(the<ShownZones>().all, [place](const NoGoZone* zone) {
        return zone->area.contains(zone->object->pose().toLocal(place));
    });
}

void NoGoZone::enabled() { the<ShownZones>().all.push_back(this); }

void NoGoZone::disabled() { std::erase(the<ShownZones>().all, this); }
