/*
 * Measures the narrowest gap between shapes of several fixtures by asking the solver's distance
 * routine for one pair after another. The places are passed in, so a shape can be tried where it
 * is not yet.
 */
#include "engine/physics/inner/gap.h"

#include <box2d/b2_distance.h>

#include "engine/physics/inner/shape.h"

namespace engine::physics {

Gap gapBetween(const b2Shape& first, const b2Transform& firstPlace, const Shape& second,
               const b2Transform& secondPlace) {
    Gap narrowest;
    b2DistanceInput input;
    input.proxyA.Set(&first, 0);
    input.transformA = firstPlace;
    input.transformB = secondPlace;
    input.useRadii = false;
    for (const b2Fixture* const fixture : second.fixtures()) {
        input.proxyB.Set(fixture->GetShape(), 0);
        b2SimplexCache cache{};
        b2DistanceOutput cores;
        b2Distance(&cores, &cache, &input);

        // The distance is between the cores without their radii, so an overlap can show as a
        // negative width: circles of radius 0.5 with centres 0.8 apart give -0.2.
        const float width = cores.distance - input.proxyA.m_radius - input.proxyB.m_radius;
        if (width < narrowest.width) {
            const b2Vec2 normal = toSolver(fromSolver(cores.pointB - cores.pointA).unit());
            narrowest = {width, cores.pointB - std::min(input.proxyB.m_radius, cores.distance) * normal, normal};
        }
    }
    return narrowest;
}

Gap gapBetween(const Shape& first, const b2Transform& firstPlace, const Shape& second, const b2Transform& secondPlace) {
    Gap narrowest;
    for (const b2Fixture* const fixture : first.fixtures()) {
        const Gap gap = gapBetween(*fixture->GetShape(), firstPlace, second, secondPlace);
        narrowest = gap.width < narrowest.width ? gap : narrowest;
        // The first closed gap ends the search, so it need not be the deepest one.
        if (narrowest.closed()) break;
    }
    return narrowest;
}

}  // namespace engine::physics
