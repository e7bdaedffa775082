#include "engine/input/key_touch.h"

#include "engine/core.h"
#include "engine/input/keys.h"
#include "engine/interface/interface.h"
#include "engine/interface/sheet.h"
#include "engine/interface/touches.h"

namespace engine {
namespace {

const Registered<KeyTouch> keyTouch;
const Registered<KeyStick> keyStick;

constexpr double unevenRelease = 0.07;  // seconds between two fingers that are meant to lift together

void checkKeys(const std::vector<std::string>& names, std::vector<std::string>& problems) {
    for (const std::string& name : names)
        if (!Keys::exists(name)) problems.push_back("there is no key \"" + name + "\"");
}

}  // namespace

void KeyFinger::created() {
    finger_ = the<Keys>().newFinger();
    the<Keys>().onChange.add(this, [this](const std::string& name) {
        if (isEnabled()) keyChanged(name);
    });
}

void KeyFinger::disabled() { the<Touches>().cancel(finger_); }

draw::Point KeyFinger::target() const { return (at ? *at : object->need<Rect>()).middleOnScreen(); }

void KeyFinger::press() {
    // Players may push their controls over each other: only what has no keys of its own counts as a cover.
    const Object* const uppermost = the<Interface>().hit(target());
    if (!uppermost || !uppermost->above<KeyFinger>()) return;
    pressedAt_ = target();
    the<Touches>().pressOn(*object, finger_, pressedAt_);
}

void KeyTouch::keyChanged(const std::string& name) {
    if (std::ranges::count(keys, name) == 0) return;
    if (!the<Keys>().anyHeld(keys)) the<Touches>().lift(finger_, pressedAt_);
    else if (!the<Touches>().holds(finger_)) press();
}

void KeyTouch::check(std::vector<std::string>& problems) const { checkKeys(keys, problems); }

void KeyStick::frame() {
    const Keys& keys = the<Keys>();
    Touches& touches = the<Touches>();
    const Vec2 way =
        steadied({float(keys.anyHeld(right) - keys.anyHeld(left)), float(keys.anyHeld(down) - keys.anyHeld(up))});
    if (way.isZero()) return touches.cancel(finger_);
    if (!touches.holds(finger_)) press();
    const Vec2 pixels = way.unit() * travel * the<Sheet>().density;
    touches.move(finger_, {pressedAt_.x + pixels.x, pressedAt_.y + pixels.y});
}

// What is thrown by letting go flies the way that the stick pointed last, and two keys never come up at once.
Vec2 KeyStick::steadied(Vec2 way) {
    const double now = device().time(Clock::real);
    const bool isDiagonal = way.x != 0 && way.y != 0;
    if (!isDiagonal && dot(way, diagonal_) > 0 && now < diagonalUntil_) return diagonal_;
    diagonal_ = isDiagonal ? way : Vec2{};
    diagonalUntil_ = now + unevenRelease;
    return way;
}

void KeyStick::check(std::vector<std::string>& problems) const {
    for (const auto* const names : {&left, &right, &up, &down}) checkKeys(*names, problems);
}

}  // namespace engine
