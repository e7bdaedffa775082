#include "platform/analytics/stat_util.h"

#include "engine/core/device.h"
#include "platform/analytics/vyr_analytics.h"

using namespace VyrFramework::Runtime;

namespace Common::StatUtil {
namespace {

struct Facts {
    int currentWeapon = 0;
    int currentWeaponR = 0;
    int currentAvatar = 0;
    int firstLauch = 0;
};

}  // namespace

void onEvent(const std::string& eventId, AnalysisParams param) {
    VyrAnalyticsData record{std::move(param)};
    VyrAnalyticsBase::Track(eventId, record.Count() > 0 ? &record : nullptr, TrackType::FB_SS_DT);
    AnalysisParamPool::Release(std::move(record.ParamData));
}

int& currentWeapon() { return engine::the<Facts>().currentWeapon; }
int& currentWeaponR() { return engine::the<Facts>().currentWeaponR; }
int& currentAvatar() { return engine::the<Facts>().currentAvatar; }
int& firstLauch() { return engine::the<Facts>().firstLauch; }

}  // namespace Common::StatUtil
