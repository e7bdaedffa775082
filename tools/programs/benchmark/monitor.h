// Runs and draws frames as the window does without a graphics card, and keeps their times.
#pragma once

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

#include "engine/core/device.h"
#include "engine/draw/canvas.h"
#include "engine/draw/soft.h"
#include "engine/interface/sheet.h"
#include "engine/window/snapshot.h"
#include "timing.h"

class Monitor {
public:
    static constexpr int framesInSecond = 60;

    /// In milliseconds. `work` is that of all threads together: what one core would need, however busy the machine is.
    struct Cost {
        double waited = 0, work = 0;
    };

    /// Of the current device, at 16:9.
    explicit Monitor(int height) : width_(height * 16 / 9), height_(height), pixels_(std::size_t(width_) * height) {
        engine::the<engine::Sheet>().resize(width_, height_);
    }

    /// One frame, with what a tap would do at its beginning.
    Cost frame(const std::function<void()>& action = {}) {
        const auto start = std::chrono::steady_clock::now();
        const std::clock_t workBefore = std::clock();
        if (action) action();
        engine::device().frame(1.f / framesInSecond);
        soft_.draw(engine::composeFrame(canvas_), {pixels_.data(), width_, height_, width_});
        const std::chrono::duration<double, std::milli> waited = std::chrono::steady_clock::now() - start;
        return costs_.emplace_back(Cost{waited.count(), 1000.0 * double(std::clock() - workBefore) / CLOCKS_PER_SEC});
    }

    void run(float seconds) {
        for (int i = 0; i < int(seconds * framesInSecond); ++i) frame();
    }

    /// The worst frame since the last report or `forget`, as the counters `name` and `nameWork`.
    void reportWorst(benchmark::State& state, const std::string& name) {
        state.counters[name] = std::ranges::max(costs_, {}, &Cost::waited).waited;
        state.counters[name + "Work"] = std::ranges::max(costs_, {}, &Cost::work).work;
        forget();
    }

    double usualWork() const {
        std::vector<double> all;
        for (const Cost& cost : costs_) all.push_back(cost.work);
        return timing::median(all);
    }

    void forget() { costs_.clear(); }

private:
    int width_, height_;
    std::vector<std::uint32_t> pixels_;
    engine::draw::Canvas canvas_;
    engine::draw::Soft soft_;
    std::vector<Cost> costs_;
};
