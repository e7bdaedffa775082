/*
 * Carries the fields of a Body and the pose of its object over into a solver body. sync() compares
 * them with the copies taken last time and redoes what differs: existence, pose, kind, then mass.
 * The steps lean on each other, since a change of kind ends in weigh() and weigh() ends in pin().
 * Shapes attach themselves and make their own fixtures, and weigh() sums up what they report.
 */
#include "engine/physics/inner/rigid.h"

#include <box2d/box2d.h>

#include <algorithm>

#include "engine/physics/inner/link.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/inner/world.h"

namespace engine::physics {
namespace {

constexpr float shapelessRadius = 0.1f;  // a body that never had a shape turns like a disc of this size
constexpr float leastMass = 1e-4f;
// Differences up to these two count as rounding between object and solver, not as a move. The
// angle is in degrees.
constexpr float samePlace = 1e-5f;
constexpr float sameAngle = 5e-3f;

// A body frozen in every way becomes static whatever its kind, and so needs no pin.
b2BodyType typeFor(BodyKind kind, int frozen) {
    if (kind == BodyKind::Static || frozen == Freeze::all) return b2_staticBody;
    return kind == BodyKind::Dynamic ? b2_dynamicBody : b2_kinematicBody;
}

}  // namespace

// Until a shape has been weighed, the inertia is that of a disc, half the squared radius for each
// unit of mass: 0.1 gives 0.005.
Rigid::Rigid(Body& body, World& world)
    : body(body), world(world), inertiaPerMass_(shapelessRadius * shapelessRadius / 2) {
    world.rigids.add(*this);
    world.markChanged();
    sync();
}

Rigid::~Rigid() {
    unbuild();
    // Walks a copy, because loseBody() calls detach(), which erases from the list. The weigh() it
    // also calls returns at once, as the solver's body is gone by now.
    for (Shape* shape : std::vector(shapes_)) shape->loseBody();
    world.passes.forget(*this);
    world.rigids.remove(*this);
}

Rigid* Rigid::of(const b2Body& solid) {
    // This version of the library has no const access to user data.
    return reinterpret_cast<Rigid*>(const_cast<b2Body&>(solid).GetUserData().pointer);
}

// Starts with the object itself, so a search for a carrier has to begin at the parent. Null gives
// null.
Rigid* Rigid::atOrAbove(const Object* object) {
    for (; object; object = object->parent())
        if (Rigid* rigid = of(object->get<Body>())) return rigid;
    return nullptr;
}

void Rigid::markPosed() {
    posed_ = true;
    world.markChanged();
}

void Rigid::sync() {
    if (body.simulated != (solid_ != nullptr)) body.simulated ? build() : unbuild();
    if (!solid_) return;
    if (posed_) takePose();
    if (body.kind != kind_ || (body.frozen & Freeze::all) != frozen_) takeKind();
    if (body.mass != mass_ || body.centreShift != centreShift_) weigh();
}

// The body must be simulated, as solid_ is dereferenced. A shape that syncs here and is rebuilt
// calls weigh() itself.
b2Body& Rigid::weighed() {
    world.catchUp();
    for (Shape* const shape : shapes_) shape->sync();
    return *solid_;
}

void Rigid::build() {
    b2BodyDef definition;
    definition.allowSleep = false;
    definition.userData.pointer = reinterpret_cast<std::uintptr_t>(this);
    solid_ = world.solver().CreateBody(&definition);
    fresh = true;
    // The pose comes before the kind, since takeKind() may pin the body at the place where it then
    // is.
    takePose();
    takeKind();
    world.markChanged();
}

void Rigid::unbuild() {
    if (!solid_) return;
    // The library would destroy joints and fixtures with their body and leave their keepers dangling.
    for (b2JointEdge* edge = solid_->GetJointList(); edge;) {
        Link* link = Link::of(*edge->joint);
        // Moves on before the cut, because the edge is part of the joint.
        edge = edge->next;
        if (link) link->cut();
    }
    // Shapes reach the body through their fixtures, so they can still drop them with solid_
    // already null. They must do so before DestroyBody() frees the fixtures.
    b2Body* const solid = std::exchange(solid_, nullptr);
    for (Shape* shape : shapes_) shape->unbuild();
    world.solver().DestroyBody(solid);
    pin_ = nullptr;
    forgetPushes();
    body.object->setLoose(false);
}

void Rigid::takePose() {
    posed_ = false;
    const Pose pose = body.object->pose();
    if (!usable(pose)) return;
    const bool stretched = std::exchange(stretch_, pose.stretch) != pose.stretch;
    carried_ = atOrAbove(body.object->parent()) != nullptr;

    // The shift of the centre is scaled by the stretch, so the centre has to be worked out anew.
    if (stretched) weigh();

    const bool isTurned = std::abs(pose.angle - degrees(solid_->GetAngle())) > sameAngle;
    const bool isMoved = distance(pose.position, fromSolver(solid_->GetPosition())) > samePlace;
    if (!isMoved && !isTurned) return;
    // A move was meant from where the body was.
    if (isMoved) way.reset();
    if (isTurned) turn.reset();
    solid_->SetTransform(toSolver(pose.position), radians(pose.angle));
    ++teleports_;
    // The old pin still holds the body to the place it was moved from.
    pin();
}

void Rigid::takeKind() {
    kind_ = body.kind;
    frozen_ = body.frozen & Freeze::all;
    const b2BodyType type = typeFor(kind_, frozen_);
    fresh = fresh || type != solid_->GetType();
    // Setting type or rotation lock makes the library work out the mass again. That can shift the
    // centre, and with it the velocity of a spinning body, so the old velocity is put back at the
    // end without its frozen part.
    const b2Vec2 velocity = solid_->GetLinearVelocity();
    solid_->SetType(type);
    solid_->SetFixedRotation((frozen_ & Freeze::rotation) != 0);
    weigh();

    solid_->SetLinearVelocity(unfrozen(fromSolver(velocity)));
    if (type == b2_staticBody) forgetPushes();
    body.object->setLoose(kind_ == BodyKind::Dynamic);
}

void Rigid::pin() {
    if (pin_) world.solver().DestroyJoint(std::exchange(pin_, nullptr));
    const int held = frozen_ & Freeze::position;
    if (held == Freeze::none || solid_->GetType() != b2_dynamicBody) return;
    if (held == Freeze::position) {
        b2RevoluteJointDef definition;
        definition.Initialize(&world.ground(), solid_, solid_->GetWorldCenter());
        pin_ = world.solver().CreateJoint(&definition);
    } else {
        b2WheelJointDef definition;
        // The axis is the one left free: with x frozen the body slides along y. The joint has no
        // spring or limit by default, so nothing else holds it back.
        const b2Vec2 freeAxis = held == Freeze::x ? b2Vec2(0, 1) : b2Vec2(1, 0);
        definition.Initialize(&world.ground(), solid_, solid_->GetWorldCenter(), freeAxis);
        pin_ = world.solver().CreateJoint(&definition);
    }
}

void Rigid::attach(Shape& shape) { shapes_.push_back(&shape); }

void Rigid::detach(Shape& shape) { std::erase(shapes_, &shape); }

// The library forgets a set mass with every change of type, rotation lock or shapes.
void Rigid::weigh() {
    if (!solid_) return;
    mass_ = body.mass;
    centreShift_ = body.centreShift;

    // Triggers count only on a body that has nothing solid.
    const bool anySolid =
        std::ranges::any_of(shapes_, [](Shape* shape) { return shape->built() && !shape->trigger(); });
    b2MassData sum{0, {0, 0}, 0};
    thickness_ = b2_maxFloat;
    reach_ = 0;
    for (const Shape* shape : shapes_) {
        if (!shape->built()) continue;
        reach_ = std::max(reach_, shape->reach());
        if (!shape->trigger()) thickness_ = std::min(thickness_, shape->thickness());
        if (!shape->trigger() || !anySolid) {
            sum.mass += shape->bulk().mass;
            sum.center += shape->bulk().mass * shape->bulk().center;
            sum.I += shape->bulk().I;
        }
    }
    // Without any mass the last centre and inertia stay.
    if (sum.mass > 0) {
        middle_ = (1 / sum.mass) * sum.center;
        // The sum is about the body's origin, so the centre's share comes off. A unit square
        // centred at (2, 0) has 4 + 1/6 there and keeps 1/6.
        inertiaPerMass_ = sum.I / sum.mass - middle_.LengthSquared();
    }

    b2MassData data;
    // A mass below the least is raised to it, and one that is not usable becomes 1.
    data.mass = usable(mass_) ? std::max(mass_, leastMass) : 1;
    data.center = middle_ + toSolver(centreShift_.scaled(stretch_));
    // The library subtracts the centre's share again and insists that something is left after rounding.
    const float offCentre = data.center.LengthSquared();
    // The library wants the inertia about the origin: mass 3, 0.5 per mass and a centre 2 away
    // make 3 * (0.5 + 4) = 13.5, of which it takes off 12.
    data.I = data.mass * (std::max(inertiaPerMass_, 1e-4f * (1 + offCentre)) + offCentre);
    // Works on dynamic bodies only, so the type must be set before.
    solid_->SetMassData(&data);
    // The centre may have moved, and the pin sits at the centre.
    pin();
}

}  // namespace engine::physics
