/*
 * Turns a collider into fixtures, on the body of the nearest Rigid at or above its object or else
 * on a static body of its own. sync() takes pose, material, outline and form in turn; what has
 * changed marks the fixtures outdated, and build() then makes all of them anew. While building it
 * gathers mass, reach and thickness, from which Rigid::weigh() works out the whole body.
 */
#include "engine/physics/inner/shape.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/world.h"

namespace engine::physics {
namespace {

constexpr float sceneryFriction = 0.6f;

/// Up to the rounding that comes with a way through world coordinates.
bool alike(const Pose& a, const Pose& b) {
    // Angles are not wrapped: a full turn apart counts as different, which only costs a rebuild.
    return distance(a.position, b.position) < 1e-4f && std::abs(a.angle - b.angle) < 1e-2f &&
           distance(a.stretch, b.stretch) < 1e-5f;
}

}  // namespace

Shape::Shape(Collider& collider, World& world) : collider(collider), world(world), number(world.newNumber()) {
    world.shapes.add(*this);
    world.markChanged();
}

// The fixtures go first, as they carry a pointer to this shape.
Shape::~Shape() {
    loseBody();
    world.contacts.forget(*this);
    world.shapes.remove(*this);
}

void Shape::markPosed() {
    posed_ = true;
    world.markChanged();
}

// Leaves both marks set, so that the next sync() looks for a body again and rebuilds.
void Shape::unbuild() {
    dropFixtures();
    if (scenery_) world.solver().DestroyBody(std::exchange(scenery_, nullptr));
    outdated_ = true;
    markPosed();
}

void Shape::loseBody() {
    unbuild();
    // Detached before weighing, so that the body no longer counts this shape. Without a body this
    // is just unbuild().
    if (Rigid* const rigid = std::exchange(rigid_, nullptr)) {
        rigid->detach(*this);
        rigid->weigh();
    }
}

void Shape::dropFixtures() {
    // The library resets the body's mass with a destroyed fixture, so a body that lives on has to
    // be weighed afterwards.
    for (b2Fixture* const fixture : fixtures_) fixture->GetBody()->DestroyFixture(fixture);
    fixtures_.clear();
}

void Shape::sync() {
    if (posed_) takePose();
    // The body is not simulated, so there is nothing to build on. The outdated mark stays until
    // there is.
    if (rigid_ && !rigid_->solid()) return;
    takeMaterial();
    if (collider.points != points_) {
        points_ = collider.points;
        Outline outline;
        std::ranges::transform(points_, std::back_inserter(outline), toSolver);
        // The pieces stay in the collider's own coordinates, so a new pose or offset does not need
        // another cut.
        pieces_ = convexPieces(std::move(outline));
        outdated_ = true;
    }
    const Form form{collider.size, collider.radius, collider.offset, collider.trigger, collider.object->layer()};
    if (outdated_ || form != form_) {
        form_ = form;
        build();
    }
}

void Shape::takePose() {
    if (Rigid* const rigid = Rigid::atOrAbove(collider.object); rigid != rigid_) {
        loseBody();
        rigid_ = rigid;
        if (rigid_) rigid_->attach(*this);
    }
    // Cleared only here, because loseBody() sets it again.
    posed_ = false;

    const Pose pose = collider.object->pose();
    // The stretch stays that of the world, since solver bodies have no scale and it must go into
    // the corners.
    Pose onBody{.stretch = pose.stretch};
    if (rigid_) {
        const Pose carrier = rigid_->body.object->pose();
        // With the carrier at (5, 0) turned by 180 degrees, a shape at (7, 0) gets (-2, 0). A
        // shape that moves along with its body keeps this pose and is not rebuilt.
        onBody.position = (pose.position - carrier.position).turned(-carrier.angle);
        onBody.angle = pose.angle - carrier.angle;
    } else {
        if (!scenery_) {
            const b2BodyDef definition;
            scenery_ = world.solver().CreateBody(&definition);
        }
        // The body itself takes the place and angle, so moving scenery needs no new fixtures
        // unless its stretch changes.
        if (usable(pose)) scenery_->SetTransform(toSolver(pose.position), radians(pose.angle));
    }
    if (!alike(onBody, onBody_)) {
        onBody_ = onBody;
        outdated_ = true;
    }
}

void Shape::takeMaterial() {
    // The collider's own value wins, then the body's, then the one for scenery.
    const float friction = nonNegative(collider.friction.value_or(rigid_ ? rigid_->body.friction : sceneryFriction));
    const float bounce = nonNegative(collider.bounce.value_or(rigid_ ? rigid_->body.bounce : 0));
    // Standing contacts keep the mix that they began with, so the fixtures are made anew.
    outdated_ = outdated_ || friction != friction_ || bounce != bounce_;
    friction_ = friction;
    bounce_ = bounce;
}

void Shape::build() {
    dropFixtures();
    outdated_ = false;
    bulk_ = {0, {0, 0}, 0};
    thickness_ = b2_maxFloat;
    reach_ = 0;

    b2Body& holder = rigid_ ? *rigid_->solid() : *scenery_;
    // Points win over a radius, and a radius over the size.
    if (!points_.empty()) {
        for (const Outline& piece : pieces_) addPolygon(holder, piece);
    } else if (form_.radius > 0) {
        b2CircleShape circle;
        circle.m_p = toSolver(onBody_.toWorld(form_.offset));
        // A circle stays round and takes the larger stretch: radius 0.5 under (-2, 1) becomes 1.
        circle.m_radius = form_.radius * std::max(std::abs(onBody_.stretch.x), std::abs(onBody_.stretch.y));
        if (circle.m_radius >= b2_linearSlop && usable(circle.m_radius) && usable(fromSolver(circle.m_p))) {
            thickness_ = 2 * circle.m_radius;
            reach_ = circle.m_p.Length() + circle.m_radius;
            addFixture(holder, circle);
        }
    } else {
        const Vec2 half = form_.size / 2;
        addPolygon(holder, {{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}});
    }

    // Until here the centre is a sum weighted by mass: 1 at x = 0 and 3 at x = 4 give 12, and so
    // 3. Without fixtures there would be a division by zero.
    if (built()) bulk_.center *= 1 / bulk_.mass;
    if (rigid_) {
        rigid_->fresh = true;
        rigid_->weigh();
    }
}

void Shape::addPolygon(b2Body& holder, Outline piece) {
    for (b2Vec2& corner : piece) {
        corner = toSolver(onBody_.toWorld(fromSolver(corner) + form_.offset));
        // Corners of a piece that is then refused count too, so the reach may be too large but not
        // too small.
        reach_ = std::max(reach_, corner.Length());
    }
    if (const auto polygon = usable(reach_) ? polygonOf(std::move(piece)) : std::nullopt) {
        thickness_ = std::min(thickness_, thicknessOf(*polygon));
        addFixture(holder, *polygon);
    }
}

void Shape::addFixture(b2Body& holder, const b2Shape& geometry) {
    b2FixtureDef definition;
    definition.shape = &geometry;
    definition.friction = friction_;
    definition.restitution = bounce_;
    definition.userData.pointer = reinterpret_cast<std::uintptr_t>(this);
    // The library copies the geometry, so the caller's local may go.
    fixtures_.push_back(holder.CreateFixture(&definition));

    b2MassData piece;
    // Density 1 gives proportions, which weigh() scales to the body's mass. The inertia is about
    // the body's origin, so pieces can simply be added up.
    geometry.ComputeMass(&piece, 1);
    bulk_.mass += piece.mass;
    bulk_.center += piece.mass * piece.center;
    bulk_.I += piece.I;
}

b2AABB Shape::bounds() const {
    // Needs at least one fixture. Circles and polygons have a single child, number 0.
    b2AABB bounds = fixtures_.front()->GetAABB(0);
    for (const b2Fixture* const fixture : fixtures_) bounds.Combine(fixture->GetAABB(0));
    return bounds;
}

}  // namespace engine::physics
