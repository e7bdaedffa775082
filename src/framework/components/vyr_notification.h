// The framework's notification bus: notices by number, for whoever listens to the<VyrNotification>().pushed.
#pragma once

#include <any>
#include <string>

#include "engine/core/event.h"

struct VyrNotification {
    static constexpr int CommonAB = 10001;  // "Common_AB": deep-link or attribution data have arrived
    static constexpr int Language = 90000;  // "Language": another language has been loaded

    struct Notice {
        const void* sender;
        int id;
        std::string key;
        std::any userData;
    };

    static void Push(const void* sender, int eventId, const std::string& key, std::any userData = {});

    engine::Event<const Notice&> pushed;
};
