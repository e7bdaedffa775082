/*
 * Goes over the built shapes after a step and reports touches between pairs that the solver does
 * not deal with. Each shape is first boiled down to a candidate with a box, layer bits and flags,
 * so that pairs can be ruled out cheaply. For a pair that is left, the gap is measured where the
 * bodies stand now; if it is open and one side is fast, their recorded paths are searched piece by
 * piece. The paths come from Rigid, so the step's last moment must be recorded before this runs.
 */
#include "engine/physics/inner/overlaps.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/contact_list.h"
#include "engine/physics/inner/gap.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"

namespace engine::physics {
namespace {

// The index runs from 0, before the first piece, to piecesPerStep, after the last. A shape without
// a Rigid has no path: it stands still, with velocity and spin left at zero.
Moment momentOf(const Shape& shape, int index) {
    if (shape.rigid()) return shape.rigid()->path()[static_cast<std::size_t>(index)];
    return {shape.solid().GetPosition(), shape.solid().GetAngle()};
}

/// One piece of a shape's way through the step.
struct Stride {
    Moment from, to;
    float reach;

    Stride(const Shape& shape, int piece)
        : from(momentOf(shape, piece)), to(momentOf(shape, piece + 1)), reach(shape.reach()) {}

    b2Vec2 way() const { return to.position - from.position; }
    // No point of the shape lies farther from the body's origin than its reach, so none turns
    // through a longer arc: 0.1 radians at a reach of 2 make at most 0.2.
    float swing() const { return std::abs(to.angle - from.angle) * reach; }
    b2Transform at(float share) const {
        return {from.position + share * way(), b2Rot(mix(from.angle, to.angle, share))};
    }
};

Meeting meetingAt(const Gap& gap, const Shape& first, const Shape& second, int index) {
    const auto velocityAtPoint = [&](const Shape& shape) {
        const Moment moment = momentOf(shape, index);
        // The solver's velocity is that of the centre of mass, so the arm of the spin has to start
        // there and not at the body's origin.
        const b2Vec2 centre = moment.position + b2Mul(b2Rot(moment.angle), shape.solid().GetLocalCenter());
        return fromSolver(moment.velocity + b2Cross(moment.spin, gap.point - centre));
    };
    return {.velocities = {fromSolver(momentOf(first, index).velocity), fromSolver(momentOf(second, index).velocity)},
            .relativeVelocity = velocityAtPoint(second) - velocityAtPoint(first),
            .normal = fromSolver(gap.normal),
            .points = {fromSolver(gap.point)},
            .pointCount = 1};
}

std::optional<Meeting> meetingOnTheWay(const Shape& first, const Shape& second) {
    for (int piece = 0; piece < piecesPerStep; ++piece) {
        const Stride a(first, piece);
        const Stride b(second, piece);
        const auto gapAt = [&](float share) { return gapBetween(first, a.at(share), second, b.at(share)); };
        // The way of one body relative to the other plus both swings bounds how far the gap can
        // close within this piece.
        if (const auto touch = firstTouch((a.way() - b.way()).Length() + a.swing() + b.swing(), gapAt))
            return meetingAt(touch->gap, first, second, piece);
    }
    return std::nullopt;
}

bool joined(const b2Body& first, const b2Body& second) {
    // A joint stands in the lists of both its bodies, so searching one list is enough.
    for (const b2JointEdge* edge = first.GetJointList(); edge; edge = edge->next)
        if (edge->other == &second) return true;
    return false;
}

void look(Shape& first, Shape& second, bool fast, ContactList& contacts) {
    if (&first.solid() == &second.solid() || joined(first.solid(), second.solid())) return;
    const Gap gap = gapBetween(first, first.solid().GetTransform(), second, second.solid().GetTransform());
    if (gap.closed()) contacts.overlapped(first, second, meetingAt(gap, first, second, piecesPerStep), true);
    else if (const auto meeting = fast ? meetingOnTheWay(first, second) : std::nullopt)
        contacts.overlapped(first, second, *meeting, false);
}

}  // namespace

Overlaps::Candidate Overlaps::candidateFor(Shape& shape) {
    const Rigid* const rigid = shape.rigid();
    const BodyKind kind = rigid ? rigid->body.kind : BodyKind::Static;
    const bool ofTheMap = layers::roleOf(shape.layer()) == layers::Role::None;
    Candidate candidate{.shape = &shape,
                        .bounds = shape.bounds(),
                        .layer = layers::bit(shape.layer()),
                        .meets = layers::metBy(shape.layer()),
                        .trigger = shape.trigger(),
                        .unsolved = shape.solid().GetType() != b2_dynamicBody,
                        .masonry = ofTheMap && kind != BodyKind::Dynamic && !shape.trigger(),
                        .plain = ofTheMap && kind == BodyKind::Static,
                        .fast = rigid && rigid->travelled() > fastWay};
    if (candidate.fast) {
        // A square of this half width holds the shape at any angle. The joined squares also cover
        // the straight way between two places: 0 and 3 with a reach of 1 span -1 to 4, before the
        // radius is added.
        const b2Vec2 reach(shape.reach() + b2_polygonRadius, shape.reach() + b2_polygonRadius);
        for (const Moment& moment : rigid->path())
            candidate.bounds.Combine({moment.position - reach, moment.position + reach});
    }
    return candidate;
}

// A kill zone over the foot of a cliff is no news to anybody. Nor are the blocks of a wall: masonry does not search.
bool Overlaps::isOurs(const Candidate& first, const Candidate& second) {
    const bool leftOut = first.trigger || second.trigger || (first.unsolved && second.unsolved);
    return leftOut && !(first.plain && second.plain);
}

void Overlaps::find(const Roster<Shape>& shapes, ContactList& contacts) {
    candidates_.clear();
    for (Shape* const shape : shapes)
        if (shape->built()) candidates_.push_back(candidateFor(*shape));
    for (const Candidate& searcher : candidates_) {
        if (!searcher.searches()) continue;
        for (const Candidate& other : candidates_) {
            const bool near = (searcher.meets & other.layer) && b2TestOverlap(searcher.bounds, other.bounds);
            // If both sides search, the pair comes up twice and only the earlier candidate's turn
            // counts: 0 looks at 1, then 1 leaves out 0. Equality leaves out the candidate itself.
            // Comparing addresses works because both are in one vector, which must not change
            // during the loops.
            const bool hasLooked = other.searches() && &other <= &searcher;
            if (near && !hasLooked && isOurs(searcher, other))
                look(*searcher.shape, *other.shape, searcher.fast || other.fast, contacts);
        }
    }
}

}  // namespace engine::physics
