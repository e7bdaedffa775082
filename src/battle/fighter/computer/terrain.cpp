#include "battle/fighter/computer/terrain.h"

#include "engine/core/device.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"

using namespace engine;

namespace {

constexpr float deepestDrop = 30;
constexpr int hurtingScenery = 13;
constexpr LayerMask deadly = layers::bit(hurtingScenery) | layers::bit(layers::killZone);

}  // namespace

std::optional<float> terrain::floorBelow(Vec2 from) {
    const auto hit = the<Physics>().ray(from, {0, -1}, deepestDrop, layers::scenery | deadly);
    if (!hit || (layers::bit(hit->collider->object->layer()) & deadly)) return std::nullopt;
    return hit->point.y;
}

std::optional<float> terrain::obstacle(Vec2 from, Vec2 to) {
    const auto hit = the<Physics>().ray(from, (to - from).unit(), distance(from, to), layers::scenery);
    return hit ? std::optional(hit->distance) : std::nullopt;
}
