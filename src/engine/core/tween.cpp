#include "engine/core/tween.h"

#include "engine/core/object.h"

namespace engine {

float eased(Ease ease, float t) {
    constexpr float quarter = std::numbers::pi_v<float> / 2, overshoot = 1.70158f;
    if (t <= 0 || t >= 1) return std::clamp(t, 0.f, 1.f);
    const float rest = 1 - t;
    switch (ease) {
        case Ease::linear: return t;
        case Ease::inQuad: return t * t;
        case Ease::outQuad: return 1 - rest * rest;
        case Ease::inOutQuad: return t < 0.5f ? 2 * t * t : 1 - 2 * rest * rest;
        case Ease::outCubic: return 1 - std::pow(rest, 3.f);
        case Ease::outQuint: return 1 - std::pow(rest, 5.f);
        case Ease::inSine: return 1 - std::cos(t * quarter);
        case Ease::outSine: return std::sin(t * quarter);
        case Ease::inOutSine: return (1 - std::cos(2 * t * quarter)) / 2;
        case Ease::inBack: return t * t * ((overshoot + 1) * t - overshoot);
        case Ease::outBack: return 1 - eased(Ease::inBack, rest);
    }
    return t;
}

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

void Tween::showAt(int round, float share) const {
    if (!show) return;
    const bool backwards = loop == Loop::yoyo && round % 2 == 1;
    show(engine::eased(ease, backwards ? 1 - share : share) + (loop == Loop::incremental ? float(round) : 0));
}

Sequence& Sequence::append(Tween tween) {
    lastStart_ = seconds_;
    return join(std::move(tween));
}

Sequence& Sequence::join(Tween tween) {
    tween.loops = std::max(tween.loops, 1);
    const float start = lastStart_ + tween.delay;
    seconds_ = std::max(seconds_, start + tween.seconds * float(tween.loops));
    entries_.push_back({start, std::move(tween)});
    return *this;
}

Sequence& Sequence::wait(float seconds) { return append({.seconds = seconds}); }
Sequence& Sequence::call(std::function<void()> code) { return append({.done = std::move(code)}); }

Tween Sequence::tween() const {
    auto show = [entries = entries_, seconds = seconds_, last = 0.f](float share) mutable {
        const bool startsOver = share < std::exchange(last, share);
        for (auto& [start, tween, finished] : entries) {
            if (startsOver) finished = false;
            const float passed = share * seconds - start;
            if (finished || passed < 0 || tween.target.lost()) continue;
            finished = share == 1 || passed >= tween.seconds * float(tween.loops);
            const float rounds = finished ? float(tween.loops) : passed / tween.seconds;
            const int round = std::min(int(rounds), tween.loops - 1);
            tween.showAt(round, rounds - float(round));
            if (finished && tween.done) tween.done();
        }
    };
    return {.seconds = seconds_, .show = std::move(show), .ease = Ease::linear};
}

namespace tween {
namespace {

template <class V>
Tween through(Object& object, V (Object::*get)() const, void (Object::*set)(V), V to, float seconds) {
    return between<V>(object, std::bind_front(get, &object), std::bind_front(set, &object), to, seconds);
}

}  // namespace

Tween move(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::position, &Object::setPosition, to, seconds);
}

Tween moveLocal(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::localPosition, &Object::setLocalPosition, to, seconds);
}

Tween scale(Object& object, Vec2 to, float seconds) {
    return through(object, &Object::scale, &Object::setScale, to, seconds);
}

Tween turnLocal(Object& object, float to, float seconds) {
    return through(object, &Object::localAngle, &Object::setLocalAngle, to, seconds);
}

}  // namespace tween
}  // namespace engine
