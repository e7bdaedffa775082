// The analytics events of the mode pages, which all say how far the player has come.
#pragma once

#include "platform/analytics/analysis_params.h"

namespace ui {

/// Sends the event with weapons owned, grade, experience and gold beside its own parameters.
void reportWithProgress(const std::string& event, Common::AnalysisParams params);

}  // namespace ui
