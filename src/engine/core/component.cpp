/*
 * Switches, ends and calls components, and files a behaviour's delayed calls, tweens and routines
 * with its device's Schedule. All of them are filed under the behaviour itself, which is how the
 * cancel methods find them again. Methods asked for by name go through one look-up that logs an
 * unknown name.
 */
#include "engine/core/component.h"

#include "engine/core/device.h"
#include "engine/core/inner/showing.h"
#include "engine/core/routine.h"
#include "engine/core/tween.h"
#include "engine/core/type.h"

namespace engine {
namespace {

const Method* methodOrLog(const Component& component, std::string_view name) {
    const Method* const method = component.type().method(name);
    if (!method) logError(component.type().name + " has no method \"" + std::string(name) + "\"");
    return method;
}

}  // namespace

bool Component::live() const { return on_ && !dying_ && object->activeInScene(); }

void Component::setOn(bool on) {
    if (on == on_) return;
    object->needOwnDevice();
    // Written before Showing runs its hooks, so that `on` and `live` already give them the new
    // answer.
    on_ = on;
    if (on) Showing::show({this});
    else Showing::hide({this});
}

void Component::destroy() {
    if (dying_ || gone()) return;
    object->needOwnDevice();
    // Set before hiding, so that a disabled hook that calls `destroy` again returns at once.
    dying_ = true;
    Showing::hide({this});
    if (gone()) return;  // a hook has destroyed the whole object meanwhile
    markGone();
    // The Graveyard holds it until a sweep, as one of its own methods may still be running.
    the<Graveyard>().bury(object->detach(*this));
}

bool Component::call(std::string_view name, Argument argument) {
    const Method* const method = methodOrLog(*this, name);
    // The result only tells whether the method was found, not how the call went.
    if (method) guarded(this, method->name, [&] { method->call(*this, {&argument, 1}); });
    return method;
}

Schedule& Behaviour::ownSchedule() const {
    object->needOwnDevice();
    return the<Schedule>();
}

Pending Behaviour::schedule(const Schedule::Call& call, std::function<void()> code) {
    return ownSchedule().call(this, call, std::move(code));
}

Pending Behaviour::after(float seconds, std::function<void()> code, Clock clock) {
    return schedule({.seconds = seconds, .clock = clock}, std::move(code));
}

Pending Behaviour::afterNamed(float seconds, std::string_view name, Clock clock) {
    const Method* const method = methodOrLog(*this, name);
    if (!method) return {};
    // The key is the address of the method's description, from the same look-up that `cancelNamed`
    // uses. `after` and `repeat` key by member pointer instead, so cancel those by member pointer.
    return schedule({.seconds = seconds, .clock = clock, .key = MethodKey(method)},
                    [this, method] { method->call(*this, {}); });
}

bool Behaviour::pending(MethodKey method) const { return ownSchedule().hasCall(this, method); }
void Behaviour::cancel(MethodKey method) { ownSchedule().cancelCall(this, method); }

void Behaviour::cancelNamed(std::string_view name) {
    if (const Method* const method = methodOrLog(*this, name)) cancel(MethodKey(method));
}

void Behaviour::cancelCalls() { ownSchedule().cancelCalls(this); }
Pending Behaviour::play(Tween tween) { return ownSchedule().play(this, std::move(tween)); }
void Behaviour::cancelTweens() { ownSchedule().cancelTweens(this); }
void Behaviour::cancelTweensOn(const Object& target) { ownSchedule().cancelTweensOn(this, target); }
Pending Behaviour::run(Routine routine) { return ownSchedule().run(this, std::move(routine)); }

}  // namespace engine
