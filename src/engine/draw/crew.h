// The threads that share the drawing of a frame.
#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine::draw {

/// Some threads that share a job and then wait for the next one.
class Crew {
public:
    /// One thread a core, four at most: more gain little and disturb the rest of the game.
    static int usualSize();

    explicit Crew(int size);  // the caller counts as one
    ~Crew();
    /// Calls `job` with each number below `pieces`, on whichever thread is free, and waits for all.
    void share(int pieces, const std::function<void(int)>& job);

private:
    void run(const std::function<void()>& job);
    void serve();

    std::mutex mutex_;
    std::condition_variable start_, done_;
    const std::function<void()>* job_ = nullptr;
    int round_ = 0, busy_ = 0;
    bool closing_ = false;
    std::vector<std::thread> threads_;
};

}  // namespace engine::draw
