// One running copy of the game. Nothing is global: a test can run two devices in one process and step them in turn.
#pragma once

#include <cstdint>
#include <optional>
#include <typeinfo>

#include "engine/core/object.h"
#include "engine/core/templates.h"

namespace engine {

inline constexpr float stepSeconds = 0.02f;

struct DeviceOptions {
    std::string assets;      // the folder of all assets; empty: "assets" beside the program
    std::string dataFolder;  // where the player's data is kept; empty: in memory only
    std::uint64_t seed = 1;  // the same seed and the same input give the same fight
};

class Device {
public:
    /// Runs before any hook of the copy.
    using Prepare = std::function<void(Object&)>;

    explicit Device(DeviceOptions = {});
    ~Device();

    /// Makes a device the current one while it lives. Steps and frames do that themselves; tests and callbacks say so.
    class Use {
    public:
        explicit Use(Device& device) : before_(std::exchange(current_, &device)) {}
        Use(const Use&) = delete;
        ~Use() { current_ = before_; }

    private:
        Device* before_;
    };
    static Device& current() {
        if (!current_) failAsNoneCurrent();
        return *current_;
    }
    static bool anyCurrent() { return current_; }

    const DeviceOptions& options() const { return options_; }
    std::string assetFile(std::string_view path) const;

    // ---- services and managers: one of each kind, made when first asked for, ended in the opposite order
    template <class T>
    T& the();
    /// Puts a stand-in in the place of T, before anybody has asked for it: `provide<Http, FakeHttp>()`.
    template <class T, class Made = T, class... Arguments>
    Made& provide(Arguments&&... arguments);

    // ---- making objects. Without a parent they hang in the scene. Created and enabled hooks run inside the call
    /// Keeps the template's local pose. None if the template is refused, which is logged.
    Ref<Object> copy(const Template&, Object* parent = nullptr, const Prepare& = {});
    /// At this place in the world.
    Ref<Object> copyAt(const Template&, Vec2 position, Object* parent = nullptr);
    /// Of a living object, with its described fields as they are now.
    Ref<Object> copy(Object& original, Object* parent = nullptr, const Prepare& = {});
    Object& make(std::string name, Object* parent = nullptr);

    // ---- time
    float timeScale = 1;  // 0 is the pause
    /// While time is shared with another device, this overrules what the screens write into `timeScale`.
    std::optional<float> sharedTimeScale;
    float timeScaleInForce() const { return sharedTimeScale.value_or(timeScale); }
    /// Since the start. Game time counts steps.
    double time(Clock clock = Clock::game) const;
    /// Of this frame; inside a step, the step's length.
    float frameSeconds(Clock clock = Clock::game) const;
    std::int64_t steps() const { return steps_; }
    std::int64_t frames() const { return frames_; }
    bool inStep() const { return inStep_; }
    /// How much of the next step has passed, 0 to 1.
    float stepShare() const { return std::clamp(float(unstepped_ / stepSeconds), 0.f, 1.f); }

    // ---- running
    void step();
    /// The steps that are due after so many real seconds, then one frame. Draw after it.
    void frame(float seconds);
    /// Frames of one step each.
    void run(float seconds);
    /// The game goes to the background or comes back; the game is closed.
    void pause(bool inBackground);
    void quit();

    // ---- where the other parts of the engine do their share, in this order
    Event<> onReceive;  // in steps and frames: messages and answers that have arrived
    Event<> onTick;     // in steps, before the step hooks
    Event<> onPhysics;  // in steps, after them: solving, then contacts
    Event<> onSend;     // at the end of steps and frames

private:
    friend class Scenes;
    template <class, class>
    friend struct Provided;
    using Owned = std::shared_ptr<void>;
    struct Slot {
        void* service = nullptr;
        bool beingMade = false;
    };

    template <class T>
    static inline Owned (*maker)() = nullptr;
    template <class T>
    static std::size_t slotOf() {
        static const std::size_t slot = newSlot();
        return slot;
    }
    template <class T>
    static Owned makeService();
    static std::size_t newSlot();
    void* install(std::size_t slot, const std::type_info&, const std::function<Owned()>& make);
    [[noreturn]] static void failAsNoneCurrent();

    bool busy() const { return busy_ > 0; }
    void settle();

    static inline Device* current_ = nullptr;
    DeviceOptions options_;
    std::vector<Slot> slots_;
    std::vector<std::pair<std::size_t, Owned>> services_;  // in the order of their making
    std::int64_t steps_ = 0, frames_ = 0;
    double realTime_ = 0, unstepped_ = 0;
    float frameSeconds_ = 0;
    int busy_ = 0;
    bool inStep_ = false;
};

inline Device& device() { return Device::current(); }

/// The current device's T. For a scene object that all can reach: `the<Ref<GameBegin>>() = this`.
template <class T>
T& the() {
    return device().the<T>();
}

/// Lets a higher room fill the interface of a lower one, wherever it is linked in:
///     static const Provided<Dialogs, ScreenDialogs> provided;
template <class Interface, class Filling>
struct Provided {
    Provided() {
        Device::maker<Interface> = []() -> Device::Owned {
            return std::shared_ptr<Interface>(std::make_shared<Filling>());
        };
    }
};

template <class T>
Device::Owned Device::makeService() {
    if (maker<T>) return maker<T>();
    if constexpr (std::is_abstract_v<T>) return nullptr;
    else return Owned(new T(), [](void* service) { delete static_cast<T*>(service); });
}

template <class T>
T& Device::the() {
    const std::size_t slot = slotOf<T>();
    if (slot < slots_.size() && slots_[slot].service) return *static_cast<T*>(slots_[slot].service);
    return *static_cast<T*>(install(slot, typeid(T), makeService<T>));
}

template <class T, class Made, class... Arguments>
Made& Device::provide(Arguments&&... arguments) {
    const auto make = [&] { return std::shared_ptr<T>(std::make_shared<Made>(std::forward<Arguments>(arguments)...)); };
    return static_cast<Made&>(*static_cast<T*>(install(slotOf<T>(), typeid(T), make)));
}

}  // namespace engine
