/*
 * Steps the world with the device, renews it when the scenes are cleared, and answers questions
 * about what is where. Except for `glimpse`, a question first lets the world catch up with what
 * was written. Overlaps and casts then gather candidates by their bounds and measure the exact gap
 * to each; rays are left to the solver's own ray cast.
 */
#include "engine/physics/physics.h"

#include <box2d/box2d.h>

#include "engine/core/scenes.h"
#include "engine/physics/inner/gap.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/inner/world.h"

namespace engine {
namespace {

using namespace physics;

bool sees(const Filter& filter, const Shape& shape) {
    return (filter.mask & layers::bit(shape.layer())) && (filter.triggers || !shape.trigger());
}

struct NearestOnRay : b2RayCastCallback {
    Filter filter;
    float length = 0;
    std::optional<Hit> hit;

    float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float share) override {
        constexpr float passThrough = -1;
        const Shape& shape = Shape::of(*fixture);
        if (!sees(filter, shape)) return passThrough;
        hit = {&shape.collider, fromSolver(point), fromSolver(normal), share * length};
        // Returning the share cuts the ray off at this hit, so a later report can only be as near
        // or nearer, and the last one written is the nearest. A share of 0.25 on a ray of length 8
        // is a distance of 2.
        return share;
    }
};

bool isWay(Vec2 from, Vec2 direction, float distance) {
    const Vec2 to = from + direction.unit() * distance;
    // The solver asserts that a ray has a length. The end points are compared because rounding can
    // swallow a short way: from x = 1e8 a distance of 1 ends where it began. A distance that is
    // not a number fails here as well.
    return usable(from) && usable(to) && distance >= 0 && !(to - from).isZero();
}

/// Those whose bounds touch `bounds`, each once, by number.
std::vector<Shape*> shapesNear(World& world, const b2AABB& bounds, const Filter& filter) {
    struct Gathering : b2QueryCallback {
        std::vector<Shape*> shapes;
        bool ReportFixture(b2Fixture* fixture) override {
            shapes.push_back(&Shape::of(*fixture));
            return true;
        }
    } gathering;
    world.solver().QueryAABB(&gathering, bounds);

    std::vector<Shape*> shapes = std::move(gathering.shapes);
    std::erase_if(shapes, [&](const Shape* shape) { return !sees(filter, *shape); });
    // A shape is reported once for each of its fixtures, in the order of the solver's tree.
    // Sorting by number brings the repeats together for `unique` and makes the order independent
    // of tree and addresses.
    std::ranges::sort(shapes, {}, &Shape::number);
    shapes.erase(std::unique(shapes.begin(), shapes.end()), shapes.end());
    return shapes;
}

}  // namespace

Physics::Physics() : world_(std::make_unique<World>()) {
    device().onPhysics.add(this, [this] { world_->step(gravity); });
    the<Scenes>().onCleared.add(this, [this] { world_->renew(); });
}

Physics::~Physics() = default;

std::optional<Hit> Physics::ray(Vec2 from, Vec2 direction, float distance, LayerMask mask) {
    // A question that can have no answer leaves the world as it is.
    if (isWay(from, direction, distance)) world_->catchUp();
    return glimpse(from, direction, distance, mask);
}

std::optional<Hit> Physics::glimpse(Vec2 from, Vec2 direction, float distance, LayerMask mask) const {
    if (!isWay(from, direction, distance)) return std::nullopt;
    NearestOnRay nearest;
    nearest.filter = {mask, false};
    nearest.length = distance;
    world_->solver().RayCast(&nearest, toSolver(from), toSolver(from + direction.unit() * distance));
    return nearest.hit;
}

std::vector<Collider*> Physics::overlapCircle(Vec2 centre, float radius, Filter filter) {
    if (!usable(centre)) return {};
    world_->catchUp();
    b2CircleShape circle;
    // A negative or unusable radius becomes 0, so the circle shrinks to its centre.
    circle.m_radius = nonNegative(radius);
    const b2Transform place(toSolver(centre), b2Rot(0));
    b2AABB bounds;
    circle.ComputeAABB(&bounds, place, 0);

    std::vector<Collider*> found;
    for (const Shape* const shape : shapesNear(*world_, bounds, filter))
        if (gapBetween(circle, place, *shape, shape->solid().GetTransform()).closed())
            found.push_back(&shape->collider);
    return found;
}

std::vector<Collider*> Physics::overlap(const Collider& collider, Filter filter) {
    std::vector<Collider*> found;
    // A cast over no way gives every hit the distance 0, and the stable sort in `cast` then keeps
    // the order by number.
    std::ranges::transform(cast(collider, {}, filter), std::back_inserter(found), &Hit::collider);
    return found;
}

std::vector<Hit> Physics::cast(const Collider& collider, Vec2 way, Filter filter) {
    Shape* const own = Shape::of(collider);
    if (!own || !usable(way)) return {};
    world_->catchUp();
    // `catchUp` does nothing unless something was marked as changed, so the shape is synced by
    // itself too. That can take away its fixtures, and `solid` needs one, hence the check
    // afterwards.
    own->sync();
    if (!own->built()) return {};
    b2AABB bounds = own->bounds();
    // The box now covers start and end: one from 0 to 1 with a way of 3 reaches from 0 to 4.
    bounds.Combine({bounds.lowerBound + toSolver(way), bounds.upperBound + toSolver(way)});

    std::vector<Hit> hits;
    for (const Shape* const other : shapesNear(*world_, bounds, filter)) {
        const auto gapAt = [&](float share) {
            b2Transform place = own->solid().GetTransform();
            place.p += toSolver(way * share);
            return gapBetween(*own, place, *other, other->solid().GetTransform());
        };
        // Shapes on the same solver body are left out, which includes the collider itself.
        if (const auto touch = &other->solid() != &own->solid() ? firstTouch(way.length(), gapAt) : std::nullopt) {
            const Gap& gap = touch->gap;
            hits.push_back(
                {&other->collider, fromSolver(gap.point), -fromSolver(gap.normal), touch->share * way.length()});
        }
    }
    std::ranges::stable_sort(hits, {}, &Hit::distance);
    return hits;
}

}  // namespace engine
