// What objects are made of: components, and behaviours, which are components with hooks.
#pragma once

#include <boost/describe.hpp>
#include <cassert>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/schedule.h"

namespace engine {

class Object;
class Joint;
struct Contact;
struct ParticleHit;
struct Type;

/// One bit for each hook that the engine calls only where a class overrides it.
enum Hook : unsigned {
    onStart = 1 << 0,
    onStep = 1 << 1,
    onFrame = 1 << 2,
    onLateFrame = 1 << 3,
    onContactBegin = 1 << 4,
    onContactStay = 1 << 5,
    onContactEnd = 1 << 6,
    onTriggerBegin = 1 << 7,
    onTriggerStay = 1 << 8,
    onTriggerEnd = 1 << 9,
    onJointBroke = 1 << 10,
    onParticleHit = 1 << 11,
    onPointerDown = 1 << 12,
    onPointerUp = 1 << 13,
    onPointerClick = 1 << 14,
    onPointerDrag = 1 << 15,
    onPointerWheel = 1 << 16,
    onPause = 1 << 17,
    onQuit = 1 << 18,
    onChanged = 1 << 19,
};

/// What code has changed about an object, or about one above it.
enum class Change { place, stretch, layer, parent };

class Component : public Thing {
public:
    Object* object = nullptr;

    const Type& type() const { return *type_; }
    /// Itself as a T, which may be a base class or an interface; none if it is no such thing.
    template <class T>
    T* as();
    /// Switched off, it is as if it alone were hidden: no hooks, no reports, no shape.
    bool on() const { return on_; }
    void setOn(bool);
    /// Switched on, and its object is active in the scene.
    bool live() const;
    /// Takes only this component off its object.
    void destroy();

    /// Calls a described method by name. False, and logged, if there is none.
    bool call(std::string_view method, Argument = {});

    // For the engine's own components, such as bodies and colliders. The game writes behaviours.
    virtual void enter() {}          // it has become live; comes before any created hook, parents first
    virtual void part() {}           // it is about to leave: contacts end here, before the disabled hooks
    virtual void leave() {}          // after the disabled hooks
    virtual void changed(Change) {}  // only between enter and leave
    /// Described fields were written from outside, by a clip.
    virtual void fieldsChanged() {}
    /// Asked of each template's components by the check of all assets: names the pictures or texts that are missing.
    virtual void check(std::vector<std::string>& /*problems*/) const {}

protected:
    bool entered() const { return entered_; }

private:
    friend class Object;
    friend class Cloner;
    friend class Showing;
    friend class TemplateReader;

    const Type* type_ = nullptr;
    unsigned classNumber_ = 0;
    bool on_ = true, entered_ = false, dying_ = false;
};
BOOST_DESCRIBE_STRUCT(Component, (), ())

template <class T>
T* Component::as() {
    if constexpr (std::derived_from<Component, T>) {
        return this;
    } else {
        // A dynamic_cast is slow, objects are searched many times a step, and all components of a class get the same
        // answer: so that is kept, as the way from the component to its T.
        static std::vector<std::ptrdiff_t> offsets;
        constexpr std::ptrdiff_t unknown = PTRDIFF_MAX, none = PTRDIFF_MIN;
        if (classNumber_ >= offsets.size()) offsets.resize(classNumber_ + 1, unknown);
        std::ptrdiff_t& offset = offsets[classNumber_];
        char* const self = reinterpret_cast<char*>(this);
        if (offset == unknown) {
            T* const found = dynamic_cast<T*>(this);
            offset = found ? reinterpret_cast<char*>(found) - self : none;
        }
        T* const found = offset == none ? nullptr : reinterpret_cast<T*>(self + offset);
        assert(found == dynamic_cast<T*>(this) && "two classes share a number");
        return found;
    }
}

/// Override only what you need: the rest is never called and costs nothing. Hooks are public.
class Behaviour : public Component {
public:
    virtual void created() {}    // once, when first active; the whole subtree before any enabled()
    virtual void enabled() {}    // every showing, parents first
    virtual void disabled() {}   // every hiding and destruction, children first. Give back here what you borrowed
    virtual void start() {}      // once, before the first step or frame, after the maker's own calls
    virtual void step() {}       // 50 a second: everything that counts in a fight
    virtual void frame() {}      // looks only
    virtual void lateFrame() {}  // after all frame hooks
    virtual void destroyed() {}  // at the end of the step or frame, if it was ever created

    virtual void contactBegin(const Contact&) {}
    virtual void contactStay(const Contact&) {}
    virtual void contactEnd(const Contact&) {}
    virtual void triggerBegin(const Contact&) {}
    virtual void triggerStay(const Contact&) {}
    virtual void triggerEnd(const Contact&) {}
    virtual void jointBroke(Joint&) {}
    virtual void particleHit(const ParticleHit&) {}

    virtual void pointerDown(Pointer&) {}
    virtual void pointerUp(Pointer&) {}
    virtual void click(Pointer&) {}
    virtual void dragBegin(Pointer&) {}
    virtual void drag(Pointer&) {}
    virtual void dragEnd(Pointer&) {}
    virtual void wheel(float /*lines*/) {}

    virtual void paused(bool /*inBackground*/) {}
    virtual void quit() {}

    /// Between its enabled and its disabled hook.
    bool isEnabled() const { return enabled_; }
    /// How often it was enabled: whoever remembers this can see that it was hidden in between.
    int showings() const { return showings_; }

    // Delayed calls, tweens and routines go on while the object is hidden, and end with this behaviour.
    template <class T>
    Pending after(float seconds, void (T::*method)(), Clock clock = Clock::game) {
        return repeat(seconds, 0, method, clock);
    }
    template <class T>
    Pending repeat(float first, float every, void (T::*method)(), Clock clock = Clock::game) {
        return schedule({first, every, clock, method}, [self = static_cast<T*>(this), method] { (self->*method)(); });
    }
    Pending after(float seconds, std::function<void()> code, Clock clock = Clock::game);
    /// A described method, by name. An unknown name is logged and does nothing.
    Pending afterNamed(float seconds, std::string_view method, Clock clock = Clock::game);
    bool pending(MethodKey method) const;
    void cancel(MethodKey method);
    void cancelNamed(std::string_view method);
    void cancelCalls();

    Pending play(Tween);
    void cancelTweens();
    /// Only those of its own that work on this object or on one of its components.
    void cancelTweensOn(const Object&);
    Pending run(Routine);

private:
    friend class Showing;
    friend class HookLists;

    Schedule& ownSchedule() const;
    Pending schedule(const Schedule::Call&, std::function<void()>);

    bool created_ = false, enabled_ = false, started_ = false;
    int showings_ = 0;
    std::array<int, 3> listed_{-1, -1, -1};  // its places in the lists of steps, frames and late frames
};
BOOST_DESCRIBE_STRUCT(Behaviour, (Component), ())

}  // namespace engine
