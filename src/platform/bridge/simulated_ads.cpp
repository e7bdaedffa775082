/*
 * Plays ads with objects of the scene. A show request waits for a short delay, then reports
 * CALL_AD_SHOW to the platform component and puts up the node for that kind. Banners report their
 * reward together with the showing; a video reports it when its close button is clicked, or at
 * once where it has no node or button. setUp comes first, as it finds the nodes and starts the
 * timer that makes banners ready.
 */
#include "platform/bridge/simulated_ads.h"

#include "engine/core.h"
#include "engine/interface/button.h"
#include "engine/interface/label.h"
#include "framework/log/vyr_debug.h"
#include "framework/util/resources_manager.h"
#include "platform/component/platform_component_base.h"
#include "platform/config/configuration.h"

using engine::Object;
using engine::the;
using enum AdsType;

namespace VyrFramework::Runtime {
namespace {

constexpr float reportDelay = 0.01f;
constexpr const char* interfaceRoot = "Builtin/UI/UI Form Instances";
constexpr const char* templateFolder = "EditorAds/";

bool isBanner(AdsType type) { return type == AT_Banner_Top || type == AT_Banner_Bottom || type == AT_NativeBanner; }

bool isVideo(AdsType type) { return type == AT_Interstitial || type == AT_RewardVideo || type == AT_Reward_IntVideo; }

// Of the six kinds that have a node.
const char* nameOf(AdsType type) {
    // Called only for banners and videos, so the default can only be AT_Reward_IntVideo.
    switch (type) {
        case AT_Banner_Top: return "AT_Banner_Top";
        case AT_Banner_Bottom: return "AT_Banner_Bottom";
        case AT_NativeBanner: return "AT_NativeBanner";
        case AT_Interstitial: return "AT_Interstitial";
        case AT_RewardVideo: return "AT_RewardVideo";
        default: return "AT_Reward_IntVideo";
    }
}

// The object that the ad configuration names, or else a hidden copy of the template; none if both are missing.
engine::Ref<Object> nodeFor(const std::string& configKey, const std::string& templateName) {
    // A configured object is used as it stands; only a copy is hidden here.
    if (engine::Ref<Object> configured = platform::configuration().AdConfigObject(configKey)) return configured;
    const engine::Template node = Common::ResourcesManager::getPrefab(templateFolder + templateName);
    if (!node) return nullptr;
    // Without the interface root in the scene, the copy goes under the kept objects.
    Object* const root = the<engine::Scenes>().find(interfaceRoot);
    return engine::device().copy(node, root ? root : &the<engine::Scenes>().kept(),
                                 [](Object& copy) { copy.setActive(false); });
}

template <class T>
T* componentAt(const Object& node, std::string_view path) {
    const Object* const child = node.find(path);
    return child ? child->get<T>() : nullptr;
}

void showNode(Object& node, AdsType type) {
    node.setActive(true);
    if (auto* const label = componentAt<engine::Label>(node, "Node/Text")) label->setText(nameOf(type));
}

// Works on its own copy, because the status changes from "shown" to "success" before it is sent.
void reportWatched(VyrAdData data) {
    data.mStatus = CallBackStatus::CALL_SUCCESS;
    PlatformComponentBase::Instance().OnVideoAdReward(VyrModelBase::Serialization(data));
}

}  // namespace

void SimulatedAds::setUp() {
    const VyrConfigComponent& config = platform::configuration();
    if (config.AdConfigBool("CanShowBannerView")) {
        mBottomBannerNode = nodeFor("BottomBannerNode", "BottomBannerNode");
        mTopBannerNode = nodeFor("TopBannerNode", "TopBannerNode");
    }
    CanShowVideoView = config.AdConfigBool("CanShowVideoView");
    if (CanShowVideoView) mVideoNode = nodeFor("AdVideoViewNode", "VideoNode");
    the<engine::Schedule>().after(this, reportDelay, [this] { mBannersAreReady = true; });
}

// A video needs its node only while the video view is on. With the view off it counts as
// available, since showVideo then grants the reward directly.
bool SimulatedAds::CheckAdByEdit(AdsType type) const {
    if (isBanner(type)) return mBannersAreReady;
    return !isVideo(type) || !CanShowVideoView || mVideoNode;
}

void SimulatedAds::show(AdsType type, const std::string& placeId) {
    const VyrAdData data = VyrAdData::Of(type, CallBackStatus::CALL_AD_SHOW, placeId);
    const engine::Pending report = the<engine::Schedule>().after(this, reportDelay, [this, data] { ShowAdByUI(data); });
    // Swaps the new report in and cancels the one it replaces, so two early requests for the same
    // banner give one report. Reports for other kinds, or for banners that are ready, are not kept
    // and cannot be called back.
    if (isBanner(type) && !mBannersAreReady) std::exchange(mDoAdShowTimers[type], report).cancel();
}

void SimulatedAds::CloseAdAdByEdit(AdsType type) {
    // A timer that has already fired is dropped from the map here, and the close goes on as usual.
    if (auto timer = mDoAdShowTimers.extract(type); timer && timer.mapped().running()) {
        timer.mapped().cancel();  // it was never shown, so there is no close to report
        return;
    }
    const VyrAdData data = VyrAdData::Of(type, CallBackStatus::CALL_CLOSE);
    PlatformComponentBase::Instance().AdStatusListen(VyrModelBase::Serialization(data));
    // Only banners are hidden here; a video's node goes away through its close button.
    if (Object* const node = bannerNode(type)) node->setActive(false);
}

// The showing is reported before any reward, so listeners get the two in that order. A kind that
// is neither banner nor video gets the first report and nothing else.
void SimulatedAds::ShowAdByUI(VyrAdData data) {
    PlatformComponentBase::Instance().AdStatusListen(VyrModelBase::Serialization(data));
    if (isVideo(data.mType)) {
        showVideo(data);
    } else if (isBanner(data.mType)) {
        reportWatched(data);
        if (Object* const node = bannerNode(data.mType)) showNode(*node, data.mType);
    }
}

void SimulatedAds::showVideo(const VyrAdData& data) {
    if (!mVideoNode) return reportWatched(data);
    auto* const close = componentAt<engine::Button>(*mVideoNode, "Node/CloseButton");
    if (!close) {
        VyrDebug::LogError("The editor close button is not found. It is not displayed by default.");
        mVideoNode->setActive(false);
        return reportWatched(data);
    }
    showNode(*mVideoNode, data.mType);
    // The node is used again for each video. Were the earlier handler left in place, one click
    // would also report the reward of the previous showing, with its old data.
    close->onClick.remove(this);
    close->onClick.add(this, [this, data] {
        mVideoNode->setActive(false);
        reportWatched(data);
    });
}

Object* SimulatedAds::bannerNode(AdsType type) const {
    if (!isBanner(type)) return nullptr;
    // AT_NativeBanner shares the bottom node, so closing either of the two hides both.
    return type == AT_Banner_Top ? mTopBannerNode : mBottomBannerNode;
}

}  // namespace VyrFramework::Runtime
