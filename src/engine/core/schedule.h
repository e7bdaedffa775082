// What happens later: delayed calls, tweens and routines. Each ends silently with its owner.
// Behaviours have short forms of these calls, with themselves as owner.
#pragma once

#include "engine/core/event.h"

namespace engine {

class Object;
class Routine;
struct Job;
struct Tween;

/// Game time passes in steps and stands still in a pause; real time passes in frames and goes on.
enum class Clock { game, real };

/// A handle on something scheduled. Dropping it ends nothing.
class Pending {
public:
    Pending() = default;
    explicit Pending(std::weak_ptr<Job> job) : job_(std::move(job)) {}

    bool running() const;
    /// Stops it where it is; a tween's `done` is not called.
    void cancel();
    /// Takes a tween to its end at once, `done` included.
    void complete();

private:
    std::weak_ptr<Job> job_;
};

/// `the<Schedule>()`. What has no owner lasts as long as the device.
class Schedule {
public:
    struct Call {
        float seconds = 0;
        float every = 0;  // repeats if above zero
        Clock clock = Clock::game;
        MethodKey key;  // to cancel it by
    };

    Pending call(Thing* owner, const Call&, std::function<void()> code);
    Pending after(Thing* owner, float seconds, std::function<void()> code, Clock clock = Clock::game) {
        return call(owner, {.seconds = seconds, .clock = clock}, std::move(code));
    }
    Pending play(Thing* owner, Tween);
    /// Runs it up to its first wait before returning.
    Pending run(Thing* owner, Routine);

    bool hasCall(const Thing* owner, MethodKey) const;
    void cancelCall(const Thing* owner, MethodKey);
    void cancelCalls(const Thing* owner);
    void cancelTweens(const Thing* owner);
    void cancelTweensOn(const Thing* owner, const Object& target);
    /// The delayed calls and tweens that this object, all below it and their behaviours own.
    void cancelBelow(const Object&);

    /// Does what is due on this clock, oldest first. What is scheduled meanwhile waits for the next time.
    void advance(Clock);
    std::size_t size() const { return jobs_.size(); }

private:
    friend class Device;
    friend class Graveyard;
    void dropEnded();
    void dropAll();
    Pending add(Thing* owner, std::shared_ptr<Job>);
    std::vector<std::shared_ptr<Job>> jobs_;
};

}  // namespace engine
