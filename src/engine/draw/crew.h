// The threads that share the drawing of a frame.
#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine::draw {

/// Some threads that all do the same job and then wait for the next one.
class Crew {
public:
    explicit Crew(int size);  // the caller counts as one
    ~Crew();
    void run(const std::function<void()>& job);

private:
    void serve();

    std::mutex mutex_;
    std::condition_variable start_, done_;
    const std::function<void()>* job_ = nullptr;
    int round_ = 0, busy_ = 0;
    bool closing_ = false;
    std::vector<std::thread> threads_;
};

}  // namespace engine::draw
