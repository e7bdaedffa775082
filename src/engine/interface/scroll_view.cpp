/*
 * Moves `content` behind a window by finger, wheel, glide and spring. They all go through
 * `scrolled` and `scrollTo`, which read and write the content's own place, so no second offset has
 * to agree with it. `drag` moves the content at once and collects the way in `pulled_`; `frame`
 * makes a speed of that, and after `dragEnd` lets the content glide, slow down and return to its
 * ends. `lateFrame` fits the bar to the result.
 */
#include "engine/interface/scroll_view.h"

#include "engine/core.h"

namespace engine {
namespace {

const Registered<ScrollView> scrollView;
constexpr float slowing = 0.12f;    // of its speed is left after a second
constexpr float spring = 12;        // how quickly it returns from beyond an end
constexpr float reluctance = 0.4f;  // beyond its ends it follows the finger by this share
constexpr float leastSpeed = 8, wheelLine = 80;
constexpr float glidingSpeed = 60;  // a slower one is as good as at rest: a tap means what lies there
constexpr float memory = 0.033f;    // seconds: how far back the finger's speed counts
constexpr float barMargin = 12, shortestBar = 36;

// Signed: with a range of 100, -5 gives -5, 40 gives 0 and 107 gives 7.
float beyond(float at, float range) { return at < 0 ? at : at > range ? at - range : 0; }

}  // namespace

void ScrollView::created() { rect().clip = true; }

void ScrollView::check(std::vector<std::string>& problems) const {
    Control::check(problems);
    if (!content) problems.emplace_back("it has no \"content\"");
}

void ScrollView::disabled() {  // nobody tells a hidden view that the finger has left
    speed_ = pulled_ = {};
    // `held_` is cleared before the event is raised, and without a drag under way there is no
    // event.
    if (std::exchange(held_, false)) onDragEnd();
}

Vec2 ScrollView::range() const {
    const Vec2 window = rect().size(), whole = content->size();
    return {horizontal ? std::max(0.f, whole.x - window.x) : 0, vertical ? std::max(0.f, whole.y - window.y) : 0};
}

Vec2 ScrollView::scrolled() const {
    const Vec2 window = rect().size();
    // The empty matrix makes the window the origin: an upper left corner at y = -200 means 200
    // scrolled.
    const draw::Point corner = content->placeIn({}, window, content->sizeIn(window))({0, 0});
    return {-corner.x, -corner.y};
}

Vec2 ScrollView::beyondEnds() const {
    const Vec2 at = scrolled(), end = range();
    return {horizontal ? beyond(at.x, end.x) : 0, vertical ? beyond(at.y, end.y) : 0};
}

void ScrollView::scrollTo(Vec2 to) {
    const Vec2 way = to - scrolled();
    // `at.y` goes up while scrolling counts down from the top, hence the opposite signs.
    if (horizontal) content->at.x -= way.x;
    if (vertical) content->at.y += way.y;
}

Vec2 ScrollView::position() const {
    const Vec2 at = scrolled(), end = range();
    // Content that fits has a range of 0: it counts as being at the left and at the top, and
    // nothing is divided by 0.
    return {end.x > 0 ? at.x / end.x : 0, end.y > 0 ? 1 - at.y / end.y : 1};
}

void ScrollView::setPosition(Vec2 p) {
    speed_ = {};
    scrollTo({p.x * range().x, (1 - p.y) * range().y});
}

void ScrollView::show(const Rect& target, float margin) {
    const Rect& window = rect();
    const Vec2 size = window.size();
    const draw::Matrix toWindow = window.onScreen().inverse() * target.onScreen();
    const draw::Point first = toWindow({0, 0}), last = toWindow({target.size().x, target.size().y});
    const auto way = [margin](float from, float to, float room) {
        // In a window of 500 with margin 16, a target from 480 to 560 needs 560 - 500 + 16 = 76.
        return from < margin ? from - margin : to > room - margin ? to - room + margin : 0;
    };
    const Vec2 to = scrolled() + Vec2{way(first.x, last.x, size.x), way(first.y, last.y, size.y)}, end = range();
    speed_ = {};
    scrollTo({std::clamp(to.x, 0.f, end.x), std::clamp(to.y, 0.f, end.y)});
}

bool ScrollView::stop() {
    if (held_) return false;
    // The spring counts as gliding too: 10 units beyond an end return at 120 a second, above
    // `glidingSpeed`.
    const float returning = springsBack ? beyondEnds().length() * spring : 0;
    const bool wasGliding = std::max(speed_.length(), returning) > glidingSpeed;
    speed_ = pulled_ = {};
    return wasGliding;
}

void ScrollView::dragBegin(Pointer&) {
    held_ = true;
    onDragBegin();
}

void ScrollView::drag(Pointer& pointer) {
    if (!interactable) return;
    const Vec2 out = beyondEnds();
    Vec2 step{horizontal ? -pointer.step.x : 0, vertical ? pointer.step.y : 0};
    if (out.x != 0) step.x *= reluctance;
    if (out.y != 0) step.y *= reluctance;
    scrollTo(scrolled() + step);
    pulled_ = pulled_ + step;
}

/// A frame may bring any number of moves. The speed is their mean over some frames, since the very last one, before
/// the finger leaves, often brings none.
void ScrollView::followFinger(float seconds) {
    if (seconds <= 0) return;
    const float kept = std::exp(-seconds / memory);
    // The weights follow the time passed, so that the frame rate matters little: at 1/60 second
    // about 0.60 of the old speed stays and 0.40 of the new one comes in.
    speed_ = speed_ * kept + std::exchange(pulled_, {}) * ((1 - kept) / seconds);
}

void ScrollView::dragEnd(Pointer&) {
    held_ = false;
    // With inertia `pulled_` is kept, so that the next `frame` still counts the last moves.
    if (!inertia) speed_ = pulled_ = {};
    onDragEnd();
}

void ScrollView::wheel(float lines) {
    if (!interactable) return;
    const Vec2 at = scrolled(), end = range();
    const float way = -lines * wheelLine;
    scrollTo(vertical ? Vec2{at.x, std::clamp(at.y + way, 0.f, end.y)}
                      : Vec2{std::clamp(at.x + way, 0.f, end.x), at.y});
}

void ScrollView::frame() {
    const float seconds = device().frameSeconds(Clock::real);
    if (held_ || pulled_ != Vec2{}) followFinger(seconds);
    if (held_ || (!springsBack && speed_ == Vec2{})) return;
    Vec2 at = scrolled();
    const Vec2 end = range(), out = beyondEnds();
    if (speed_ == Vec2{} && out == Vec2{}) return;
    at = at + speed_ * seconds;
    // A power of the seconds slows alike at any frame rate. Beyond an end, a quarter of the speed
    // is left after 0.1 seconds.
    speed_ = speed_ * std::pow(out == Vec2{} ? slowing : 1e-6f, seconds);
    if (speed_.length() < leastSpeed) speed_ = {};
    // Capped at 1, so that a frame longer than 1/12 second lands on the end instead of shooting
    // past it.
    const float back = std::min(1.f, spring * seconds);
    const auto returned = [back](float place, float range) {
        const float away = beyond(place, range);
        return std::fabs(away) < 0.5f ? place - away : place - away * back;
    };
    scrollTo({returned(at.x, end.x), returned(at.y, end.y)});
}

void ScrollView::lateFrame() {
    if (!bar) return;
    const float window = rect().size().y - 2 * barMargin, whole = content->size().y;
    // A window of 400 onto 1600 gives a bar of 100. The upper limit is at least `shortestBar`,
    // because std::clamp needs its limits in order.
    const float length = std::clamp(window * window / std::max(1.f, whole), shortestBar, std::max(shortestBar, window));
    bar->object->setActive(range().y > 0);
    bar->setHeight(length);
    bar->anchorMin.y = bar->anchorMax.y = 1;
    // Beyond the ends the position leaves 0 to 1; clamped, the bar stays within its margins.
    bar->at.y = -barMargin - std::clamp(1 - position().y, 0.f, 1.f) * (window - length) - (1 - bar->pivot.y) * length;
}

}  // namespace engine
