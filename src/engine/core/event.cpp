/*
 * Keeps an event's listeners and calls them in the order in which they were added. The list holds
 * shared pointers, so `raise` can run over a copy while listeners are added or removed, and the
 * mark on a removed one reaches that copy too. Listeners added by code get the raw values, and
 * methods bound by a template get Arguments.
 */
#include "engine/core/event.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/type.h"

namespace engine {
namespace {

using Listener = Listeners::Listener;

/// Marks what it takes out, since a copy of the list may be running.
template <class F>
void removeWhere(std::vector<std::shared_ptr<Listener>>& all, F unwanted) {
    std::erase_if(all, [&](const auto& listener) { return listener->removed = unwanted(*listener); });
}

}  // namespace

Listeners& Listeners::operator=(const Listeners& other) {
    if (this == &other) return *this;
    clear();
    // A new Listener, not a shared one: removing it from one event must not mark it in the other.
    for (const auto& listener : other.all_)
        if (listener->method) all_.push_back(std::make_shared<Listener>(*listener));
    return *this;
}

Listeners& Listeners::operator=(Listeners&& other) noexcept {
    // Taken out before `clear`, so that moving an event onto itself keeps its listeners.
    auto taken = std::exchange(other.all_, {});
    clear();
    all_ = std::move(taken);
    return *this;
}

Listeners::~Listeners() = default;

Listener& Listeners::append(Listener listener) {
    // Drops entries of destroyed owners here, or a long-lived event would grow with each owner
    // that came and went.
    removeWhere(all_, [](const Listener& old) { return old.owner.lost(); });
    return *all_.emplace_back(std::make_shared<Listener>(std::move(listener)));
}

void Listeners::remove(const Thing* owner) {
    // Bindings from a template have no code and therefore stay.
    removeWhere(all_, [&](const Listener& listener) { return listener.code && listener.owner.thing() == owner; });
}

// `Event::add` calls this first, so adding a method again moves it to the end of the list.
void Listeners::remove(const Thing* owner, MethodKey key) {
    removeWhere(all_, [&](const Listener& listener) { return listener.key == key && listener.owner.thing() == owner; });
}

void Listeners::clear() {
    removeWhere(all_, [](const Listener&) { return true; });
}

bool Listeners::empty() const {
    return std::ranges::all_of(all_, [](const auto& listener) { return listener->owner.lost(); });
}

void Listeners::raise(void* const* values, std::span<const Argument> arguments) const {
    // No member is read after this copy, so a listener may destroy the event. Listeners added
    // meanwhile wait for the next raise.
    const auto listeners = all_;
    for (const auto& listener : listeners) {
        if (listener->removed || listener->owner.lost()) continue;
        Thing* const owner = listener->owner.thing();
        if (listener->code) {
            guarded(owner, "(listener)", [&] { listener->code(values); });
        } else if (owner) {
            // Index 0 is the empty alternative, meaning that the template gave no constant.
            const auto given =
                listener->constant.index() ? std::span<const Argument>(&listener->constant, 1) : arguments;
            guarded(owner, listener->method->name,
                    [&] { listener->method->call(static_cast<Component&>(*owner), given); });
        }
    }
}

}  // namespace engine
