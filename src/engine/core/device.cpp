/*
 * Runs one copy of the game: it owns the services, copies objects into the scene and drives time.
 * A frame adds its real seconds to a store, takes whole steps out of it, and then runs the frame
 * hooks once. Each public entry makes this device the current one, because `the<T>()` and the
 * hooks find their services through it. Scenes switch and lists are tidied in `settle`, after a
 * step's or a frame's hooks have run.
 */
#include "engine/core/device.h"

#include <cassert>
#include <filesystem>

#include "engine/core/inner/cloner.h"
#include "engine/core/inner/showing.h"
#include "engine/core/presence.h"
#include "engine/core/rest.h"
#include "engine/core/scenes.h"

namespace engine {
namespace {

constexpr double exactStep = 0.02;
constexpr double stepSlack = 1e-6;      // a frame of one step's length has exactly one step
constexpr double longestCatchUp = 0.2;  // after a longer stall the fight slows down instead of racing

/// Marks the time in which hooks may be running, so that nothing is freed under them.
class Busy {
public:
    explicit Busy(int& count) : count_(++count) {}
    ~Busy() { --count_; }

private:
    int& count_;
};

/// The build puts a link to the assets beside the programs.
std::string assetFolder() { return std::filesystem::read_symlink("/proc/self/exe").replace_filename("assets"); }

// Enabled is asked right before each call, so a behaviour that an earlier hook of this round has
// disabled is left out.
template <class F>
void tellEverybody(Hook hook, const char* name, F run) {
    for (Behaviour* const behaviour : the<Scenes>().findAll<Behaviour>())
        if (behaviour->type().hooks & hook && behaviour->isEnabled())
            guarded(behaviour, name, [&] { run(*behaviour); });
}

}  // namespace

Device::Device(DeviceOptions options) : options_(std::move(options)) {
    if (options_.assets.empty()) options_.assets = assetFolder();
    // Made first, so that they outlast every other service.
    the<Log>();
    the<Graveyard>();
    the<HookLists>();
    the<Schedule>();
    the<Scenes>();
}

Device::~Device() {
    const Use use(*this);
    const Busy busy(busy_);
    // The scene goes first, while its last hooks can still reach every service.
    the<Scenes>().close();
    the<Schedule>().dropAll();

    while (!services_.empty()) {
        auto [slot, service] = std::move(services_.back());
        services_.pop_back();
        // The slot still points to the service while its destructor runs. Should that ask for a
        // service that is not there, a new one is made and a later turn of the loop ends it.
        service.reset();
        // A stand-in gives the place back to what it had replaced.
        slots_[slot] = {};
        // Runs to the end of the list, so that of several older ones the youngest gets the place.
        for (const auto& [itsSlot, older] : services_)
            if (itsSlot == slot) slots_[slot].service = older.get();
    }
}

void Device::failAsNoneCurrent() { throw std::logic_error("no device is current: say Device::Use first"); }

std::string Device::assetFile(std::string_view path) const { return options_.assets + "/" + std::string(path); }

std::size_t Device::newSlot() {
    // Shared by all devices: a type has the same slot number in each, while the slots themselves
    // belong to one device.
    static std::size_t count = 0;
    return count++;
}

void* Device::install(std::size_t slot, const std::type_info& type, const std::function<Owned()>& make) {
    if (slot >= slots_.size()) slots_.resize(slot + 1);
    // Stops a circle, such as A asking for B in its constructor and B asking for A, which would
    // otherwise recurse without end.
    if (slots_[slot].beingMade) throw std::logic_error(dottedName(type) + " is asked for while it is being made");

    const Use use(*this);
    slots_[slot].beingMade = true;
    Owned service;
    try {
        // May install further services and so resize `slots_`; therefore the slot is looked up by
        // number again and no reference is kept across this call.
        service = make();
    } catch (...) {
        slots_[slot].beingMade = false;
        throw;
    }
    // Also ends `beingMade`. For an abstract type that nobody fills, the service is null, so the
    // slot stays empty and the next line throws.
    slots_[slot] = {.service = service.get()};
    if (!service) throw std::logic_error("nobody provides " + dottedName(type));
    // Added only after it was made, so the services that its constructor asked for stand before it
    // and outlive it.
    return services_.emplace_back(slot, std::move(service)).second.get();
}

Ref<Object> Device::copy(const Template& which, Object* parent, const Prepare& prepare) {
    const Use use(*this);
    const Object* const original = the<Templates>().load(which);
    return original ? copy(const_cast<Object&>(*original), parent, prepare) : Ref<Object>();
}

Ref<Object> Device::copyAt(const Template& which, Vec2 position, Object* parent) {
    return copy(which, parent, [&](Object& made) { made.setPosition(position); });
}

Ref<Object> Device::copy(Object& original, Object* parent, const Prepare& prepare) {
    const Use use(*this);
    const Busy busy(busy_);
    if (parent) parent->needOwnDevice();
    // Held as a Ref because `prepare` or a hook may destroy the object: it is tested before
    // showing, and the caller may receive an empty one.
    const Ref<Object> made = Cloner::clone(original).release();
    made->link(parent && !parent->gone() ? *parent : the<Scenes>().root());
    made->unborn_ = true;
    if (prepare) guarded(made, "(preparation)", [&] { prepare(*made); });
    made->unborn_ = false;
    if (made) made->updateShowing();
    return made;
}

Object& Device::make(std::string name, Object* parent) {
    const Use use(*this);
    Object blank;
    blank.name = std::move(name);
    return *copy(blank, parent);
}

// Multiplied from the count instead of summed, so that rounding errors do not pile up: 3000 steps
// are 60 seconds.
double Device::time(Clock clock) const { return clock == Clock::game ? double(steps_) * exactStep : realTime_; }

float Device::frameSeconds(Clock clock) const {
    // The same for both clocks and without the time scale, which changes how many steps a frame
    // has, not their length.
    if (inStep_) return stepSeconds;
    return clock == Clock::game ? frameSeconds_ * timeScaleInForce() : frameSeconds_;
}

void Device::step() {
    const Use use(*this);
    {
        const Busy busy(busy_);
        assert(!inStep_ && "a hook has asked for a step");
        HookLists& hooks = the<HookLists>();
        // Counted before anything runs, so that a behaviour listed during this step has its first
        // step hook in the next one.
        const std::size_t stepping = hooks.size(HookLists::steps);
        inStep_ = true;
        ++steps_;
        onReceive();
        hooks.runStarts();
        onTick();
        hooks.run(HookLists::steps, stepping);
        onPhysics();
        the<Schedule>().advance(Clock::game);
        the<Graveyard>().sweep();
        onSend();
        inStep_ = false;
    }
    settle();
}

void Device::frame(float seconds) {
    const Use use(*this);
    ++frames_;
    frameSeconds_ = seconds;
    realTime_ += seconds;
    // A stall of 0.5 seconds counts as 0.2, which is ten steps at scale 1, though `realTime_`
    // above takes all of it.
    unstepped_ += std::min<double>(seconds, longestCatchUp) * timeScaleInForce();
    // The scale is asked before every step, since a hook may pause the game in the middle of
    // catching up; what is left then waits in `unstepped_`.
    while (timeScaleInForce() > 0 && unstepped_ + stepSlack >= stepSeconds) {
        // The slack can leave this a hair below zero, which `stepShare` clamps.
        unstepped_ -= stepSeconds;
        step();
    }
    {
        const Busy busy(busy_);
        HookLists& hooks = the<HookLists>();
        onReceive();
        hooks.runStarts();
        the<Schedule>().advance(Clock::real);
        for (const auto list : {HookLists::frames, HookLists::lateFrames}) {
            hooks.runStarts();  // again, so that nothing is drawn before it has started
            // Unlike in `step`, the size is read after the starts, so that what they have listed
            // still runs in this frame.
            hooks.run(list, hooks.size(list));
        }
        onSend();
        the<Scenes>().advanceLoading();
    }
    settle();
    const Busy busy(busy_);
    the<HookLists>().runStarts();  // of a scene that has come just now
    the<Rest>().onReached();
}

void Device::run(float seconds) {
    // Rounded, because the quotient may fall just short of a whole number: 1 second gives 50
    // frames.
    for (long count = std::lround(seconds / stepSeconds); count > 0; --count) frame(stepSeconds);
}

void Device::settle() {
    const Busy busy(busy_);
    the<Graveyard>().sweep();
    the<Scenes>().switchIfAsked();
    the<HookLists>().closeGaps();
}

void Device::pause(bool inBackground) {
    const Use use(*this);
    const Busy busy(busy_);
    the<Presence>().set(&Presence::inBackground, inBackground);
    tellEverybody(onPause, "paused", [&](Behaviour& behaviour) { behaviour.paused(inBackground); });
    the<Rest>().onReached();
}

void Device::quit() {
    const Use use(*this);
    const Busy busy(busy_);
    tellEverybody(onQuit, "quit", [](Behaviour& behaviour) { behaviour.quit(); });
    the<Rest>().onReached();
}

}  // namespace engine
