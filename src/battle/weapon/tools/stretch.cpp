/*
 * Each frame lays the object at the start, turned along the way, and makes its sprites as long as
 * that way.
 */
#include "battle/weapon/tools/stretch.h"

#include "engine/core.h"
#include "engine/physics.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace weapons {

static const Registered<Stretch> registered;

void Stretch::lateFrame() {
    const Pose start = from->seenPose();
    Vec2 way;
    if (to) {
        way = to->seenPose().position - start.position;
    } else {
        const Vec2 along = (start.toWorld({1, 0}) - start.position).unit();
        const auto wall = the<Physics>().ray(start.position, along, reach, layers::scenery);
        // With a reach of 10 and scenery at 4, it ends at 4.
        way = along * (wall ? wall->distance : reach);
    }
    object->setPose(start.position, way.angle());
    for (Sprite* const sprite : object->all<Sprite>()) sprite->size.x = way.length();
}

}  // namespace weapons
