#include "engine/core/schedule.h"

#include "engine/core/device.h"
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
    virtual bool running() const { return !over && !owner.lost(); }

    const Kind kind;
    Clock clock;
    AnyRef owner;
    MethodKey key;
    bool over = false;
};

namespace {

constexpr double slack = 1e-5;  // so that 0.1 s are five steps, although a float cannot say 0.1

struct CallJob final : Job {
    CallJob(const Schedule::Call& call, std::function<void()> code)
        : Job(Kind::call, call.clock),
          due(device().time(call.clock) + call.seconds),
          every(call.every),
          code(std::move(code)) {
        key = call.key;
    }

    void advance(double now) override {
        if (now + slack < due) return;
        over = every <= 0;
        due = std::max(due + every, now);  // what a long frame has missed is not made up for in a rush
        guarded(owner.thing(), "(delayed call)", code);
    }

    double due;
    float every;
    std::function<void()> code;
};

struct TweenJob final : Job {
    explicit TweenJob(Tween made)
        : Job(Kind::tween, made.clock), start(device().time(made.clock) + made.delay), tween(std::move(made)) {}

    bool running() const override { return Job::running() && !tween.target.lost(); }

    void advance(double now) override {
        const double passed = now + slack - start;
        if (passed < 0) return;
        const double rounds = tween.seconds > 0 ? passed / tween.seconds : HUGE_VAL;
        if (tween.seconds <= 0 || (tween.loops >= 0 && rounds >= tween.loops)) return complete();
        if (int(rounds) > round) show(round, 1);  // a sequence gets to finish before it starts over
        round = int(rounds);
        show(round, float(std::max(0.0, (now - start) / tween.seconds - round)));
    }

    void complete() override {
        show(std::max(tween.loops - 1, round), 1);
        if (!running()) return;
        over = true;
        if (tween.done) guarded(owner.thing(), "(end of a tween)", tween.done);
    }

    void show(int inRound, float share) {
        if (!running()) return;
        try {
            tween.showAt(inRound, share);
        } catch (const std::exception& error) {
            over = true;
            logFailure(owner.thing(), "(tween)", error);
        }
    }

    double start;
    int round = 0;
    Tween tween;
};

struct RoutineJob final : Job {
    explicit RoutineJob(Routine routine) : Job(Kind::routine, Clock::real), routine(std::move(routine)) {}

    void advance(double now) override {
        if (now + slack < due || (clock == Clock::real && device().frames() == waitedInFrame)) return;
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
        clock = wait->clock;
        due = device().time(clock) + wait->seconds;
        until = std::move(wait->condition);
        waitedInFrame = device().frames();
    }

    Routine routine;
    double due = 0;
    std::int64_t waitedInFrame = -1;
    std::function<bool()> until;
};

const Object* homeOf(const Thing* owner) {
    if (const auto* const component = dynamic_cast<const Component*>(owner)) return component->object;
    return dynamic_cast<const Object*>(owner);
}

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

void Schedule::cancelBelow(const Object& top) {
    for (const auto& job : jobs_) {
        const Object* const home = job->kind == Job::Kind::routine ? nullptr : homeOf(job->owner.thing());
        job->over |= home && home->isWithin(top);
    }
}

void Schedule::advance(Clock clock) {
    const double now = device().time(clock);
    for (std::size_t i = 0, count = jobs_.size(); i < count; ++i)
        if (Job& job = *jobs_[i]; job.clock == clock && job.running()) job.advance(now);

    // Ending a routine runs the destructors of its locals, which may schedule something: let go after the list is
    // whole.
    std::vector<std::shared_ptr<Job>> ended;
    for (auto& job : jobs_)
        if (!job->running()) ended.push_back(std::move(job));
    std::erase(jobs_, nullptr);
}

}  // namespace engine
