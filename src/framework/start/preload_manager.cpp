/*
 * Takes one waiting loader per call and tells the game once none is left.
 */
#include "framework/start/preload_manager.h"

#include "framework/start/hooks.h"

void PreloadManager::LoadNext() {
    if (!running_ || engine::device().inStep()) return;
    if (waiting_.empty()) {
        // Cleared before the hook, so that a StartPreload() made from within it holds.
        running_ = false;
        engine::the<framework::GameHooks>().OnPreloadsFinished();
        return;
    }
    const std::function<void()> load = std::move(waiting_.front());
    // Out of the queue before it runs, so that a loader may itself register another.
    waiting_.pop_front();
    load();
}
