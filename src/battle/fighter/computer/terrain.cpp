/*
 * Answers the questions about the map with single rays. Floors and drifts come from the first
 * thing hit straight below, so anything deadly hides the floor beneath it. Walls are looked for in
 * the scenery layers alone.
 */
#include "battle/fighter/computer/terrain.h"

#include "battle/fighter/computer/no_go_zone.h"
#include "engine/core/device.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"

using namespace engine;

namespace {

constexpr float deepestDrop = 30;
constexpr int hurtingScenery = 13;
constexpr LayerMask deadly = layers::bit(hurtingScenery) | layers::bit(layers::killZone);

std::optional<Hit> firstBelow(Vec2 from) {
    return the<Physics>().ray(from, {0, -1}, deepestDrop, layers::scenery | deadly);
}

}  // namespace

std::optional<float> terrain::floorBelow(Vec2 from) {
    const auto hit = firstBelow(from);
    // The zones are asked about the point that was hit, not about the place looked from.
    if (!hit || (layers::bit(hit->collider->object->layer()) & deadly) || NoGoZone::anyCovers(hit->point))
        return std::nullopt;
    return hit->point.y;
}

Vec2 terrain::driftBelow(Vec2 from) {
    const auto hit = firstBelow(from);
    const Body* const body = hit ? hit->collider->body() : nullptr;
    // Only kinematic bodies count as moving ground; anything else, or nothing below, gives zero.
    return body && body->kind == BodyKind::Kinematic ? body->velocity() : Vec2{};
}

std::optional<float> terrain::obstacle(Vec2 from, Vec2 to) {
    // The distance returned is measured from the first point.
    const auto hit = the<Physics>().ray(from, (to - from).unit(), distance(from, to), layers::scenery);
    return hit ? std::optional(hit->distance) : std::nullopt;
}
