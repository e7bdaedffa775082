/*
 * Takes components into and out of the scene and calls their hooks in phases. A tree is marked and
 * its components are gathered first; then each phase goes over that list and checks the current
 * state before it calls. Enabled behaviours stand in lists from which their start, step and frame
 * hooks are run, and one that leaves becomes a gap, so that places stay valid until the gaps are
 * closed. What was destroyed waits in the graveyard, which calls the last hooks before it frees
 * memory.
 */
#include "engine/core/inner/showing.h"

#include <cassert>
#include <ranges>

#include "engine/core/device.h"
#include "engine/core/type.h"

namespace engine {
namespace {

Behaviour* asBehaviour(Component* component) {
    return component->type().isBehaviour ? static_cast<Behaviour*>(component) : nullptr;
}

// Whatever is buried is either an object or a component; the cast below relies on that.
void tellDestroyed(Thing& thing) {
    const auto* const object = dynamic_cast<Object*>(&thing);
    if (!object) return Showing::tellDestroyed(static_cast<Component&>(thing));
    for (Component* const component : object->allBelow<Component>(Among::all)) Showing::tellDestroyed(*component);
}

struct ListedHook {
    Hook bit;
    const char* name;
    void (Behaviour::*call)();
};
// The order must match HookLists::List, since one index picks the hook, the list and the
// behaviour's place in it.
constexpr ListedHook listedHooks[] = {
    {onStep, "step", &Behaviour::step},
    {onFrame, "frame", &Behaviour::frame},
    {onLateFrame, "lateFrame", &Behaviour::lateFrame},
};

}  // namespace

void Showing::markShown(Object& object, std::vector<Component*>& found) {
    object.inScene_ = true;
    object.jumpedInStep_ = device().steps();
    found.insert(found.end(), object.components_.begin(), object.components_.end());
    // A child that does not want showing is passed over with everything below it.
    for (Object* const child : object.children_)
        if (child->wantsShowing()) markShown(*child, found);
}

// Also enters hidden children: one of them may be in the middle of its own hiding.
void Showing::markHidden(Object& object, std::vector<Component*>& found) {
    object.inScene_ = false;
    for (Component* const component : object.components_)
        if (component->entered_) found.push_back(component);
    for (Object* const child : object.children_) markHidden(*child, found);
}

void Showing::show(Object& object) {
    std::vector<Component*> components;
    markShown(object, components);
    show(components);
}

void Showing::hide(Object& object) {
    std::vector<Component*> components;
    markHidden(object, components);
    hide(components);
}

// With A and B the order is enter A, enter B, created A, created B, enabled A, enabled B, so the
// later hooks can count on the earlier phases having passed over the whole list.
void Showing::show(const std::vector<Component*>& components) {
    const auto enter = [](Component& component) {
        // The flag is exchanged last, so it is set only if the component is live, and set before
        // the hook runs. A nested show from within enter therefore does not enter it twice.
        if (!component.live() || std::exchange(component.entered_, true)) return;
        if (component.type().hooks & onChanged) component.object->countWatchers(1);
        guarded(&component, "enter", [&] { component.enter(); });
    };
    const auto create = [](Behaviour& behaviour) {
        // Asks whether the object is active, not whether the behaviour is live. The flag outlasts
        // hiding, so showing again does not repeat the hook.
        if (behaviour.dying_ || !behaviour.object->activeInScene() || std::exchange(behaviour.created_, true)) return;
        guarded(&behaviour, "created", [&] { behaviour.created(); });
    };

    for (Component* const component : components) enter(*component);
    for (Component* const component : components)
        if (Behaviour* const behaviour = asBehaviour(component)) create(*behaviour);
    for (Component* const component : components) {
        Behaviour* const behaviour = asBehaviour(component);
        if (!behaviour || !behaviour->live() || std::exchange(behaviour->enabled_, true)) continue;
        ++behaviour->showings_;
        // Listed before the hook runs, so that an enabled() which hides its own object finds the
        // entries to remove.
        the<HookLists>().add(*behaviour);
        guarded(behaviour, "enabled", [&] { behaviour->enabled(); });
    }
}

void Showing::hide(const std::vector<Component*>& components) {
    // Asked afresh in each phase: if a hook makes a component live again meanwhile, the remaining
    // phases leave it alone.
    const auto leaving = [](const Component* component) { return component->entered_ && !component->live(); };

    for (Component* const component : components)
        if (leaving(component)) component->part();
    // Disabling and leaving run in reverse, so what was enabled last goes first.
    for (Component* const component : std::views::reverse(components)) {
        Behaviour* const behaviour = asBehaviour(component);
        if (!behaviour || !leaving(behaviour) || !std::exchange(behaviour->enabled_, false)) continue;
        the<HookLists>().remove(*behaviour);
        guarded(behaviour, "disabled", [&] { behaviour->disabled(); });
    }
    for (Component* const component : std::views::reverse(components)) {
        if (!leaving(component)) continue;
        assert(!asBehaviour(component) || !asBehaviour(component)->enabled_);
        component->entered_ = false;
        // Balances the count made on entering.
        if (component->type().hooks & onChanged) component->object->countWatchers(-1);
        component->leave();
    }
}

void Showing::tellDestroyed(Component& component) {
    Behaviour* const behaviour = asBehaviour(&component);
    // Only a behaviour that got created() gets destroyed(), and clearing the flag first keeps it
    // from coming twice.
    if (behaviour && std::exchange(behaviour->created_, false))
        guarded(behaviour, "destroyed", [&] { behaviour->destroyed(); });
}

void HookLists::add(Behaviour& behaviour) {
    const unsigned hooks = behaviour.type().hooks;
    // Without a start hook it counts as started at once; otherwise run() would pass it over for
    // good.
    if (!(hooks & onStart)) behaviour.started_ = true;
    // One that is disabled and enabled again before its start is entered twice, but runStarts()
    // sets started_ at the first call and skips the second entry.
    if (!behaviour.started_) starts_.push_back(&behaviour);
    for (std::size_t list = 0; list < lists_.size(); ++list) {
        if (!(hooks & listedHooks[list].bit)) continue;
        assert(behaviour.listed_[list] < 0 && "enabled twice");
        behaviour.listed_[list] = int(lists_[list].size());
        lists_[list].push_back(&behaviour);
    }
}

void HookLists::remove(Behaviour& behaviour) {
    for (std::size_t list = 0; list < lists_.size(); ++list) {
        const int place = std::exchange(behaviour.listed_[list], -1);
        if (place < 0) continue;
        assert(lists_[list][std::size_t(place)] == &behaviour);
        // Erasing would shift the later entries, while run() may be counting through this very
        // list and the others remember their places.
        lists_[list][std::size_t(place)] = nullptr;
        gaps_ = true;
    }
}

void HookLists::runStarts() {
    // Each round takes the whole list away, so behaviours enabled by a start() land in a fresh one
    // and get their turn in the next round. One that is disabled by now is dropped, and enabling
    // it lists it again.
    while (!starts_.empty())
        for (Behaviour* const behaviour : std::exchange(starts_, {}))
            if (behaviour && behaviour->enabled_ && !std::exchange(behaviour->started_, true))
                guarded(behaviour, "start", [&] { behaviour->start(); });
}

// The count must not exceed the list's size. Entries are fetched by index each time, because a
// hook may add behaviours and so move the vector's memory.
void HookLists::run(List list, std::size_t count) {
    const ListedHook& hook = listedHooks[list];
    for (std::size_t i = 0; i < count; ++i)
        if (Behaviour* const behaviour = lists_[list][i]; behaviour && behaviour->started_)
            guarded(behaviour, hook.name, [&] { (behaviour->*hook.call)(); });
}

// Must not be called from within run(), as entries move: A, gap, C becomes A, C, and C's place
// changes from 2 to 1.
void HookLists::closeGaps() {
    if (!std::exchange(gaps_, false)) return;
    for (std::size_t list = 0; list < lists_.size(); ++list) {
        std::erase(lists_[list], nullptr);
        for (std::size_t i = 0; i < lists_[list].size(); ++i) lists_[list][i]->listed_[list] = int(i);
    }
}

void Graveyard::sweep() {
    while (!buried_.empty()) {  // a destructor may bury more
        // Counts by index, since burying more may move the vector's memory. Dropping routines may
        // bury more as well, so the outer loop looks again until everything has been told.
        for (std::size_t told = 0; told < buried_.size();) {
            while (told < buried_.size()) tellDestroyed(*buried_[told++]);  // and so may a destroyed hook
            the<Schedule>().dropEnded();  // what a routine holds may still reach for its owner
        }
        // In the order of their burial: a component that was taken off goes before its object.
        for (auto& thing : std::exchange(buried_, {})) thing.reset();
    }
}

}  // namespace engine
