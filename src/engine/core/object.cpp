// An object's life and its place in the tree. Where it stands is in object_pose.cpp.
#include "engine/core/object.h"

#include <cassert>

#include "engine/core/device.h"
#include "engine/core/inner/showing.h"
#include "engine/core/scenes.h"
#include "engine/core/type.h"

namespace engine {

Object::Object() : device_(&device()) {}

// Children go before this object's own components, and these in reverse order of the list. The
// object owns both through plain pointers, so whatever is taken out of either list needs another
// owner.
Object::~Object() {
    assert(!inScene_ && "its memory goes only after it was hidden");
    for (Object* const child : children_) delete child;
    for (auto component = components_.rbegin(); component != components_.rend(); ++component) delete *component;
}

// Else its hooks would enter the lists of one device and leave those of another.
void Object::needOwnDevice() const {
    if (device_ != &device()) throw std::logic_error(path() + " belongs to another device: say Device::Use first");
}

void Object::setActive(bool active) {
    needOwnDevice();
    // An object that is active under a hidden parent still changes its flag here, and
    // updateShowing then finds nothing to do.
    if (active == active_ || gone()) return;
    active_ = active;
    updateShowing();
}

// An object that was inactive ends up active, since the first call then does nothing.
void Object::restart() {
    setActive(false);
    setActive(true);
}

void Object::updateShowing() {
    // The parent must already be in the scene itself, so one hidden ancestor keeps everything
    // below it hidden. A root depends on its own flags alone.
    const bool shown = wantsShowing() && (!parent_ || parent_->inScene_);
    if (shown == inScene_) return;
    if (shown) Showing::show(*this);
    else Showing::hide(*this);
}

void Object::destroy() {
    if (dying_ || gone()) return;
    needOwnDevice();
    if (!parent_) throw std::logic_error(name + " is a scene's root, which goes only with its scene");
    bury();
}

void Object::bury() {
    assert(!dying_ && !gone());
    // Set before the hooks of hiding run: from here on wantsShowing is false, and a hook that
    // calls destroy on this object again returns at once.
    dying_ = true;
    Showing::hide(*this);
    if (gone()) return;  // a hook has destroyed a parent meanwhile, and this with it
    // It still knows its parent, so that a method which goes on finds its place and what is above it.
    if (parent_) unlink();
    markAllGone();
    // The graveyard now owns it with everything below. It must have left its parent's list by
    // then, or the parent's destructor would delete it as well.
    the<Graveyard>().bury(std::unique_ptr<Object>(this));
}

void Object::markAllGone() {
    markGone();
    for (Component* const component : components_) component->markGone();
    for (Object* const child : children_) child->markAllGone();
}

void Object::destroyChildren() {
    // Each destroy takes the child out of children_, so the loop walks a copy.
    for (Object* const child : std::vector(children_)) child->destroy();
}

void Object::cancelPending() { the<Schedule>().cancelBelow(*this); }

void Object::link(Object& parent) {
    assert(!std::ranges::count(parent.children_, this) && !parent.gone());
    parent_ = &parent;
    parent.children_.push_back(this);
    parent.countWatchers(watchers_);
}

// Takes this object's watchers out of the count of all above, the reverse of link. The order of
// the siblings stays. The base of a reverse iterator lies one past its element, hence the - 1 in
// the erase.
void Object::unlink() {
    auto& siblings = parent_->children_;
    assert(std::ranges::count(siblings, this) == 1);
    // From the back: what is short-lived was made last.
    siblings.erase(std::find(siblings.rbegin(), siblings.rend(), this).base() - 1);
    parent_->countWatchers(-watchers_);
}

int Object::index() const {
    return parent_ ? int(std::ranges::find(parent_->children_, this) - parent_->children_.begin()) : 0;
}

// The index counts places without this object, as it is taken out first: of A, B, C, moving A to 1
// gives B, A, C. An index beyond the ends is clamped, so 9 puts it last.
void Object::setIndex(int index) {
    if (!parent_ || gone()) return;
    auto& siblings = parent_->children_;
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
}

// Takes one name off the path and asks the match for the rest. The first child of that name
// decides: a later sibling of the same name is not tried if the rest is not found there.
Object* Object::find(std::string_view path) const {
    if (path.empty()) return const_cast<Object*>(this);
    const auto slash = path.find('/');
    const std::string_view first = path.substr(0, slash), rest = slash == path.npos ? "" : path.substr(slash + 1);
    if (first == "..") return parent_ ? parent_->find(rest) : nullptr;
    for (const Object* const child : children_)
        if (child->name == first) return child->find(rest);
    return nullptr;
}

bool Object::isWithin(const Object& top) const { return this == &top || (parent_ && parent_->isWithin(top)); }

std::string Object::path() const { return parent_ ? parent_->path() + "/" + name : name; }

void Object::setLayer(int layer, bool alsoBelow) {
    if (layer != layer_) {
        layer_ = layer;
        // Only for this object, as each child announces its own change in the loop below.
        announce(Change::layer, false);
    }
    if (!alsoBelow) return;
    for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->setLayer(layer);
}

Component& Object::attach(const Type& type, std::size_t index) {
    assert(type.make && "an abstract class or an interface");
    Component* const component = type.make();
    component->type_ = &type;
    component->classNumber_ = type.number;
    component->object = this;
    if (gone()) component->markGone();
    components_.insert(components_.begin() + std::ptrdiff_t(std::min(index, components_.size())), component);
    hooks_ |= type.hooks;
    return *component;
}

// The caller gets the ownership. The hook bits are gathered anew from those that remain, because
// another component may share a bit with the one that leaves.
std::unique_ptr<Component> Object::detach(Component& component) {
    assert(component.object == this && !component.entered_);
    std::erase(components_, &component);
    hooks_ = 0;
    for (const Component* const other : components_) hooks_ |= other->type().hooks;
    return std::unique_ptr<Component>(&component);
}

void Object::wake(Component& component) { Showing::show({&component}); }

// A list of its own, so that a hook which adds or removes components does not disturb the loop in
// tell.
std::vector<Behaviour*> Object::listeningTo(Hook hook) const {
    std::vector<Behaviour*> result;
    for (Component* const component : components_)
        if (component->type().hooks & hook) result.push_back(static_cast<Behaviour*>(component));
    return result;
}

void Object::failAsMissing(const std::type_info& wanted) const {
    throw std::runtime_error(path() + " has no " + dottedName(wanted));
}

}  // namespace engine
