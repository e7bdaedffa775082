// Who gets which hook when. Any hook may show, hide, move or destroy anything,
// so everything here first collects and then asks again before each call.
#pragma once

#include <cassert>

#include "engine/core/object.h"

namespace engine {

class Showing {
public:
    static void show(Object&);
    static void hide(Object&);
    static void show(const std::vector<Component*>&);
    static void hide(const std::vector<Component*>&);
    static void tellDestroyed(Component&);

private:
    static void markShown(Object&, std::vector<Component*>&);
    static void markHidden(Object&, std::vector<Component*>&);
};

/// The enabled behaviours that have a start, step or frame hook, in the order in which they were enabled.
class HookLists {
public:
    enum List { steps, frames, lateFrames };

    void add(Behaviour&);
    void remove(Behaviour&);
    void runStarts();
    std::size_t size(List list) const { return lists_[list].size(); }
    /// Calls the hook on the first `count`, so that those which were shown meanwhile wait.
    void run(List, std::size_t count);
    void closeGaps();

private:
    std::array<std::vector<Behaviour*>, 3> lists_;
    std::vector<Ref<Behaviour>> starts_;
    bool gaps_ = false;
};

/// Keeps what was destroyed until the end of the step or frame.
class Graveyard {
public:
    void bury(std::unique_ptr<Thing> thing) {
        assert(thing->gone() && "references must read as none before the memory goes");
        buried_.push_back(std::move(thing));
    }
    /// All destroyed hooks first, then the memory.
    void sweep();

private:
    std::vector<std::unique_ptr<Thing>> buried_;
};

}  // namespace engine
