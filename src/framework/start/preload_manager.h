// What is loaded before the first screen, so that it does not stall the game later.
#pragma once

#include <deque>
#include <functional>

#include "engine/core/device.h"

class PreloadManager : public engine::Thing {
public:
    PreloadManager() { engine::device().onSend.add(this, &PreloadManager::LoadNext); }
    static PreloadManager& GetInstance() { return engine::the<PreloadManager>(); }

    void Register(std::function<void()> load) { waiting_.push_back(std::move(load)); }
    /// Loads one resource a frame, in the order registered, and then tells the game.
    void StartPreload() { running_ = true; }

private:
    void LoadNext();

    std::deque<std::function<void()>> waiting_;
    bool running_ = false;
};
