/*
 * Wraps its arguments in a Notice and raises it on the one shared VyrNotification.
 */
#include "framework/components/vyr_notification.h"

#include "engine/core/device.h"

void VyrNotification::Push(const void* sender, int eventId, const std::string& key, std::any userData) {
    engine::the<VyrNotification>().pushed(Notice{sender, eventId, key, std::move(userData)});
}
