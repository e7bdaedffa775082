/*
 * Reads from the solver how two shapes meet, and gives the result as seen from the first one.
 * `meetingOf` takes a contact in the solver's own order of fixtures; `meetingNow` searches for the
 * contact of two given shapes and turns the result round if the solver holds them the other way.
 */
#include "engine/physics/inner/meeting.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/shape.h"

namespace engine::physics {

Meeting meetingOf(const b2Contact& contact) {
    const b2Body& first = *contact.GetFixtureA()->GetBody();
    const b2Body& second = *contact.GetFixtureB()->GetBody();
    b2WorldManifold manifold;
    contact.GetWorldManifold(&manifold);

    Meeting meeting;
    meeting.velocities = {fromSolver(first.GetLinearVelocity()), fromSolver(second.GetLinearVelocity())};
    meeting.relativeVelocity = fromSolver(second.GetLinearVelocityFromWorldPoint(manifold.points[0]) -
                                          first.GetLinearVelocityFromWorldPoint(manifold.points[0]));
    meeting.normal = fromSolver(manifold.normal);
    meeting.pointCount = static_cast<std::size_t>(contact.GetManifold()->pointCount);
    std::transform(manifold.points, manifold.points + meeting.pointCount, meeting.points.begin(), fromSolver);
    return meeting;
}

Meeting meetingNow(const Shape& first, const Shape& second, const Meeting& known) {
    // A shape that is not built has no solver body to ask, so the loop is skipped and `known`
    // comes back. Where several fixtures touch, the first contact found is taken.
    for (const b2ContactEdge* edge = first.built() ? first.solid().GetContactList() : nullptr; edge;
         edge = edge->next) {
        const Shape* const a = &Shape::of(*edge->contact->GetFixtureA());
        const Shape* const b = &Shape::of(*edge->contact->GetFixtureB());
        if (edge->contact->IsTouching() && ((a == &first && b == &second) || (a == &second && b == &first))) {
            const Meeting meeting = meetingOf(*edge->contact);
            return a == &first ? meeting : meeting.reversed();
        }
    }
    return known;
}

Meeting parting(const Shape& first, const Shape& second) {
    // A shape that is not built counts as standing still. The relative velocity below leaves out
    // spin, as there is no point of contact to measure it at.
    const auto velocityOf = [](const Shape& shape) {
        return shape.built() ? fromSolver(shape.solid().GetLinearVelocity()) : Vec2{};
    };
    return {{velocityOf(first), velocityOf(second)}, velocityOf(second) - velocityOf(first)};
}

}  // namespace engine::physics
