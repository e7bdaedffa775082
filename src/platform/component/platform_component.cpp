/*
 * Adds this game's rules on top of the shared platform component. ShowAd is refused while an ad
 * holds the lock or when an interstitial comes too soon, and otherwise goes on to the base;
 * ShowConfigAd is not paced. Deep link and attribution texts are stored and announced.
 */
#include "platform/component/platform_component.h"

#include "engine/core/device.h"
#include "framework/components/vyr_notification.h"
#include "framework/log/vyr_debug.h"
#include "framework/util/dates.h"
#include "platform/store/vyr_dictionary_data.h"

using namespace VyrFramework::Runtime;

namespace Tolvaner {
namespace {

const engine::Provided<PlatformComponentBase, PlatformComponent> provided;

constexpr const char* lastInterstitialKey = "ShowInterstitial";
constexpr double millisecondsBetweenInterstitials = 60'000;

}  // namespace

void PlatformComponent::Receive(std::string_view method, Text text) {
    if (method == "OnFromDeepLinkConfig") OnFromDeepLinkConfig(text);
    else if (method == "OnAttributionConfig") OnAttributionConfig(text);
    else PlatformComponentBase::Receive(method, text);
}

void PlatformComponent::ShowAd(AdsType type, Text placeId, AdCallBack callBack, int px, int py) {
    // A refusal is answered inside the call, with data that names the type but not the placement.
    if (admitsPaced(type, placeId)) PlatformComponentBase::ShowAd(type, placeId, std::move(callBack), px, py);
    else if (callBack) callBack(VyrAdData::Of(type, CallBackStatus::CALL_FALIED));
}

bool PlatformComponent::admitsPaced(AdsType type, Text placeId) {
    if (mIsShowingAd) {
        VyrDebug::Log("Ad is playing!");
        return false;
    }
    TestPlaceId = placeId;
    std::optional<VyrDictionaryData>& store = VyrDictionaryData::Instance();
    // Both types share one stored time, so an interstitial also holds back a full-screen video.
    // Without a store there is no pacing.
    if (!store || (type != AdsType::AT_Interstitial && type != AdsType::AT_FullScreenVideo)) return true;
    // A span of exactly 60,000 is still refused; 60,001 passes.
    if (VyrTimeUtils::GetTimeSpan(double(store->GetLong(lastInterstitialKey, 0))) <= millisecondsBetweenInterstitials) {
        VyrDebug::Log("Time is not up");
        return false;
    }
    store->SetValue(lastInterstitialKey, VyrTimeUtils::CurrentTimeMillis());
    return true;
}

void PlatformComponent::OnFromDeepLinkConfig(Text data) {
    // Stored before the push, so that a listener reads the new text. Attribution sends the same
    // notification, which does not tell the two apart.
    mDeepLinkString = data;
    VyrNotification::Push(this, VyrNotification::CommonAB, "Common_AB");
}

void PlatformComponent::OnAttributionConfig(Text data) {
    mAttributionString = data;
    VyrNotification::Push(this, VyrNotification::CommonAB, "Common_AB");
}

}  // namespace Tolvaner
