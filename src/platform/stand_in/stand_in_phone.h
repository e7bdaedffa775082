// The Java side of a machine that has none. It answers every call as a phone would, and contacts nobody.
#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "engine/core/ref.h"
#include "platform/bridge/java_runtime.h"
#include "platform/records/ad_records.h"

namespace platform {

/// `the<StandInPhone>()`. Tests use it through tests/support/phone.h.
class StandInPhone : public JavaRuntime, public engine::Thing {
public:
    /// Making an object of a class counts as a call of this method.
    static constexpr const char* constructor = "<init>";

    /// Is asked first; where it answers none, the stand-in does. It may throw a JavaError.
    std::function<std::optional<JavaValue>(const JavaCall&)> script;

    /// The latest calls, oldest first.
    std::deque<JavaCall> calls;

    void construct(const std::string& className) override { callStatic({className, constructor, {}}); }
    JavaValue callStatic(const JavaCall& call) override;

    /// Calls a method of the platform component by name: never inside this call, and also while the game is paused.
    void send(std::string method, std::string text, float afterSeconds = 0);
    void sendAdResult(const AdParam& ad, CallBackStatus status, float afterSeconds = 0);

    /// The ad that a call checks or shows; none for any other call.
    static std::optional<AdParam> adOf(const JavaCall& call);

private:
    JavaValue answer(const JavaCall& call);
    bool isReady(AdsType type) const;
    void show(const AdParam& ad);
    void customMethod(const std::string& action, const std::string& param);

    double lastAdEnded_ = 0;  // real seconds since the start
    bool isShowing_ = false;
};

}  // namespace platform
