/*
 * Turns an event's typed parameters into JSON text and passes events on to the platform component.
 * Track writes the event's id into the record first, so that the component receives it complete
 * and ToString can log the id beside the text.
 */
#include "platform/analytics/vyr_analytics.h"

#include "framework/log/vyr_debug.h"
#include "platform/component/platform_component_base.h"

namespace VyrFramework::Runtime {

std::string VyrAnalyticsData::ToString() const {
    engine::Json object = engine::Json::object();
    // The visit hands each value to Json in its own type, so a number is not turned into a text on
    // the way.
    for (const auto& [key, value] : ParamData.entries())
        object.set(key, std::visit([](const auto& typed) { return engine::Json(typed); }, value));
    std::string text = object.dump();
    VyrDebug::LogD("VyrAnalyticsData->{0}={1}", EventId, text);
    return text;
}

void VyrAnalyticsBase::Track(const std::string& eventId, VyrAnalyticsData* param, TrackType trackType) {
    if (param) param->EventId = eventId;
    PlatformComponentBase::Instance().Track(eventId, param, trackType);
}

}  // namespace VyrFramework::Runtime
