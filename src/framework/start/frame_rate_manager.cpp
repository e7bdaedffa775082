/*
 * Keeps the target frame rate and the stored preference in step, as both are written in
 * SetFrameRate.
 */
#include "framework/start/frame_rate_manager.h"

#include <unistd.h>

#include "engine/core/device.h"
#include "engine/storage/preferences.h"

namespace {
constexpr const char* key = "USER_FRAMERATE_KET";
}

FrameRateManager& FrameRateManager::GetInstance() { return engine::the<FrameRateManager>(); }

int FrameRateManager::machineMemoryMegabytes() { return int(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) >> 20); }

void FrameRateManager::OnInit() {
    const int stored = engine::the<engine::Preferences>().getInt(key, -1);
    // The division drops the remainder: 3071 megabytes count as 2 gigabytes and get 30, 3072 get
    // 60.
    const int fitting = memoryMegabytes / 1024 <= 2 ? 30 : 60;
    // A fitted rate is stored as well, so the next run finds it and leaves the memory out of
    // account.
    SetFrameRate(stored > 0 ? stored : fitting);
}

void FrameRateManager::SetFrameRate(int frameRate) {
    engine::the<engine::Preferences>().setInt(key, frameRate);
    target_ = frameRate;
}
