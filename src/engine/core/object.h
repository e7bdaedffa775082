// An object: a named place in the scene's tree, with components.
#pragma once

#include "engine/core/component.h"
#include "engine/core/log.h"
#include "engine/core/math.h"

namespace engine {

class Device;
template <class T>
const Type& typeOf();  // type.h

/// Whether a search also enters what is hidden.
enum class Among { active, all };

class Object final : public Thing {
public:
    std::string name;
    std::string tag;

    ~Object() override;

    // ---- showing, hiding, destroying: all hooks run inside the call
    bool active() const { return active_; }
    bool activeInScene() const { return inScene_; }
    void setActive(bool);
    /// Hides and shows it: everything below starts anew.
    void restart();
    /// It is hidden, reads as none and leaves its parent at once; the memory goes at the end of the step or frame.
    /// A scene's root can neither be destroyed nor get a parent: trying ends the running hook.
    void destroy();
    void destroyChildren();
    /// Ends the delayed calls and tweens of this object and all below it.
    void cancelPending();

    // ---- the tree
    Object* parent() const { return parent_; }
    /// Becomes the last child; without a parent, of the scene.
    void setParent(Object* parent, bool keepWorld = true);
    /// Copy this list before a loop that adds, moves or destroys children.
    const std::vector<Object*>& children() const { return children_; }
    int index() const;
    void setIndex(int);
    /// "Arm/Hand", hidden or not; ".." is the parent.
    Object* find(std::string_view path) const;
    bool isWithin(const Object& top) const;
    /// From the top of its tree, for messages.
    std::string path() const;

    // ---- components, in template order; T may be a base class or an interface
    const std::vector<Component*>& components() const { return components_; }
    template <class T>
    T* get(int n = 0) const;
    /// Like `get`, but ends the running hook if there is none.
    template <class T>
    T& need() const;
    template <class T>
    std::vector<T*> all() const;
    /// The nearest one here or on a parent.
    template <class T>
    T* above() const;
    /// Here and below, depth first. This object itself is always searched.
    template <class T>
    T* below(Among = Among::active) const;
    template <class T>
    std::vector<T*> allBelow(Among = Among::active) const;
    /// `prepare` runs before any hook.
    template <class T, class Prepare = void (*)(T&)>
    T* add(Prepare prepare = [](T&) {});

    // ---- where it stands. Setting any of these is a teleport for the bodies here and below
    Pose pose() const;
    Vec2 position() const;
    float angle() const;  // not wrapped into one turn
    Vec2 localPosition() const;
    float localAngle() const;
    void setPosition(Vec2);
    void setAngle(float);
    void setPose(Vec2 position, float angle);
    void setLocalPosition(Vec2);
    void setLocalAngle(float);
    void setLocalPose(Vec2 position, float angle);
    /// Its own axes in the world, mirrored with it. Turning one toward the zero vector does nothing.
    Vec2 right() const;
    Vec2 up() const;
    void setRight(Vec2);
    void setUp(Vec2);
    /// Its own, multiplied down the tree axis by axis. Bodies that move by themselves keep their place when it changes.
    Vec2 scale() const { return scale_; }
    void setScale(Vec2);
    /// Turns about its own x and y axes, of which the plane shows the shadow: {0, 180} swaps left and right,
    /// shapes and joints included, and leaves `angle` as it is.
    Vec2 tilt() const { return tilt_; }
    void setTilt(Vec2);

    int layer() const { return layer_; }
    void setLayer(int layer, bool alsoBelow = true);

    // ---- for the rest of the engine
    /// The hooks that its components override.
    unsigned hooks() const { return hooks_; }
    /// Calls `run(behaviour)`, guarded, for each enabled behaviour here that overrides the hook.
    template <class F>
    void tell(Hook, const char* hookName, F run);
    /// A loose object keeps its own place in the world, whatever physics does to those above it.
    void setLoose(bool);
    bool loose() const { return loose_; }
    /// Physics has moved it: nobody is told, and loose objects below stay where they are.
    void follow(Vec2 position, float angle);
    /// Where to draw it: between the last two steps, so that any frame rate looks smooth.
    Pose seenPose() const;
    /// The same for a walk down the tree, which knows the parent's already.
    Pose seenPose(const Pose& parentSeen) const;

private:
    friend class Behaviour;
    friend class Cloner;
    friend class Component;
    friend class Device;
    friend class Scenes;
    friend class Showing;
    friend class TemplateReader;

    Object();
    void needOwnDevice() const;
    void bury();
    void link(Object& parent);
    void unlink();
    bool wantsShowing() const { return active_ && !unborn_ && !dying_; }
    void updateShowing();
    void markAllGone();
    Component& attach(const Type&, std::size_t index = SIZE_MAX);
    std::unique_ptr<Component> detach(Component&);
    void wake(Component&);
    [[noreturn]] void failAsMissing(const std::type_info&) const;
    std::vector<Behaviour*> listeningTo(Hook) const;
    template <class T, class F>
    bool visitBelow(Among, F&& found) const;

    Pose parentPose() const { return parent_ ? parent_->pose() : Pose{}; }
    Vec2 ownStretch() const;
    void store(Vec2 position, float angle);
    template <class F>
    void carryAlong(Change, F edit);
    void announce(Change, bool alsoBelow = true);
    void countWatchers(int more);

    Device* device_;
    Object* parent_ = nullptr;
    std::vector<Object*> children_;
    std::vector<Component*> components_;

    Vec2 position_, scale_{1, 1}, tilt_;  // position and angle: in the world while loose, else in the parent
    float angle_ = 0;
    Vec2 positionBefore_;
    float angleBefore_ = 0;
    std::int64_t movedInStep_ = -1, jumpedInStep_ = -1;

    int layer_ = 0;
    int watchers_ = 0;  // components here and below that want to hear of changes
    unsigned hooks_ = 0;
    bool active_ = true, inScene_ = false, loose_ = false;
    bool unborn_ = false, dying_ = false;  // while it is prepared or destroyed, nothing can show it
};

template <class T>
T* Object::get(int n) const {
    for (Component* const component : components_)
        if (T* const found = component->as<T>(); found && n-- == 0) return found;
    return nullptr;
}

template <class T>
T& Object::need() const {
    T* const found = get<T>();
    if (!found) failAsMissing(typeid(T));
    return *found;
}

template <class T>
std::vector<T*> Object::all() const {
    std::vector<T*> result;
    for (Component* const component : components_)
        if (T* const found = component->as<T>()) result.push_back(found);
    return result;
}

template <class T>
T* Object::above() const {
    for (const Object* object = this; object; object = object->parent_)
        if (T* const found = object->get<T>()) return found;
    return nullptr;
}

template <class T, class F>
bool Object::visitBelow(Among among, F&& found) const {
    for (Component* const component : components_)
        if (T* const one = component->as<T>(); one && found(one)) return true;
    for (const Object* const child : children_)
        if ((among == Among::all || child->active_) && child->visitBelow<T>(among, found)) return true;
    return false;
}

template <class T>
T* Object::below(Among among) const {
    T* first = nullptr;
    visitBelow<T>(among, [&](T* found) { return (first = found) != nullptr; });
    return first;
}

template <class T>
std::vector<T*> Object::allBelow(Among among) const {
    std::vector<T*> result;
    visitBelow<T>(among, [&](T* found) {
        result.push_back(found);
        return false;
    });
    return result;
}

template <class T, class Prepare>
T* Object::add(Prepare prepare) {
    needOwnDevice();
    T& made = static_cast<T&>(attach(typeOf<T>()));
    prepare(made);
    wake(made);
    return &made;
}

template <class F>
void Object::tell(Hook hook, const char* hookName, F run) {
    if (!(hooks_ & hook)) return;
    for (Behaviour* const behaviour : listeningTo(hook))
        if (behaviour->isEnabled()) guarded(behaviour, hookName, [&] { run(*behaviour); });
}

}  // namespace engine
