/*
 * Gives a collider component its solver-side shape, which exists from `enter` to `leave`. `part`
 * and `changed` use that shape without asking, so they have to be called in between, `part` before
 * `leave`.
 */
#include "engine/physics/collider.h"

#include <cassert>

#include "engine/core/type.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/shape.h"
#include "engine/physics/inner/world.h"
#include "engine/physics/physics.h"

namespace engine {

static const Registered<Collider> registered;

Collider::Collider() = default;
Collider::~Collider() = default;

Body* Collider::body() const {
    // Without a shape the object tree is searched; with one, the rigid decides.
    if (!shape_) return object->above<Body>();
    physics::Rigid* const rigid = physics::Rigid::atOrAbove(object);
    return rigid ? &rigid->body : nullptr;
}

std::vector<Collider*> Collider::touching() const {
    return shape_ ? shape_->world.contacts.touching(*shape_) : std::vector<Collider*>{};
}

void Collider::enter() {
    assert(!shape_);
    shape_ = std::make_unique<physics::Shape>(*this, the<Physics>().world());
}

void Collider::part() { shape_->world.contacts.endAllOf(*this); }

void Collider::leave() { shape_.reset(); }

void Collider::changed(Change) { shape_->markPosed(); }

}  // namespace engine
