#include "engine/visual/animated.h"

#include "engine/core/device.h"
#include "engine/physics/physics.h"

namespace engine {

class Animations : public Thing {
public:
    Animations() {
        // Right after the physics, whenever the first one is started: a fight must not depend on what came before it.
        the<Physics>();
        device().onPhysics.add(this, &Animations::step);
        the<Schedule>().after(this, 0, [this] { step(); });  // if a contact has started it, too late to be told
        constexpr float everyTime = 1e-9f;
        the<Schedule>().call(this, {.every = everyTime, .clock = Clock::real}, [this] { advance(Clock::real); });
    }

    void add(Component& component, Animated& animated, Clock clock) {
        if (std::exchange(animated.listed_, true)) {
            for (Entry& entry : entries_)
                if (entry.component == &component) entry.clock = clock;
        } else {
            entries_.push_back({&component, &animated, clock});
        }
    }

private:
    struct Entry {
        Ref<Component> component;
        Animated* animated;
        Clock clock;
    };

    void step() {
        if (std::exchange(lastStep_, device().steps()) != device().steps()) advance(Clock::game);
    }

    void advance(Clock clock) {
        const float seconds = device().frameSeconds(clock);
        const std::size_t count = entries_.size();  // what is started meanwhile waits for the next time
        for (std::size_t i = 0; i < count; ++i) {
            const Component* const component = entries_[i].component;
            Animated* const animated = entries_[i].animated;
            if (component && entries_[i].clock == clock && animated->running())
                guarded(component, "advance", [&] { animated->advance(seconds); });
        }
        std::erase_if(entries_, [](const Entry& entry) {
            if (!entry.component) return true;
            entry.animated->listed_ = entry.animated->running();
            return !entry.animated->listed_;
        });
    }

    std::vector<Entry> entries_;
    std::int64_t lastStep_ = -1;
};

void Animated::keepAdvancing(Component& self, Clock clock) { the<Animations>().add(self, *this, clock); }

}  // namespace engine
