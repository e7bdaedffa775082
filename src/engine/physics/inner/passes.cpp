/*
 * Keeps the list of body pairs that were found deep inside each other, for others to ask about
 * through between(). A pair enters before a step and leaves once its bodies no longer touch. The
 * list holds bare pointers, so a Rigid must be forgotten before it is gone, which its destructor
 * sees to.
 */
#include "engine/physics/inner/passes.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/layers.h"

namespace engine::physics {
namespace {

constexpr float leaningDepth = 0.04f;  // up to here two shapes only lean on each other

// Scenery always pushes out: nobody may fall through the ground that he was put on.
bool mayBePassed(const Shape& shape) { return shape.rigid() && !(layers::bit(shape.layer()) & layers::scenery); }

bool liesInside(b2Contact& contact) {
    b2Fixture& first = *contact.GetFixtureA();
    b2Fixture& second = *contact.GetFixtureB();
    if (!mayBePassed(Shape::of(first)) || !mayBePassed(Shape::of(second))) return false;
    const b2Transform& firstPlace = first.GetBody()->GetTransform();
    const b2Transform& secondPlace = second.GetBody()->GetTransform();
    b2Manifold manifold;
    // Worked out from where the bodies are now, as the contact's stored manifold may date from
    // before a move.
    contact.Evaluate(&manifold, firstPlace, secondPlace);
    b2WorldManifold inWorld;
    inWorld.Initialize(&manifold, firstPlace, first.GetShape()->m_radius, secondPlace, second.GetShape()->m_radius);
    // Overlap is a negative separation: -0.05 is inside, -0.03 only leans. One deep point is
    // enough, and without points the answer is false.
    return std::any_of(inWorld.separations, inWorld.separations + manifold.pointCount,
                       [](float separation) { return separation < -leaningDepth; });
}

bool touch(const Rigid& first, const Rigid& second) {
    // A contact exists as soon as the boxes overlap, hence the question whether it touches. A body
    // that is not simulated touches nothing, so its pairs are dropped.
    for (b2ContactEdge* edge = first.solid() ? first.solid()->GetContactList() : nullptr; edge; edge = edge->next)
        if (edge->other == second.solid() && edge->contact->IsTouching()) return true;
    return false;
}

}  // namespace

void Passes::findAround(Rigid& rigid) {
    for (b2ContactEdge* edge = rigid.solid()->GetContactList(); edge; edge = edge->next) {
        Rigid* const other = Rigid::of(*edge->other);
        // Two bodies can share several contacts, one for each pair of fixtures, but are entered
        // once. The other side is null for scenery, which liesInside() turns down, so no null gets
        // into the list.
        if (!between(&rigid, other) && liesInside(*edge->contact)) pairs_.emplace_back(&rigid, other);
    }
}

bool Passes::between(const Rigid* first, const Rigid* second) const {
    return std::ranges::any_of(pairs_, [&](const Pair& pair) {
        return (pair.first == first && pair.second == second) || (pair.first == second && pair.second == first);
    });
}

void Passes::dropParted() {
    std::erase_if(pairs_, [](const Pair& pair) { return !touch(*pair.first, *pair.second); });
}

void Passes::forget(const Rigid& rigid) {
    std::erase_if(pairs_, [&](const Pair& pair) { return pair.first == &rigid || pair.second == &rigid; });
}

}  // namespace engine::physics
