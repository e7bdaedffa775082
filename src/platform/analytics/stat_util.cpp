/*
 * Passes events with their parameters on to the framework's tracking, and answers which weapons
 * and avatar are current. The weapons are read from the saved game at each call, while the avatar
 * and the first-launch mark are held here and set through the returned references.
 */
#include "platform/analytics/stat_util.h"

#include "engine/core/device.h"
#include "platform/analytics/vyr_analytics.h"
#include "platform/game/saved_state.h"

using namespace VyrFramework::Runtime;

namespace Common::StatUtil {
namespace {

struct Facts {
    int currentAvatar = 0;
    int firstLauch = 0;
};

}  // namespace

// An event without parameters is tracked with a null record. The parameters go back to the pool
// only after Track returns, because Track is given a pointer to this local record.
void onEvent(const std::string& eventId, AnalysisParams param) {
    VyrAnalyticsData record{std::move(param)};
    VyrAnalyticsBase::Track(eventId, record.Count() > 0 ? &record : nullptr, TrackType::FB_SS_DT);
    AnalysisParamPool::Release(std::move(record.ParamData));
}

int currentWeapon() { return engine::the<platform::SavedState>().currentGame().leftWeapon; }
int currentWeaponR() { return engine::the<platform::SavedState>().currentGame().rightWeapon; }
int& currentAvatar() { return engine::the<Facts>().currentAvatar; }
int& firstLauch() { return engine::the<Facts>().firstLauch; }

}  // namespace Common::StatUtil
