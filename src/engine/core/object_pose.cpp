// Where an object stands. World poses are worked out when asked, so a moving body costs nothing for what hangs below.
#include <cassert>

#include "engine/core/device.h"
#include "engine/core/scenes.h"
#include "engine/core/type.h"

namespace engine {
namespace {

/// Whatever gets further than this in one step has jumped, and is not drawn on its way.
constexpr float longestGlide = 2.05f;

// The cosine of the tilt: 0 gives 1 and 180 gives -1, which mirrors. At 90 rounding leaves a tiny
// remainder, which becomes a true 0, because Pose::unstretched divides by whatever is not 0.
float shadowOf(float tilt) {
    if (tilt == 0) return 1;
    const float shadow = std::cos(radians(tilt));
    return std::fabs(shadow) < 1e-5f ? 0 : shadow;
}

}  // namespace

// The axes cross over: a turn about y narrows x, and one about x narrows y. A scale of {2, 1} with
// a tilt of {0, 180} gives {-2, 1}.
Vec2 Object::ownStretch() const { return scale_.scaled({shadowOf(tilt_.y), shadowOf(tilt_.x)}); }

Pose Object::pose() const {
    Pose own{position_, angle_, ownStretch()};
    if (!loose_) return parentPose() * own;
    // The place of a loose object is in the world already, so only the stretch is collected from
    // above.
    for (const Object* above = parent_; above; above = above->parent_)
        own.stretch = own.stretch.scaled(above->ownStretch());
    return own;
}

Vec2 Object::position() const { return loose_ ? position_ : parentPose().toWorld(position_); }
float Object::angle() const { return loose_ ? angle_ : parentPose().angleToWorld(angle_); }
Vec2 Object::localPosition() const { return loose_ ? parentPose().toLocal(position_) : position_; }
float Object::localAngle() const { return loose_ ? parentPose().angleToLocal(angle_) : angle_; }

Vec2 Object::right() const {
    const Pose now = pose();
    return Vec2{now.stretch.x < 0 ? -1.f : 1.f, 0}.turned(now.angle);
}

Vec2 Object::up() const {
    const Pose now = pose();
    return Vec2{0, now.stretch.y < 0 ? -1.f : 1.f}.turned(now.angle);
}

void Object::store(Vec2 position, float angle) {
    // Outside a step there is nothing to glide from, and seenPose is to show the new place at
    // once.
    if (const Device& now = device(); !now.inStep()) {
        movedInStep_ = -1;
    } else if (movedInStep_ != now.steps()) {
        // Only the first move in a step notes where it came from: going from x 1 to 2 and on to 3
        // within one step keeps 1 as the place before.
        movedInStep_ = now.steps();
        positionBefore_ = position_;
        angleBefore_ = angle_;
    }
    position_ = position;
    angle_ = angle;
}

/// Makes a change that moves everything below: loose objects are taken along, and the watchers are told.
template <class F>
void Object::carryAlong(Change change, F edit) {
    // Without watchers here or below, the edit is all that happens, and loose objects are not
    // looked for either.
    if (watchers_ == 0) return edit();

    struct Carried {
        Object* object;
        Vec2 position;
        float angle;
    };
    std::vector<Carried> carried;
    const auto gather = [&](const Object& above, const auto& self) -> void {
        for (Object* const child : above.children_) {
            // The local pose of a loose object is worked out from its parent's, so it must be
            // taken before the edit changes that. Children are noted before what hangs below them.
            if (child->loose_) carried.push_back({child, child->localPosition(), child->localAngle()});
            if (child->watchers_ > 0) self(*child, self);
        }
    };
    gather(*this, gather);
    edit();
    // From the top down, so that a loose parent has its new place before a loose object below it
    // asks for it.
    for (const auto& [object, position, angle] : carried) {
        const Pose parent = object->parentPose();
        object->store(parent.toWorld(position), parent.angleToWorld(angle));
    }
    announce(change);
}

// The watchers are gathered before any is called, as a call may change the tree. One that has left
// the scene by its turn is passed over.
void Object::announce(Change change, bool alsoBelow) {
    if (watchers_ == 0) return;
    std::vector<Component*> watching;
    const auto gather = [&](const Object& object, const auto& self) -> void {
        for (Component* const component : object.components_)
            if (component->type().hooks & onChanged) watching.push_back(component);
        if (!alsoBelow) return;
        for (const Object* const child : object.children_)
            if (child->watchers_ > 0) self(*child, self);
    };
    gather(*this, gather);
    for (Component* const component : watching)
        if (component->entered_) component->changed(change);
}

// Every object up to the root keeps the sum for its whole branch, which lets the walks skip a
// branch that counts 0.
void Object::countWatchers(int more) {
    for (Object* object = this; object; object = object->parent_) {
        object->watchers_ += more;
        assert(object->watchers_ >= 0);
    }
}

void Object::setPose(Vec2 position, float angle) {
    carryAlong(Change::place, [&] { follow(position, angle); });
}

void Object::setLocalPose(Vec2 position, float angle) {
    // The empty pose changes nothing, so an object that is not loose stores the values as given.
    const Pose parent = loose_ ? parentPose() : Pose{};
    carryAlong(Change::place, [&] { store(parent.toWorld(position), parent.angleToWorld(angle)); });
}

// Each of the four leaves the other half as it is stored: no rounding creeps in.
void Object::setPosition(Vec2 position) {
    carryAlong(Change::place, [&] { store(loose_ ? position : parentPose().toLocal(position), angle_); });
}

void Object::setAngle(float angle) {
    carryAlong(Change::place, [&] { store(position_, loose_ ? angle : parentPose().angleToLocal(angle)); });
}

void Object::setLocalPosition(Vec2 position) {
    carryAlong(Change::place, [&] { store(loose_ ? parentPose().toWorld(position) : position, angle_); });
}

void Object::setLocalAngle(float angle) {
    carryAlong(Change::place, [&] { store(position_, loose_ ? parentPose().angleToWorld(angle) : angle); });
}

void Object::setRight(Vec2 toward) {
    // Adds the shortest turn to the unwrapped angle: at 350, turning toward 10 degrees gives 370
    // and not 10.
    if (!toward.isZero()) setAngle(angle() + turnBetween(right().angle(), toward.angle()));
}

void Object::setUp(Vec2 toward) {
    if (!toward.isZero()) setAngle(angle() + turnBetween(up().angle(), toward.angle()));
}

void Object::setScale(Vec2 scale) {
    if (scale == scale_) return;
    scale_ = scale;
    // Loose objects below are not carried along here, unlike with a tilt.
    announce(Change::stretch);
}

void Object::setTilt(Vec2 tilt) {
    if (tilt != tilt_) carryAlong(Change::stretch, [&] { tilt_ = tilt; });
}

void Object::setParent(Object* wanted, bool keepWorld) {
    if (dying_ || gone()) return;
    needOwnDevice();
    if (!parent_) throw std::logic_error(name + " is a scene's root, which can have no parent");
    Object& parent = wanted && !wanted->gone() ? *wanted : the<Scenes>().root();
    parent.needOwnDevice();
    if (parent.isWithin(*this)) throw std::runtime_error(path() + " cannot hang below itself");

    // Both are read before the move, while the old parent is still linked.
    const Pose before = keepWorld ? pose() : Pose{localPosition(), localAngle()};
    const Vec2 stretchAbove = parentPose().stretch;
    const auto move = [&] {
        unlink();
        link(parent);
        const Pose above = parent.pose();
        if (keepWorld) {
            // Keeps the stretch in the world: a scale of 3 below a stretch of 2 becomes 1.5 below
            // one of 4, as both make 6. Where the stretch above is equal, the scale is left alone
            // and gathers no rounding.
            if (above.stretch != stretchAbove) scale_ = above.unstretched(scale_.scaled(stretchAbove));
            // Needs the new link, since it converts into the space of the new parent.
            follow(before.position, before.angle);
        } else if (loose_) {
            store(above.toWorld(before.position), above.angleToWorld(before.angle));
        }
        // The place before the move was measured in the old parent, so mixing it with the new one
        // would draw nonsense. A loose object has both in the world and may glide on.
        if (!loose_) jumpedInStep_ = device().steps();
    };
    // When the world pose is kept, loose objects below are already right. Otherwise the whole
    // branch moves and must take them along.
    if (keepWorld) {
        move();
        announce(Change::parent);
    } else {
        carryAlong(Change::parent, move);
    }
    // Comes last, so that the hooks of showing or hiding find the object in its new place.
    updateShowing();
}

void Object::setLoose(bool loose) {
    if (loose == loose_) return;
    // Read before the flag changes, because the flag decides whether the stored place counts as in
    // the world or in the parent. The call to follow then stores it in the other space.
    const Pose now = pose();
    loose_ = loose;
    follow(now.position, now.angle);
    jumpedInStep_ = device().steps();
}

void Object::follow(Vec2 position, float angle) {
    if (loose_) return store(position, angle);
    const Pose parent = parentPose();
    store(parent.toLocal(position), parent.angleToLocal(angle));
}

Pose Object::seenPose() const { return seenPose(parent_ ? parent_->seenPose() : Pose{}); }

Pose Object::seenPose(const Pose& parentSeen) const {
    Pose own{position_, angle_, ownStretch()};
    const Device& now = device();
    // Glides only if it moved in the current step, did not jump in it and went no further than
    // longestGlide. Otherwise the stored place is drawn.
    if (movedInStep_ == now.steps() && jumpedInStep_ != now.steps() &&
        distance(positionBefore_, position_) <= longestGlide) {
        own.position = mix(positionBefore_, position_, now.stepShare());
        // Goes back from the new angle by the share still to come: from 350 to 370 at a share of
        // 0.25 gives 370 - 20 * 0.75 = 355.
        own.angle -= turnBetween(angleBefore_, angle_) * (1 - now.stepShare());
    }
    if (!loose_) return parentSeen * own;
    own.stretch = own.stretch.scaled(parentSeen.stretch);
    return own;
}

}  // namespace engine
