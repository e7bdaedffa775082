// The phone's side, for the tests of every room: scripts how ads end, and reads the events that were sent.
//     Phone phone;                        // after the device
//     phone.ads = Phone::Ad::closed;      ...; device.run(0.1f);
//     EXPECT_THAT(phone.eventNames(), Contains("weapon_buy"));
// Going offline: the<platform::Reachability>().kind = platform::Reachability::Kind::none.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/device.h"
#include "platform/config/configuration.h"
#include "platform/reachability.h"
#include "platform/stand_in/stand_in_phone.h"

class Phone {
public:
    enum class Ad {
        watched,
        closed,
        failed,
        notReady,
        silent,   // no answer, until the test calls endAd
        picture,  // as in the game
    };

    /// How rewarded videos and interstitials end from now on, and after how many real seconds; 0 is the next frame.
    Ad ads = Ad::watched;
    float adSeconds = 0;
    /// Those that the game has asked to be shown.
    std::vector<AdParam> shownAds;

    platform::StandInPhone& side = engine::the<platform::StandInPhone>();

    Phone() {
        side.script = [this](const platform::JavaCall& call) { return answer(call); };
    }
    Phone(const Phone&) = delete;
    ~Phone() { side.script = nullptr; }

    /// Nobody is asked to rate the game where there is no shop for it.
    static void openShop() { platform::configuration().AddCustomData("AsksForRating", true); }

    /// Answers the last ad in the next frame.
    void endAd(CallBackStatus status = CallBackStatus::CALL_SUCCESS) {
        side.sendAdResult(shownAds.at(shownAds.size() - 1), status);
    }

    /// In order, each as its name and its parameters: "ad_int weapon_num=12 enter_type=main_show param1=p_200".
    std::vector<std::string> events() const {
        std::vector<std::string> all;
        for (const platform::JavaCall& call : side.calls) {
            if (call.method == "onTrack") all.push_back(textAt(call, 0) + parametersOf(textAt(call, 1)));
        }
        return all;
    }

    std::vector<std::string> eventNames() const {
        std::vector<std::string> names = events();
        for (std::string& name : names) name = name.substr(0, name.find(' '));
        return names;
    }

    /// The custom actions, each as its name and its parameter text: "GotoReview 5".
    std::vector<std::string> actions() const {
        std::vector<std::string> all;
        for (const platform::JavaCall& call : side.calls) {
            if (call.method.starts_with("customMethod")) all.push_back(textAt(call, 0) + " " + textAt(call, 1));
        }
        return all;
    }

    /// Forgets the events and actions so far.
    void forget() { side.calls.clear(); }

private:
    static std::string textAt(const platform::JavaCall& call, std::size_t index) {
        const auto* const text = std::get_if<std::string>(&call.arguments.at(index));
        return text ? *text : "null";
    }

    static std::string parametersOf(const std::string& json) {
        std::string text;
        const engine::Json object = json.empty() ? engine::Json::object() : engine::Json::parse(json);
        for (const auto& [key, value] : object.members()) {
            if (key != "TrackType") text += " " + key + "=" + platform::textOf(&value);
        }
        return text;
    }

    std::optional<platform::JavaValue> answer(const platform::JavaCall& call) {
        const std::optional<AdParam> ad = platform::StandInPhone::adOf(call);
        const bool isShow = call.method == "ShowConfigAd" || call.method == "showAd";
        if (ad && isShow) shownAds.push_back(*ad);
        if (!ad || ads == Ad::picture) return std::nullopt;
        if (!isShow) return ads != Ad::notReady;
        if (ads != Ad::silent) side.sendAdResult(*ad, result(), adSeconds);
        return platform::JavaValue();
    }

    CallBackStatus result() const {
        if (ads == Ad::watched) return CallBackStatus::CALL_SUCCESS;
        return ads == Ad::closed ? CallBackStatus::CALL_CANCEL : CallBackStatus::CALL_FALIED;
    }
};
