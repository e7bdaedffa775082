/*
 * Gives a body its simulated counterpart, a `Rigid` that exists from `enter` to `leave`, and
 * passes the game's calls on to it. Queries go through `simulation`, which first takes over the
 * fields that were written; pushes, speeds and swept moves go through `obedient`, which also
 * refuses them on a copy that another device drives. Teleports take neither way: they move the
 * object, and `changed` counts them and marks the `Rigid`.
 */
#include "engine/physics/body.h"

#include <box2d/b2_contact.h>

#include <cassert>

#include "engine/core/type.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/inner/world.h"
#include "engine/physics/physics.h"

namespace engine {

using physics::fromSolver;
using physics::Rigid;
using physics::toSolver;
using physics::usable;

static const Registered<Body> registered;

// Defined here because the header only declares `Rigid`, and a `unique_ptr` needs the whole type
// to destroy it.
Body::Body() = default;
Body::~Body() = default;

void Body::enter() {
    assert(!rigid_);
    // Being shown counts as a teleport, so whoever compares counts does not take the new place for
    // a movement from the old one.
    ++teleports_;
    rigid_ = std::make_unique<Rigid>(*this, the<Physics>().world());
    // Added to a living object, it takes over what is there already.
    for (const Component* const component : object->allBelow<Component>()) {
        if (const auto* const collider = dynamic_cast<const Collider*>(component)) {
            if (physics::Shape* const shape = physics::Shape::of(*collider)) shape->markPosed();
        } else if (Rigid* const below = Rigid::of(dynamic_cast<const Body*>(component))) {
            below->markPosed();
        }
    }
}

// Needs the `Rigid`, so it has to run before `leave` destroys it.
void Body::part() { rigid_->world.contacts.endAllOf(*this); }

void Body::leave() { rigid_.reset(); }

void Body::changed(Change change) {
    teleports_ += change == Change::place;
    rigid_->markPosed();
}

/// With all that was written taken over; none unless the body is in the world.
Rigid* Body::simulation() const {
    // The order matters: a field written just now must be taken over before `solid` is asked
    // whether the body is in the world.
    if (rigid_) rigid_->sync();
    return rigid_ && rigid_->solid() ? rigid_.get() : nullptr;
}

Rigid* Body::obedient() const { return drivenHere() ? simulation() : nullptr; }

// The result of `simulation` is dropped; the call is made for its sync, so that the change acts
// now. Merely writing the field would let a quick change there and back go unnoticed.
void Body::setKind(BodyKind newKind) {
    kind = newKind;
    simulation();
}

void Body::setSimulated(bool isSimulated) {
    simulated = isSimulated;
    simulation();
}

void Body::freeze(int bits) {
    frozen = bits;
    simulation();
}

Vec2 Body::position() const { return object->position(); }

float Body::angle() const { return object->angle(); }

Vec2 Body::centreOfMass() const {
    Rigid* const rigid = simulation();
    return rigid ? fromSolver(rigid->weighed().GetWorldCenter()) : position();
}

Vec2 Body::velocity() const {
    const Rigid* const rigid = simulation();
    return rigid ? fromSolver(rigid->solid()->GetLinearVelocity()) : Vec2{};
}

float Body::angularVelocity() const {
    const Rigid* const rigid = simulation();
    return rigid ? degrees(rigid->solid()->GetAngularVelocity()) : 0;
}

// Force times the length of a step, divided by mass; the test of the mass also keeps a body
// without any from dividing by zero.
Vec2 Body::gained() const {
    const Rigid* const rigid = simulation();
    const float moved = rigid ? rigid->solid()->GetMass() : 0;  // none if it is not dynamic
    return moved > 0 ? fromSolver(rigid->pushedBefore) * (stepSeconds / moved) : Vec2{};
}

void Body::setVelocity(Vec2 velocity) {
    if (Rigid* const rigid = obedient(); rigid && usable(velocity))
        rigid->solid()->SetLinearVelocity(rigid->unfrozen(velocity));
}

void Body::setAngularVelocity(float degreesPerSecond) {
    // Spin has a single axis, so the freeze is tested here, where a vector goes through
    // `unfrozen`.
    if (Rigid* const rigid = obedient(); rigid && usable(degreesPerSecond) && !(frozen & Freeze::rotation))
        rigid->solid()->SetAngularVelocity(radians(degreesPerSecond));
}

void Body::stop() {
    if (Rigid* const rigid = obedient()) rigid->stop();
}

void Body::force(Vec2 force) {
    // Forces are summed in the `Rigid` instead of going straight to the solver as torques do, and
    // `stop` can still drop them.
    if (Rigid* const rigid = obedient(); rigid && usable(force)) rigid->pushed += rigid->unfrozen(force);
}

void Body::forceOwn(Vec2 force) { this->force(force.turned(angle())); }

void Body::torque(float torque) {
    // The `true` wakes a sleeping body, which would otherwise ignore the torque.
    if (Rigid* const rigid = obedient(); rigid && usable(torque)) rigid->solid()->ApplyTorque(torque, true);
}

void Body::impulse(Vec2 impulse) {
    if (Rigid* const rigid = obedient(); rigid && usable(impulse))
        rigid->solid()->ApplyLinearImpulseToCenter(rigid->unfrozen(impulse), true);
}

void Body::impulseOwn(Vec2 impulse) { this->impulse(impulse.turned(angle())); }

void Body::torqueImpulse(float impulse) {
    if (Rigid* const rigid = obedient(); rigid && usable(impulse)) rigid->weighed().ApplyAngularImpulse(impulse, true);
}

void Body::moveTo(Vec2 target) { moveBy(target - position()); }

// Only notes the way, overwriting an earlier one, so two calls in a step do not add up.
void Body::moveBy(Vec2 way) {
    if (Rigid* const rigid = obedient(); rigid && usable(way)) rigid->way = toSolver(way.limited(physics::longestWay));
}

// From 350 to 10 degrees this turns by 20, not back by 340.
void Body::turnTo(float degrees) { turnBy(turnBetween(angle(), degrees)); }

void Body::turnBy(float degrees) {
    if (Rigid* const rigid = obedient(); rigid && usable(degrees))
        rigid->turn = std::clamp(radians(degrees), -physics::widestTurn, physics::widestTurn);
}

// Goes through the object and not `obedient`, so it also works on copies and on bodies out of the
// world.
void Body::place(Vec2 position) { object->setPosition(position); }

void Body::place(Vec2 position, float degrees) { object->setPose(position, degrees); }

// Claims the body for the length of the two calls, since `obedient` would refuse them on a copy,
// then restores the flag. A body that is not simulated still ignores them.
void Body::steer(Vec2 velocity, float degreesPerSecond) {
    const bool driven = std::exchange(drivenHere_, true);
    setVelocity(velocity);
    setAngularVelocity(degreesPerSecond);
    drivenHere_ = driven;
}

bool Body::leansOnDriven() const {
    const Rigid* const rigid = simulation();
    // Box2D lists a contact as soon as the bounding boxes overlap, so `IsTouching` has to confirm
    // it.
    for (const b2ContactEdge* edge = rigid ? rigid->solid()->GetContactList() : nullptr; edge; edge = edge->next)
        if (edge->contact->IsTouching() && edge->other->GetType() == b2_dynamicBody &&
            Rigid::of(*edge->other)->body.drivenHere())
            return true;
    return false;
}

void placeAll(Object& figure, Vec2 way) {
    // Stops at the first body on each branch: what lies below comes along with it, and going
    // deeper would shift that twice.
    if (figure.get<Body>()) return figure.setPosition(figure.position() + way);
    for (Object* const child : figure.children()) placeAll(*child, way);
}

}  // namespace engine
