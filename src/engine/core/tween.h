// Tweens: a value that glides to another one.
//     play(tween::scale(*panel, {1, 1}, 0.2f).eased(Ease::outBack).realTime().then([this] { Close(); }));
//     play(tween::value(*sprite, &Sprite::colour, Colour{1, 1, 1, 0}, 0.5f));
//     play({.seconds = 2, .show = [this](float share) { ... }});
#pragma once

#include <boost/describe/enum.hpp>

#include "engine/core/math.h"
#include "engine/core/schedule.h"

namespace engine {

BOOST_DEFINE_ENUM_CLASS(Ease, linear, inQuad, outQuad, inOutQuad, outCubic, outQuint, inSine, outSine, inOutSine,
                        inBack, outBack)

float eased(Ease, float share);

enum class Loop {
    restart,
    yoyo,        // every second round runs backwards
    incremental  // each round goes on from where the last one ended
};

struct Tween {
    static constexpr int forever = -1;

    float seconds = 0;                // of one round
    std::function<void(float)> show;  // gets 0 to 1, eased
    Ease ease = Ease::outQuad;
    float delay = 0;
    Clock clock = Clock::game;
    int loops = 1;
    Loop loop = Loop::restart;
    std::function<void()> done;  // not called if it is cancelled
    AnyRef target;               // it ends silently with this, as with its owner
    std::vector<Tween> pieces;   // of a sequence, in place of `show`; each one's delay counts from its start

    Tween eased(Ease) &&;
    Tween delayed(float seconds) &&;
    Tween realTime() &&;
    Tween looped(int rounds = forever, Loop = Loop::restart) &&;
    Tween then(std::function<void()> done) &&;
};

/// Tweens, pauses and calls in a row, played as one tween: `play(Sequence().append(a).wait(1).append(b).tween())`.
/// Where it runs backwards, it retraces its way and calls nothing.
class Sequence {
public:
    Sequence& append(Tween);
    /// Starts together with the one that was appended last.
    Sequence& join(Tween);
    Sequence& wait(float seconds);
    Sequence& call(std::function<void()>);
    Tween tween() const;

private:
    std::vector<Tween> pieces_;
    float lastStart_ = 0, seconds_ = 0;
};

/// Each starts from the value that it finds when it begins, after its delay.
namespace tween {

template <class V, class Get, class Set>
Tween between(Thing& target, Get get, Set set, V to, float seconds) {
    auto show = [get, set, to, from = V{}, begun = false](float share) mutable {
        if (!std::exchange(begun, true)) from = get();
        set(share == 1 ? to : mix(from, to, share));
    };
    return {.seconds = seconds, .show = std::move(show), .target = AnyRef(&target)};
}

/// Any field: a number, a Vec2, a Colour.
template <class T, class Base, class V>
Tween value(T& target, V Base::*field, std::type_identity_t<V> to, float seconds) {
    V* const place = &(target.*field);
    return between<V>(
        target, [place] { return *place; }, [place](V now) { *place = now; }, to, seconds);
}

/// One axis of a Vec2 field, or one channel of a colour: `part(*rect, &Rect::at, &Vec2::y, 0, 1)`.
template <class T, class Base, class V>
Tween part(T& target, V Base::*field, float V::*axis, float to, float seconds) {
    float* const place = &(target.*field.*axis);
    return between<float>(
        target, [place] { return *place; }, [place](float now) { *place = now; }, to, seconds);
}

Tween move(Object&, Vec2 to, float seconds);
Tween moveLocal(Object&, Vec2 to, float seconds);
/// Along one axis, while others may move it along the other: `moveLocal(*cloud, &Vec2::y, 3, 1)`.
Tween move(Object&, float Vec2::*axis, float to, float seconds);
Tween moveLocal(Object&, float Vec2::*axis, float to, float seconds);
Tween scale(Object&, Vec2 to, float seconds);
Tween tilt(Object&, Vec2 to, float seconds);
/// Angles are taken as they are given; the shorter way leads to `angle() + turnBetween(angle(), to)`.
Tween turn(Object&, float to, float seconds);
Tween turnLocal(Object&, float to, float seconds);

}  // namespace tween
}  // namespace engine
