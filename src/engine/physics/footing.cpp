/*
 * Walks the solver's contacts of a body and looks for one with scenery whose normal shows that it
 * lies underneath; a body without a solver body stands on nothing.
 */
#include "engine/physics/footing.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/layers.h"

namespace engine {

bool standsOnScenery(const Body& body) {
    const physics::Rigid* const rigid = physics::Rigid::of(&body);
    b2Body* const solid = rigid ? rigid->solid() : nullptr;
    for (b2ContactEdge* edge = solid ? solid->GetContactList() : nullptr; edge; edge = edge->next) {
        b2Contact& contact = *edge->contact;
        const bool isFirst = contact.GetFixtureA()->GetBody() == solid;
        const physics::Shape& other = physics::Shape::of(isFirst ? *contact.GetFixtureB() : *contact.GetFixtureA());
        if (!contact.IsTouching() || !(layers::bit(other.layer()) & layers::scenery)) continue;
        b2WorldManifold manifold;
        contact.GetWorldManifold(&manifold);
        // The solver's normal runs from fixture A to B, so its sign depends on which one is the
        // body's. Above 0.5, the way to the scenery is less than 60 degrees off straight down.
        if ((isFirst ? -manifold.normal.y : manifold.normal.y) > 0.5f) return true;
    }
    return false;
}

}  // namespace engine
