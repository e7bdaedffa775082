/*
 * Keeps threads waiting and lends them one job at a time. run publishes the job under the mutex,
 * wakes the threads, works along and waits until busy_ is back at 0; share builds on it by
 * counting out numbers.
 */
#include "engine/draw/crew.h"

#include <algorithm>
#include <atomic>

namespace engine::draw {

// hardware_concurrency may return 0 when it does not know, which becomes 1.
int Crew::usualSize() { return std::clamp(int(std::thread::hardware_concurrency()), 1, 4); }

Crew::Crew(int size) {
    for (int i = 1; i < size; ++i) threads_.emplace_back([this] { serve(); });
}

Crew::~Crew() {
    {
        const std::lock_guard lock(mutex_);
        closing_ = true;
    }
    start_.notify_all();
    for (std::thread& thread : threads_) thread.join();
}

void Crew::share(int pieces, const std::function<void(int)>& job) {
    std::atomic<int> next = 0;
    run([&] {
        // The atomic counter gives each number to one thread only.
        for (int piece; (piece = next++) < pieces;) job(piece);
    });
}

void Crew::run(const std::function<void()>& job) {
    {
        const std::lock_guard lock(mutex_);
        job_ = &job;
        busy_ = int(threads_.size());
        ++round_;
    }
    start_.notify_all();
    job();
    std::unique_lock lock(mutex_);
    // The job lives on the caller's stack, so run must not return while a thread still uses it.
    done_.wait(lock, [this] { return busy_ == 0; });
}

void Crew::serve() {
    std::unique_lock lock(mutex_);
    for (int seen = 0;;) {
        // Comparing rounds makes a thread do each job once, even if it wakes for nothing or starts
        // late.
        start_.wait(lock, [&] { return closing_ || round_ != seen; });
        if (closing_) return;
        seen = round_;
        lock.unlock();
        (*job_)();
        lock.lock();
        if (--busy_ == 0) done_.notify_one();
    }
}

}  // namespace engine::draw
