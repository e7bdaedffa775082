/*
 * Builds descriptions of motion, which move nothing until they are played. The helpers at the end
 * tie an object's getter and setter to a target value, the chained methods adjust the result, and
 * Sequence places several on one time line by turning each start into a delay.
 */
#include "engine/core/tween.h"

#include "engine/core/object.h"

namespace engine {

float eased(Ease ease, float t) {
    constexpr float quarter = std::numbers::pi_v<float> / 2, overshoot = 1.70158f;
    // Both ends are exact, whatever the curve's rounding would give.
    if (t <= 0 || t >= 1) return std::clamp(t, 0.f, 1.f);
    const float rest = 1 - t;
    switch (ease) {
        case Ease::linear: return t;
        case Ease::inQuad: return t * t;
        case Ease::outQuad: return 1 - rest * rest;
        // The halves meet at 0.5; at 0.75 the second gives 1 - 2 * 0.0625 = 0.875.
        case Ease::inOutQuad: return t < 0.5f ? 2 * t * t : 1 - 2 * rest * rest;
        case Ease::outCubic: return 1 - std::pow(rest, 3.f);
        case Ease::outQuint: return 1 - std::pow(rest, 5.f);
        case Ease::inSine: return 1 - std::cos(t * quarter);
        case Ease::outSine: return std::sin(t * quarter);
        case Ease::inOutSine: return (1 - std::cos(2 * t * quarter)) / 2;
        // Leaves the range on its way: at 0.5 it gives about -0.088, and outBack about 1.088.
        // Whatever shows the value must bear that.
        case Ease::inBack: return t * t * ((overshoot + 1) * t - overshoot);
        case Ease::outBack: return 1 - eased(Ease::inBack, rest);
    }
    return t;
}

// Like the methods below, it works on a temporary and moves it on, so a chain copies no functions
// or pieces.
Tween Tween::eased(Ease how) && {
    ease = how;
    return std::move(*this);
}

Tween Tween::delayed(float by) && {
    delay = by;
    return std::move(*this);
}

Tween Tween::realTime() && {
    clock = Clock::real;
    return std::move(*this);
}

Tween Tween::looped(int rounds, Loop how) && {
    loops = rounds;
    loop = how;
    return std::move(*this);
}

Tween Tween::then(std::function<void()> code) && {
    done = std::move(code);
    return std::move(*this);
}

Sequence& Sequence::append(Tween tween) {
    // Starts after everything so far, not just after the last piece: append 1 s, join 3 s, and the
    // next append starts at 3.
    lastStart_ = seconds_;
    return join(std::move(tween));
}

Sequence& Sequence::join(Tween tween) {
    // An endless piece is played once, since the sequence needs a finite length.
    tween.loops = std::max(tween.loops, 1);
    // The piece's own delay is kept on top: 0.5 in a piece that starts at 3 makes 3.5.
    tween.delay += lastStart_;
    seconds_ = std::max(seconds_, tween.delay + tween.seconds * float(tween.loops));
    pieces_.push_back(std::move(tween));
    return *this;
}

// A piece that shows nothing still lengthens the sequence; a call is a piece of no length with
// only its done.
Sequence& Sequence::wait(float seconds) { return append({.seconds = seconds}); }
Sequence& Sequence::call(std::function<void()> code) { return append({.done = std::move(code)}); }

// Linear, because each piece has its own easing and another curve here would distort their timing.
Tween Sequence::tween() const { return {.seconds = seconds_, .ease = Ease::linear, .pieces = pieces_}; }

namespace tween {
namespace {

template <class V>
Tween through(Object& object, V (Object::*get)() const, void (Object::*set)(V), V to, float seconds) {
    return between<V>(object, std::bind_front(get, &object), std::bind_front(set, &object), to, seconds);
}

Tween along(Object& object, Vec2 (Object::*get)() const, void (Object::*set)(Vec2), float Vec2::*axis, float to,
            float seconds) {
    // Reads the whole vector anew each time and replaces one part, so changes to the other axis
    // since the last call survive.
    const auto setAxis = [&object, get, set, axis](float now) {
        Vec2 place = (object.*get)();
        place.*axis = now;
        (object.*set)(place);
    };
    return between<float>(
        object, [&object, get, axis] { return (object.*get)().*axis; }, setAxis, to, seconds);
}

}  // namespace

Tween move(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::position, &Object::setPosition, to, seconds);
}

Tween moveLocal(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::localPosition, &Object::setLocalPosition, to, seconds);
}

Tween move(Object& object, float Vec2::*axis, float to, float seconds) {
    return along(object, &Object::position, &Object::setPosition, axis, to, seconds);
}

Tween moveLocal(Object& object, float Vec2::*axis, float to, float seconds) {
    return along(object, &Object::localPosition, &Object::setLocalPosition, axis, to, seconds);
}

Tween scale(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::scale, &Object::setScale, to, seconds);
}

Tween tilt(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::tilt, &Object::setTilt, to, seconds);
}

Tween turn(Object& object, float to, float seconds) {
    return through(object, &Object::angle, &Object::setAngle, to, seconds);
}

// The starting angle is read when the turn begins, so one appended to another turn goes on from
// where that ended.
Tween turnLocal(Object& object, float to, float seconds) {
    return through(object, &Object::localAngle, &Object::setLocalAngle, to, seconds);
}

}  // namespace tween
}  // namespace engine
