/*
 * Keeps all jobs in one list, in order of arrival, and lets those of one clock act when advance is
 * called for it. Cancelling merely sets a job's flag, so it can happen in the middle of a pass;
 * dropEnded removes the ended ones afterwards. The list owns the jobs, while a Pending only
 * watches one and does nothing once it is freed.
 */
#include "engine/core/schedule.h"

#include <cassert>

#include "engine/core/device.h"
#include "engine/core/inner/playback.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/routine.h"
#include "engine/core/tween.h"

namespace engine {

struct Job {
    enum class Kind { call, tween, routine };

    Job(Kind kind, Clock clock) : kind(kind), clock(clock) {}
    virtual ~Job() = default;
    virtual void advance(double now) = 0;
    virtual void complete() {}
    // An owner that was null from the start is never lost, so such a job runs until it ends or is
    // cancelled.
    virtual bool running() const { return !over && !owner.lost(); }

    const Kind kind;
    Clock clock;
    AnyRef owner;
    MethodKey key;
    bool over = false;
};

namespace {

struct CallJob final : Job {
    CallJob(const Schedule::Call& call, std::function<void()> code)
        : Job(Kind::call, call.clock),
          due(device().time(call.clock) + call.seconds),
          every(call.every),
          code(std::move(code)) {
        assert(std::isfinite(due) && std::isfinite(every) && "it would never end");
        key = call.key;
    }

    void advance(double now) override {
        if (now + timeSlack < due) return;
        // Set before the code runs: a single call no longer counts as pending inside its own code,
        // and a repeating one that cancels itself there stays cancelled.
        over = every <= 0;
        // With due 1 and every 0.5, a call made at 1.1 is next due at 1.5, without drift. One made
        // at 3 is next due at 3, so it runs once in the next pass and not four times over.
        due = std::max(due + every, now);  // what a long frame has missed is not made up for in a rush
        guarded(owner.thing(), "(delayed call)", code);
    }

    double due;
    float every;
    std::function<void()> code;
};

struct TweenJob final : Job {
    explicit TweenJob(Tween made)
        : Job(Kind::tween, made.clock), start(device().time(made.clock) + made.delay), playback(std::move(made)) {}

    bool running() const override { return Job::running() && !playback.tween().target.lost(); }

    void advance(double now) override {
        if (now + timeSlack >= start) showAt(now - start);
    }

    void complete() override {
        if (!std::exchange(completed, true)) showAt(Playback::end);  // what it shows may ask for this again
    }

    void showAt(double passed) {
        try {
            // Showing a value can cancel the tween or destroy its owner or target. The check
            // afterwards keeps done from being called in that case.
            if (!playback.showAt(passed, [this] { return running(); }) || !running()) return;
        } catch (const std::exception& error) {
            over = true;
            return logFailure(owner.thing(), "(tween)", error);
        }
        // Ended before done is called, so that code inside it finds the tween no longer running
        // and cannot complete it again.
        over = true;
        if (const auto& done = playback.tween().done) guarded(owner.thing(), "(end of a tween)", done);
    }

    double start;
    Playback playback;
    bool completed = false;
};

struct RoutineJob final : Job {
    explicit RoutineJob(Routine routine) : Job(Kind::routine, Clock::real), routine(std::move(routine)) {}

    void advance(double now) override {
        // A wait of 0 seconds is due at once, so the beat alone holds it back: one begun in frame
        // 7 ends in frame 8 at the earliest. The initial -1 lets a new routine start immediately.
        if (now + timeSlack < due || beat() == waitedInBeat) return;
        try {
            if (!until || until()) resume();
        } catch (const std::exception& error) {
            over = true;
            logFailure(owner.thing(), "(routine)", error);
        }
    }

    void resume() {
        std::optional<Wait> wait = routine.resume();
        if (!wait) {
            over = true;
            return;
        }
        // The clock comes first, since both the due time and the beat are read from it. A routine
        // may change clocks from one wait to the next.
        clock = wait->clock;
        due = device().time(clock) + wait->seconds;
        until = std::move(wait->condition);
        waitedInBeat = beat();
    }

    /// No wait ends in the step or frame in which it began.
    std::int64_t beat() const { return clock == Clock::game ? device().steps() : device().frames(); }

    Routine routine;
    double due = 0;
    std::int64_t waitedInBeat = -1;
    std::function<bool()> until;
};

// A component counts as its object; an owner that is neither, or null, has no home.
const Object* homeOf(const Thing* owner) {
    if (const auto* const component = dynamic_cast<const Component*>(owner)) return component->object;
    return dynamic_cast<const Object*>(owner);
}

bool worksOn(const Tween& tween, const Object& target) {
    return homeOf(tween.target.thing()) == &target ||
           std::ranges::any_of(tween.pieces, [&](const Tween& piece) { return worksOn(piece, target); });
}

// A null owner matches just the jobs that were scheduled without one, because those whose owner
// was lost are no longer running.
bool isOf(const Job& job, Job::Kind kind, const Thing* owner) {
    return job.kind == kind && job.running() && job.owner.thing() == owner;
}

}  // namespace

bool Pending::running() const {
    const auto job = job_.lock();
    return job && job->running();
}

void Pending::cancel() {
    if (const auto job = job_.lock()) job->over = true;
}

void Pending::complete() {
    // Delayed calls and routines ignore this, as only tweens override complete.
    if (const auto job = job_.lock(); job && job->running()) job->complete();
}

Pending Schedule::add(Thing* owner, std::shared_ptr<Job> job) {
    job->owner = AnyRef(owner);
    return Pending(jobs_.emplace_back(std::move(job)));
}

Pending Schedule::call(Thing* owner, const Call& call, std::function<void()> code) {
    return add(owner, std::make_shared<CallJob>(call, std::move(code)));
}

Pending Schedule::play(Thing* owner, Tween tween) { return add(owner, std::make_shared<TweenJob>(std::move(tween))); }

Pending Schedule::run(Thing* owner, Routine routine) {
    const auto job = std::make_shared<RoutineJob>(std::move(routine));
    const Pending pending = add(owner, job);
    // The first stretch runs here, unless the owner is already gone. The local pointer keeps the
    // job alive whatever that code does to the list.
    if (job->running()) job->advance(device().time(Clock::real));
    return pending;
}

bool Schedule::hasCall(const Thing* owner, MethodKey key) const {
    return std::ranges::any_of(jobs_,
                               [&](const auto& job) { return isOf(*job, Job::Kind::call, owner) && job->key == key; });
}

void Schedule::cancelCall(const Thing* owner, MethodKey key) {
    for (const auto& job : jobs_) job->over |= isOf(*job, Job::Kind::call, owner) && job->key == key;
}

void Schedule::cancelCalls(const Thing* owner) {
    for (const auto& job : jobs_) job->over |= isOf(*job, Job::Kind::call, owner);
}

void Schedule::cancelTweens(const Thing* owner) {
    for (const auto& job : jobs_) job->over |= isOf(*job, Job::Kind::tween, owner);
}

void Schedule::cancelTweensOn(const Thing* owner, const Object& target) {
    for (const auto& job : jobs_)
        job->over |=
            isOf(*job, Job::Kind::tween, owner) && worksOn(static_cast<TweenJob&>(*job).playback.tween(), target);
}

void Schedule::cancelBelow(const Object& top) {
    for (const auto& job : jobs_) {
        // Routines are left out, since they go on while their object is hidden.
        const Object* const home = job->kind == Job::Kind::routine ? nullptr : homeOf(job->owner.thing());
        job->over |= home && home->isWithin(top);
    }
}

void Schedule::advance(Clock clock) {
    const double now = device().time(clock);
    // The count is taken beforehand, so jobs added during the pass wait. Indices are used because
    // adding may move the list's storage; the jobs themselves stay where they are.
    for (std::size_t i = 0, count = jobs_.size(); i < count; ++i)
        if (Job& job = *jobs_[i]; job.clock == clock && job.running()) job.advance(now);
    dropEnded();
}

// Each round empties the list before its jobs die, so whatever their destructors schedule lands in
// the new list and goes in the next round.
void Schedule::dropAll() {
    while (!jobs_.empty()) std::exchange(jobs_, {});
}

// Ending a routine runs the destructors of its locals, which may schedule something: let go after the list is whole.
void Schedule::dropEnded() {
    std::vector<std::shared_ptr<Job>> ended;
    for (auto& job : jobs_)
        if (!job->running()) ended.push_back(std::move(job));
    // Moved pointers have left nulls behind; erasing them keeps the others in order.
    std::erase(jobs_, nullptr);
}

}  // namespace engine
