/*
 * Carries platform operations over to Java as static calls, given by class name, method name and
 * argument list. The class in mClassName takes setup, sign-in, sharing and rating; the one in
 * mBaseClassName takes ads, events, versions and ids. Operations without a result use call, and
 * those with one use ask, which checks the type of the answer. The version, package name and
 * install id go through askUntilKnown, which remembers them in the component.
 */
#include "platform/bridge/vyr_jni_component.h"

#include <algorithm>

#include "engine/services/parse.h"
#include "framework/log/vyr_debug.h"
#include "framework/util/vyr_string.h"
#include "platform/bridge/java_runtime.h"
#include "platform/records/vyr_constant.h"

using platform::JavaError;
using platform::JavaValue;

namespace VyrFramework::Runtime {
namespace {

constexpr int vibrationFactor = 3;

// The C++ type of an argument picks the alternative of JavaValue, so an int and a float arrive as
// different Java types.
JavaValue call(Text className, const char* method, std::vector<JavaValue> arguments = {}) {
    return platform::javaRuntime().callStatic({className, method, std::move(arguments)});
}

// Java's null reads as the type's zero.
template <class Result>
Result ask(Text className, const char* method, std::vector<JavaValue> arguments = {}) {
    const JavaValue answer = call(className, method, std::move(arguments));
    if (std::holds_alternative<std::monostate>(answer)) return {};
    // The type must match exactly: an int where a bool is asked for throws, and is not converted.
    if (const Result* const result = std::get_if<Result>(&answer)) return *result;
    throw JavaError(std::string(method) + " answered with a value of another type");
}

template <class Result>
Result askUntilKnown(Result& known, Text className, const char* method) {
    // The zero value stands for "not known yet", so after a null, an empty text or a 0 the next
    // call asks Java again.
    if (known == Result{}) known = ask<Result>(className, method);
    return known;
}

std::vector<platform::JavaStackFrame> framesOf(Text stack) {
    std::vector<platform::JavaStackFrame> frames;
    for (VyrString::StackFrame& frame : VyrString::ParseStackTraceString(stack)) {
        const std::optional<int> line = engine::parseInt(frame["line"]);
        // One frame with an unreadable line number gives up the whole trace. RecordCustomException
        // catches this, and the report is then logged as a warning and not sent.
        if (!line) throw JavaError("The line of a stack frame is no number");
        frames.push_back({frame["class"], frame["method"], frame["file"], *line});
    }
    return frames;
}

}  // namespace

VyrJniComponent::VyrJniComponent(std::string className, std::string baseClassName)
    : mClassName(std::move(className)), mBaseClassName(std::move(baseClassName)) {
    // The parameters have been moved from by now, so the members must be used. If the first class
    // fails, the second is not constructed.
    platform::javaRuntime().construct(mClassName);
    platform::javaRuntime().construct(mBaseClassName);
}

bool VyrJniComponent::IsDebug() { return ask<bool>(mBaseClassName, "IsDebug"); }

void VyrJniComponent::InitSdk(int type) { call(mClassName, "initSdk", {type}); }

void VyrJniComponent::HideLogo() { call(mClassName, "hideLogo"); }

// Vibrate(20) sends 60 to Java.
void VyrJniComponent::Vibrate(int time) { call(mClassName, "vibrate", {vibrationFactor * time}); }

bool VyrJniComponent::IsIphoneX() { return ask<bool>(mBaseClassName, "isIphoneX"); }

std::string VyrJniComponent::GetChannel() { return ask<std::string>(mBaseClassName, "getChannel"); }

void VyrJniComponent::Login(int type) { call(mClassName, "onLogin", {type}); }

bool VyrJniComponent::IsVisitor() { return ask<bool>(mClassName, "isVisitor"); }

bool VyrJniComponent::CheckAd(AdsType type, Text placeId) {
    // The kind travels as its number, so the values of AdsType are an agreement with the Java side
    // and cannot be renumbered here alone.
    return ask<bool>(mBaseClassName, "checkAd", {int(type), placeId});
}

void VyrJniComponent::ShowAd(AdsType type, Text placeId, int px, int py) {
    call(mBaseClassName, "showAd", {int(type), placeId, px, py});
}

void VyrJniComponent::CloseAd(AdsType type) { call(mBaseClassName, "closeAd", {int(type)}); }

bool VyrJniComponent::CheckConfigAd(const AdParam& param) {
    // The whole parameter travels as one serialised text. Java tells upper from lower case, so the
    // capital at the start of this name matters, unlike in "checkAd" above.
    return ask<bool>(mBaseClassName, "CheckConfigAd", {AdParam::Serialization(param)});
}

void VyrJniComponent::LoadConfigAd(const AdParam& param) {
    // The Java name has an "On" that the C++ name lacks.
    call(mBaseClassName, "OnLoadConfigAd", {AdParam::Serialization(param)});
}

void VyrJniComponent::ShowConfigAd(const AdParam& param) {
    call(mBaseClassName, "ShowConfigAd", {AdParam::Serialization(param)});
}

void VyrJniComponent::CloseConfigAd(const AdParam& param) {
    call(mBaseClassName, "CloseConfigAd", {AdParam::Serialization(param)});
}

void VyrJniComponent::ToShare(Text title, Text content, Text url) {
    call(mClassName, "toShare", {title, content, url});
}

void VyrJniComponent::OnEventCount(Text eventName, Text paramJson) {
    call(mBaseClassName, "onEventCount", {eventName, paramJson});
}

void VyrJniComponent::OnTrack(Text eventName, Text paramJson) {
    call(mBaseClassName, "onTrack", {eventName, paramJson});
}

void VyrJniComponent::OnTrackTimer(Text eventName, Text paramJson) {
    call(mBaseClassName, "onTrackTimer", {eventName, paramJson});
}

void VyrJniComponent::OnEventUserProperty(Text eventName, Text param) {
    call(mBaseClassName, "onEventUserProperty", {eventName, param});
}

void VyrJniComponent::OnUserProperty(Text eventName, Text param) {
    call(mBaseClassName, "onUserProperty", {eventName, param});
}

void VyrJniComponent::Rate(int star) { call(mClassName, "rate", {star}); }

// Has no Java method of its own: it is an action name passed to customMethod, and so goes to the
// base class.
void VyrJniComponent::CopyToClipboard(Text input) { CustomMethod(VyrConstant::ActionName::CopyTextToClipboard, input); }

void VyrJniComponent::DownloadApp(Text url) { call(mClassName, "downloadApp", {url}); }

std::string VyrJniComponent::GetVersionName() { return askUntilKnown(mVersionName, mBaseClassName, "getVersion"); }

std::string VyrJniComponent::PackageName() { return askUntilKnown(mPackageName, mBaseClassName, "packageName"); }

// A version code of 0 is not remembered.
int VyrJniComponent::GetVersionCode() { return askUntilKnown(mVersionCode, mBaseClassName, "getVersionCode"); }

// Another action of customMethod, this time with an empty text as its parameter, which Java can
// tell from null.
void VyrJniComponent::ExitGame() { CustomMethod(VyrConstant::ActionName::ExitGame, ""); }

void VyrJniComponent::OnLoginOut() { call(mClassName, "OnLoginOut"); }

std::string VyrJniComponent::UniqueIdentifier() {
    return askUntilKnown(mUniqueIdentifier, mBaseClassName, "uniqueIdentifier");
}

// Asked anew on each call, unlike the install id above.
std::string VyrJniComponent::DataTowerId() { return ask<std::string>(mBaseClassName, "dataTowerId"); }

void VyrJniComponent::CustomMethod(Text eventName, const std::optional<std::string>& param) {
    // A missing parameter becomes the empty JavaValue, which is Java's null.
    call(mBaseClassName, "customMethod", {eventName, param ? JavaValue(*param) : JavaValue()});
}

std::string VyrJniComponent::CustomMethodByString(Text eventName, Text param) {
    // A null answer comes back as an empty text, so the caller cannot tell the two apart.
    return ask<std::string>(mBaseClassName, "customMethodByString", {eventName, param});
}

void VyrJniComponent::RecordCustomException(Text name, Text reason, Text stackTraceString) {
    // Reporting an exception must not raise another one, so failures in reading the trace and in
    // the Java call both end in the log.
    try {
        // The name "E" with the reason "r" gives the message "E:r".
        const platform::JavaThrowable exception{name + ":" + reason, framesOf(stackTraceString)};
        // The report goes through the native interface, which writes a class's name with slashes.
        std::string nativeName = mBaseClassName;
        // Turns com.a.B into com/a/B. It is done on a copy, because the other calls need the name
        // with its dots.
        std::ranges::replace(nativeName, '.', '/');
        call(nativeName, "logException", {exception});
    } catch (const std::exception& error) {
        VyrDebug::LogWarning(std::string("RecordCustomException") + error.what());
    }
}

void VyrJniComponent::OnProcessAction(Text status, Text p1, Text p2, Text p3, float score) {
    call(mBaseClassName, "OnProcessAction", {status, p1, p2, p3, score});
}

void VyrJniComponent::OnResourceAction(int resourceType, Text cy, float amount, Text itemType, Text itemId) {
    call(mBaseClassName, "OnResourceAction", {resourceType, cy, amount, itemType, itemId});
}

void VyrJniComponent::PushRemoteConfigData(Text valueJson) {
    // The Java name starts with "on", which the C++ name lacks.
    call(mBaseClassName, "onPushRemoteConfigData", {valueJson});
}

}  // namespace VyrFramework::Runtime
