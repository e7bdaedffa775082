// The framework's side of analytics: the typed record of one event, and its way to the platform component.
#pragma once

#include <string>

#include "platform/analytics/analysis_params.h"
#include "platform/records/enums.h"

namespace VyrFramework::Runtime {

struct VyrAnalyticsData {
    Common::AnalysisParams ParamData;
    std::string EventId;

    void SetValue(std::string_view key, Common::AnalysisParams::Value value) { ParamData.Set(key, std::move(value)); }
    int Count() const { return ParamData.Count(); }
    /// A JSON object with the members in the order in which they were first set.
    std::string ToString() const;
};

namespace VyrAnalyticsBase {

/// The record may be none.
void Track(const std::string& eventId, VyrAnalyticsData* param, TrackType trackType);

}  // namespace VyrAnalyticsBase
}  // namespace VyrFramework::Runtime
