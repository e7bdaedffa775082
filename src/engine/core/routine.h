// Routines: methods that wait in the middle. They go on while their object is hidden and end with it.
//     Routine Page::count() { co_await waitSeconds(1); ...; co_await nextFrame(); }      run(count());
// A lambda with captures must not be a routine: its captures are gone after the first wait.
#pragma once

#include <coroutine>
#include <optional>

#include "engine/core/schedule.h"

namespace engine {

struct Wait {
    Clock clock = Clock::real;
    float seconds = 0;
    std::function<bool()> condition;
};

inline Wait nextFrame() { return {}; }
inline Wait nextStep() { return {.clock = Clock::game}; }
inline Wait waitSeconds(float seconds, Clock clock = Clock::game) { return {clock, seconds, {}}; }
/// Asks once a frame, also in a pause; does not wait at all if the condition holds already.
inline Wait waitUntil(std::function<bool()> condition) { return {.condition = std::move(condition)}; }

/// Can `co_await` a Wait or another routine.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        struct Pause {
            bool over;
            bool await_ready() const { return over; }
            void await_suspend(std::coroutine_handle<>) const {}
            void await_resume() const {}
        };

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { throw; }
        Pause await_transform(const Wait& next) {
            wait = next;
            return {next.condition && next.condition()};
        }
        Pause await_transform(Routine&& other) {
            inner = std::make_unique<Routine>(std::move(other));
            return {false};
        }

        Wait wait;
        std::unique_ptr<Routine> inner;
    };

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    ~Routine() {
        if (handle_) handle_.destroy();
    }

    /// Goes on up to the next wait; none at the routine's end.
    std::optional<Wait> resume();

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
    std::coroutine_handle<promise_type> handle_;
};

}  // namespace engine
