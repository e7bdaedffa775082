#include "battle/weapon/tools/carrying.h"

#include "battle/fighter/fighter.h"
#include "battle/map/ceiling.h"
#include "battle/map/map_reset.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace weapons {
namespace {

constexpr float halfWidth = 0.5f;
constexpr float limbRoom = 0.3f, headRoom = 0.55f;
constexpr float searchStride = 0.5f, widestSearch = 8;

/// Downwards there is no end but the kill zone. Upwards he may just touch the ceiling, which throws him back.
Vec2 keptInArena(Vec2 hips) {
    constexpr float touch = 0.1f;
    const MapReset* const map = MapReset::current();
    if (!map) return hips;
    return {std::clamp(hips.x, map->arena.min.x + halfWidth, map->arena.max.x - halfWidth),
            std::min(hips.y, map->ceiling + touch)};
}

LayerMask enemyBodies(const Fighter& fighter) {
    LayerMask mask = 0;
    for (const int layer : layers::body) mask |= layers::bit(layer);
    return mask & fighter.enemyMask();
}

bool isClearOf(LayerMask mask, const Fighter& fighter, Vec2 hips, float share = 1) {
    const Filter solids{.mask = mask, .triggers = false};
    return std::ranges::all_of(fighter.parts(), [&](const Body* part) {
        const float room =
            (part == fighter.headRigibody ? headRoom : limbRoom) * share * std::abs(part->object->scale().x);
        // A part that is out of the world does not know its middle.
        const Collider* const shape = part->object->get<Collider>();
        Vec2 middle;
        if (shape)
            for (const Vec2 corner : shape->points) middle += corner / float(shape->points.size());
        const Vec2 there = part->object->pose().toWorld(middle) + hips - fighter.position();
        return the<Physics>().overlapCircle(there, room, solids).empty();
    });
}

std::optional<Vec2> freePlaceNear(const Fighter& fighter, Vec2 hips) {
    // Upwards first: mostly it is the floor that is in the way.
    static constexpr Vec2 ways[] = {{0, 1}, {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {-1, -1}, {1, -1}, {0, -1}};
    const LayerMask mask = layers::scenery | layers::bit(layers::killZone) | enemyBodies(fighter);
    if (isClearOf(mask, fighter, hips)) return hips;
    for (float away = searchStride; away <= widestSearch; away += searchStride)
        for (const Vec2 way : ways)
            if (const Vec2 place = keptInArena(hips + way.unit() * away); isClearOf(mask, fighter, place)) return place;
    return std::nullopt;
}

}  // namespace

void carry(const Fighter& fighter, Vec2 velocity) {
    velocity = battle::Ceiling::throwing(fighter).value_or(velocity);
    const Vec2 way = keptInArena(fighter.position() + velocity * stepSeconds) - fighter.position();
    for (Body* const body : fighter.figure()) {
        body->setVelocity({});
        body->moveBy(way);
    }
}

bool reel(const Fighter& fighter, Vec2 to, float speed, float within) {
    const Vec2 way = keptInArena(to) - fighter.position();
    if (way.length() <= within) return true;
    carry(fighter, (way / stepSeconds).limited(speed));
    return false;
}

void halt(const Fighter& fighter) {
    for (Body* const body : fighter.figure()) body->stop();
}

bool leap(Fighter& fighter, Vec2 hips) {
    const std::optional<Vec2> place = freePlaceNear(fighter, keptInArena(hips));
    if (place && fighter.decides()) {
        fighter.teleport(*place);
        halt(fighter);
    }
    return place.has_value();
}

void stepOut(Fighter& fighter) {
    // He may stand on the scenery, but something that moves may have come to where he was out of the world.
    constexpr float middleOnly = 0.1f;
    const Vec2 hips = fighter.position();
    if (!fighter.decides() ||
        (isClearOf(enemyBodies(fighter), fighter, hips) && isClearOf(layers::scenery, fighter, hips, middleOnly)))
        return;
    if (const std::optional<Vec2> place = freePlaceNear(fighter, hips)) fighter.teleport(*place);
}

}  // namespace weapons
