// The keys that are held. They go by the names of their places on an American keyboard ("W", "Space", "Left Shift",
// "Keypad 1"), so that the same fingers play on every other one.
#pragma once

#include <set>

#include "engine/core/event.h"

namespace engine {

/// `the<Keys>()`
class Keys {
public:
    Event<const std::string&> onChange;
    bool keyboardUsed = false, touchScreenUsed = false;  // in this run; screens suit themselves to it

    void press(const std::string& name);
    void release(const std::string& name);
    void releaseAll();
    bool anyHeld(const std::vector<std::string>& names) const;
    /// A finger's number that no real finger has, nor the mouse.
    int newFinger() { return --lastFinger_; }

    static bool exists(const std::string& name);
    static constexpr int mouseFinger = -1;

private:
    std::set<std::string> held_;
    int lastFinger_ = mouseFinger;
};

}  // namespace engine
