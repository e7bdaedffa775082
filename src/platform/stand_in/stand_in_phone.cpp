/*
 * Plays the phone's side on a machine without Java. Each call enters through callStatic(), which
 * records it, offers it to the script and otherwise lets answer() handle it. Results do not come
 * back as return values but through send(), which schedules a call of the platform component. For
 * ads, isReady() and show() share isShowing_ and lastAdEnded_, which the end of a picture updates.
 */
#include "platform/stand_in/stand_in_phone.h"

#include "engine/services/desktop.h"
#include "framework/global.h"
#include "platform/bridge/handset.h"
#include "platform/component/platform_component_base.h"
#include "platform/config/configuration.h"
#include "platform/config/remote_config_manager.h"
#include "platform/reachability.h"
#include "platform/records/vyr_constant.h"
#include "platform/stand_in/ad_picture.h"

using engine::the;
using namespace VyrFramework::Runtime;

namespace platform {
namespace {

// A long session must not fill the memory with its own history.
constexpr std::size_t mostCallsKept = 4096;

// Empty for Java's null.
std::string textAt(const JavaCall& call, std::size_t index) {
    // An argument that is not a string also reads as empty; an index beyond the arguments throws.
    const auto* const text = std::get_if<std::string>(&call.arguments.at(index));
    return text ? *text : "";
}

double now() { return engine::device().time(engine::Clock::real); }

bool isRewarded(AdsType type) { return type == AdsType::AT_RewardVideo || type == AdsType::AT_Reward_IntVideo; }

bool isInterstitial(AdsType type) { return type == AdsType::AT_Interstitial || type == AdsType::AT_FullScreenVideo; }

// What the phone knows of itself and of the app; null for all other methods.
JavaValue factOf(const std::string& method) {
    if (method == "IsDebug" || method == "isIphoneX") return false;
    if (method == "isVisitor") return true;
    if (method == "getChannel") return configuration().ChannelName;
    if (method == "getVersion") return Global::VER_NAME;
    if (method == "getVersionCode") return Global::VER_CODE;
    if (method == "packageName") return Global::PKG_NAME;
    if (method == "uniqueIdentifier") return the<Handset>().uniqueIdentifier();
    return {};
}

}  // namespace

JavaRuntime& javaRuntime() { return the<StandInPhone>(); }

JavaValue StandInPhone::callStatic(const JavaCall& call) {
    // Dropping the oldest first keeps the history at 4096 calls or fewer.
    if (calls.size() == mostCallsKept) calls.pop_front();
    // Recorded before the script runs, so a call for which the script throws is in the history
    // too.
    calls.push_back(call);
    std::optional<JavaValue> scripted = script ? script(call) : std::nullopt;
    // A scripted null counts as an answer; only an empty optional passes the call on.
    return scripted ? std::move(*scripted) : answer(call);
}

void StandInPhone::send(std::string method, std::string text, float afterSeconds) {
    // Copies both texts, since the delivery runs after this method has returned.
    const auto deliver = [method, text] { PlatformComponentBase::Instance().Receive(method, text); };
    the<engine::Schedule>().after(this, afterSeconds, deliver, engine::Clock::real);
}

void StandInPhone::sendAdResult(const AdParam& ad, CallBackStatus status, float afterSeconds) {
    send("OnVideoAdReward", VyrModelBase::Serialization(VyrAdData::Of(ad.mType, status, ad.mCpPlaceId)), afterSeconds);
}

// The two Config methods carry the whole request as JSON in argument 0; the other two carry the
// type's number there and the place in argument 1. Malformed JSON gives none, and answer() then
// returns null without showing an ad.
std::optional<AdParam> StandInPhone::adOf(const JavaCall& call) {
    if (call.method == "CheckConfigAd" || call.method == "ShowConfigAd")
        return VyrModelBase::Create<AdParam>(textAt(call, 0));
    if (call.method == "checkAd" || call.method == "showAd")
        return AdParam::CreateParam(AdsType(std::get<int>(call.arguments.at(0))), textAt(call, 1));
    return std::nullopt;
}

JavaValue StandInPhone::answer(const JavaCall& call) {
    if (const std::optional<AdParam> ad = adOf(call)) {
        // Only the checks return here. A show goes on to factOf(), which does not know the method
        // and gives null; its outcome arrives later through sendAdResult().
        if (call.method == "CheckConfigAd" || call.method == "checkAd") return isReady(ad->mType);
        show(*ad);
    } else if (call.method == "customMethod") {
        customMethod(textAt(call, 0), textAt(call, 1));
    } else if (call.method == "onLogin") {
        send("LoginData", "");
    } else if (call.method == "toShare") {
        the<Handset>().share(textAt(call, 1) + " " + textAt(call, 2), nullptr);
    } else if (call.method == "downloadApp") {
        the<engine::Links>().open(textAt(call, 0));
    }
    return factOf(call.method);
}

// The game asks for an interstitial after nearly every round, and leaves it to the phone to keep them rare.
bool StandInPhone::isReady(AdsType type) const {
    if (!the<Reachability>().isOnline()) return false;
    if (isRewarded(type)) return true;
    // Types that are neither rewarded nor interstitial are refused here, as are interstitials
    // while the setting is off.
    if (!isInterstitial(type) || !configuration().CustomBool("StandInInterstitials")) return false;
    const int coolDown = Common::RemoteConfigManager::GetInstance().GetIntAdsCd();
    // With a cool-down of 30, an ad that ended at second 100 blocks interstitials until 130.
    // Rewarded ads restart this wait too, and as lastAdEnded_ begins at 0, it also applies after
    // the start.
    return !isShowing_ && now() - lastAdEnded_ >= coolDown;
}

void StandInPhone::show(const AdParam& ad) {
    // Holds its own copy of the request, because the picture ends long after show() has returned.
    const auto onEnd = [this, ad](bool wasWatched) {
        isShowing_ = false;
        lastAdEnded_ = now();
        // An interstitial counts as shown however it ends.
        sendAdResult(ad,
                     wasWatched || !isRewarded(ad.mType) ? CallBackStatus::CALL_SUCCESS : CallBackStatus::CALL_CANCEL);
    };
    // isShowing_ is tested here as well, since isReady() accepts a rewarded ad without looking at
    // it. AdPicture::show comes last because it already puts the picture on the screen.
    if (isShowing_ || !isReady(ad.mType) || !AdPicture::show(isRewarded(ad.mType), onEnd))
        return sendAdResult(ad, CallBackStatus::CALL_FALIED);
    // Set only once the picture is up: a refused request must not leave the flag on, as no onEnd
    // would clear it.
    isShowing_ = true;
    const VyrAdData shown = VyrAdData::Of(ad.mType, CallBackStatus::CALL_AD_SHOW, ad.mCpPlaceId);
    send("AdStatusListen", VyrModelBase::Serialization(shown));
}

void StandInPhone::customMethod(const std::string& action, const std::string& param) {
    if (action == VyrConstant::ActionName::CopyTextToClipboard) return the<engine::Clipboard>().setText(param);
    // Leaderboards and cloud saves need an account, and this phone has none.
    const std::optional<engine::Json> request = engine::Json::tryParse(param);
    // A request that names a callback is told of the failure, so its caller is not left waiting.
    // The parameter may be plain text for other actions, hence tryParse, which gives no warning.
    if (const engine::Json* const name = request ? request->find("callBackName") : nullptr) {
        engine::Json reply;
        reply.set("callBackName", *name).set("mStatus", int(CallBackStatus::CALL_FALIED));
        send("DoCustomCallBack", reply.dump());
    }
}

}  // namespace platform
