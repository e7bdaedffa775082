/*
 * Copies a tree in two passes. The first builds the objects and components, copies their fields as
 * they are, and numbers each original with its place in a list of pairs. Only once the whole tree
 * exists does the second pass visit the links of the new components and turn those that lead to a
 * listed original towards its copy, so a link to a sibling that is copied later is found too.
 */
#include "engine/core/inner/cloner.h"

namespace engine {

void visitLinks(Component& component, LinkVisitor& visitor) {
    for (const Field& field : component.type().fields)
        if (field.kind->visitLinks) field.kind->visitLinks(field.in(component), visitor);
}

std::unique_ptr<Object> Cloner::clone(Object& original) {
    Cloner cloner;
    std::unique_ptr<Object> copy(cloner.copyTree(original));
    for (Component* const component : cloner.components_) visitLinks(*component, cloner);
    return copy;
}

Object* Cloner::copyTree(Object& original) {
    auto* const copy = new Object;
    pair(original, *copy);
    copy->name = original.name;
    copy->tag = original.tag;
    copy->position_ = original.localPosition();
    copy->angle_ = original.localAngle();
    copy->scale_ = original.scale_;
    copy->tilt_ = original.tilt_;
    copy->layer_ = original.layer_;
    copy->active_ = original.active_;

    copy->components_.reserve(original.components_.size());
    for (Component* const from : original.components_) {
        Component& to = copy->attach(from->type());
        pair(*from, to);
        to.on_ = from->on_;
        for (const Field& field : from->type().fields) field.kind->copy(field.in(to), field.in(*from));
        components_.push_back(&to);
    }
    copy->children_.reserve(original.children_.size());
    for (Object* const child : original.children_) copyTree(*child)->link(*copy);
    return copy;
}

void Cloner::pair(Thing& original, Thing& copy) {
    original.cloneNumber_ = unsigned(pairs_.size());
    pairs_.push_back({&original, &copy});
}

void Cloner::redirect(AnyRef& ref) const {
    const Thing* const target = ref.thing();
    // The number may be left over from an earlier clone. With three pairs, a stale 7 is turned
    // away here, and a stale 1 by comparing the original below.
    if (!target || target->cloneNumber_ >= pairs_.size()) return;
    if (const Pair& found = pairs_[target->cloneNumber_]; found.original == target) ref = AnyRef(found.copy);
}

}  // namespace engine
