// Leads every touch to what it means. docs/interface.md has the rules.
#pragma once

#include "engine/draw/types.h"
#include "engine/interface/pointer.h"

namespace engine {

/// The behaviours of one object that listen to a touch. One that is hidden or destroyed is forgotten for good:
/// showing it again brings nothing back.
class Listening {
public:
    Listening() = default;
    /// Those of the nearest object at or above this one that has any of these hooks.
    Listening(Object* touched, unsigned hooks);

    /// None when nobody listens any more.
    Object* object() const;
    void tell(void (Behaviour::*hook)(Pointer&), const char* name, Pointer&) const;

private:
    struct Listener {
        Ref<Behaviour> who;
        int showing;

        bool listens() const { return who && who->isEnabled() && who->showings() == showing; }
    };
    std::vector<Listener> listeners_;
};

/// `the<Touches>()`. Places are pixels; each finger has a number of its own.
class Touches {
public:
    /// Answers whether anything took the touch.
    bool press(int finger, draw::Point);
    /// The same on a given object, whatever lies above it.
    void pressOn(Object&, int finger, draw::Point);
    void move(int finger, draw::Point);
    void lift(int finger, draw::Point);
    /// Ends a touch without a click.
    void cancel(int finger);
    /// A call comes in, the window loses the player's attention.
    void cancelAll();
    void wheel(draw::Point, float lines);

    /// The finger is down, and what it touched still listens.
    bool holds(int finger) const;

private:
    struct Touch {
        Pointer pointer;
        Listening down, clicked, dragged;

        bool holds(const Object*) const;
        bool holdsAny() const { return down.object() || clicked.object() || dragged.object(); }
        bool onlyDrags() const;
    };

    Touch* touchOf(int finger);
    void end(Touch, bool click);

    std::vector<Touch> touches_;
};

}  // namespace engine
