// The one entry through which every analytics event leaves, and the facts of this run that events report.
#pragma once

#include <string>

#include "platform/analytics/analysis_params.h"

namespace Common::StatUtil {

// onEvent("weapon_try", {{"weapon_num", "w_8"}, {"enter_type", "e_1"}});
void onEvent(const std::string& eventId, AnalysisParams param = {});

int currentWeapon();
int currentWeaponR();
int& currentAvatar();
// 1 in the first launch of the app.
int& firstLauch();

}  // namespace Common::StatUtil
