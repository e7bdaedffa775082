/*
 * Checks the bridge between the game and Java in both directions. Outgoing calls are recorded by
 * the phone and compared as text through takeCalls() or phone.actions(), while incoming messages
 * are fed to Receive() by method name. The Java objects are created on first use, so tests that
 * compare exact call lists either expect the two constructor calls or trigger and discard them
 * first. The last parts cover malformed input, the system language and the callbacks that change
 * time scale or hand over snapshots.
 */
#include <cstdlib>
#include <map>

#include "engine/services/desktop.h"
#include "framework/components/vyr_notification.h"
#include "platform/account/vyr_gp_save_game_service.h"
#include "platform/bridge/handset.h"
#include "platform/config/configuration.h"
#include "platform/platform_test.h"

using platform::JavaCall;
using platform::JavaValue;
using Base = PlatformComponentBase;

namespace {

class Bridge : public PlatformTest {
protected:
    // These two class names are the prefixes of the recorded calls: operations of the custom class
    // show up as "Game." and those of its base as "a.Base.".
    Bridge() {
        config.customData = {{.m_Name = "CustomJniClassName", .mStrValue = "Game"},
                             {.m_Name = "CustomJniBaseClassName", .mStrValue = "a.Base"}};
    }

    // Only one method is scripted at a time, since each call replaces the script before it. The
    // answer is copied into the script and runs on every matching call, so it may count, throw or
    // return a wrong type; all other methods get nullopt.
    void script(const std::string& method, std::function<JavaValue()> answer) {
        phone.side.script = [=](const JavaCall& call) {
            return call.method == method ? std::optional(answer()) : std::nullopt;
        };
    }

    // Needed by tests that check what the log must not contain: with ShowAllLog on, the check also
    // covers lines that depend on that setting.
    void openLogGate() {
        VyrGameEntryBase::VyrConfig() = &config;
        config.AddCustomData("ShowAllLog", true);
    }

    // A reference to the shared configuration, not a copy, so the component sees what a test
    // changes. As a member it is bound before the constructor body fills customData.
    VyrConfigComponent& config = platform::configuration();
};

// The single quotes belong to the result because recorded calls print text arguments in them.
// `head` follows the colon directly, so it must begin with the place id's value, as in
// "p","mType":5.
std::string adJson(const std::string& head, const std::string& numbers) {
    return R"('{"mCpPlaceId":)" + head + "," + numbers + "}'";
}

}  // namespace

TEST_F(Bridge, EachOperationCallsItsJavaMethod) {
    phone.ads = Phone::Ad::silent;
    // The first operation creates both Java objects, the custom class before its base. Taking
    // those calls here leaves exactly one call for each case below.
    component().CheckVersion();
    EXPECT_THAT(takeCalls(), ElementsAre("Game.<init>()", "a.Base.<init>()"));

    // The lambdas capture nothing, so they fit a plain function pointer and get the component as
    // their argument. Some rows pin down values that differ from the input: Vibrate(100) arrives
    // as 300, and ExitGame passes an empty text where ShowSavedGamesUI passes null.
    const std::pair<void (*)(Base&), std::string> cases[] = {
        {[](Base& c) { c.HideLogo(); }, "Game.hideLogo()"},
        {[](Base& c) { c.Vibrate(100); }, "Game.vibrate(300)"},
        {[](Base& c) { c.Login(nullptr, 2); }, "Game.onLogin(2)"},
        {[](Base& c) { c.IsVisitor(); }, "Game.isVisitor()"},
        {[](Base& c) { c.ToShare("t", "c", "u"); }, "Game.toShare('t', 'c', 'u')"},
        {[](Base& c) { c.DownloadApp("https://localhost"); }, "Game.downloadApp('https://localhost')"},
        {[](Base& c) { c.OnLoginOut(); }, "Game.OnLoginOut()"},
        {[](Base& c) { c.Rate(4); }, "Game.rate(4)"},
        {[](Base& c) { c.IsIphoneX(); }, "a.Base.isIphoneX()"},
        {[](Base& c) { c.GetChannel(); }, "a.Base.getChannel()"},
        {[](Base& c) { c.DataTowerId(); }, "a.Base.dataTowerId()"},
        {[](Base& c) { c.CheckAd(AdsType::AT_Native, "p"); }, "a.Base.checkAd(5, 'p')"},
        {[](Base& c) { c.ShowAd(AdsType::AT_Native, "p", nullptr, 1, 2); }, "a.Base.showAd(5, 'p', 1, 2)"},
        {[](Base& c) { c.CloseAd(AdsType::AT_Native); }, "a.Base.closeAd(5)"},
        {[](Base& c) {
             // The flag adds its ShuShu entry after the caller's own keys. Without a dictionary,
             // as in the next case, the text stays empty even though the flag is set.
             c.SendEvent("e", ParamDic{{"k", "v"}}, true);
         },
         R"(a.Base.onEventCount('e', '{"k":"v","ShuShu":"true"}'))"},
        {[](Base& c) { c.SendEvent("e", std::nullopt, true); }, "a.Base.onEventCount('e', '')"},
        {[](Base& c) { c.TrackTimer("e", nullptr); }, "a.Base.onTrackTimer('e', '')"},
        {[](Base& c) { c.OnEventUserProperty("e", "p"); }, "a.Base.onEventUserProperty('e', 'p')"},
        {[](Base& c) { c.OnUserProperty("e", "p"); }, "a.Base.onUserProperty('e', 'p')"},
        {[](Base& c) { c.OnProcessAction("s", "a", "b", "c", 1.5f); },
         "a.Base.OnProcessAction('s', 'a', 'b', 'c', 1.5f)"},
        {[](Base& c) { c.OnResourceAction(1, "c", 2.5f, "t", "i"); },
         "a.Base.OnResourceAction(1, 'c', 2.5f, 't', 'i')"},
        {[](Base& c) { c.PushRemoteConfigData("{}"); }, "a.Base.onPushRemoteConfigData('{}')"},
        {[](Base& c) { c.ExitGame(); }, "a.Base.customMethod('ExitGame', '')"},
        {[](Base& c) { c.ShowSavedGamesUI(); }, "a.Base.customMethod('ShowSavedGamesUI', null)"},
        {[](Base& c) { c.GetDeviceLevel(); }, "a.Base.customMethodByString('GetDeviceLevel', '')"},
    };
    // An operation that keeps its answer would send nothing the second time, so such a one can be
    // listed only once.
    for (const auto& [operation, expected] : cases) {
        operation(component());
        EXPECT_THAT(takeCalls(), ElementsAre(expected));
    }
}

TEST_F(Bridge, AdRequestsTravelWithTheirElevenKeysInOrder) {
    component().CheckVersion();
    takeCalls();
    // The numbers differ so that a swapped field shows up. The struct ends with height 7 and width
    // 8, but the JSON places them before mGameCount, which is 4.
    const AdParamStruct request{"p", AdsType::AT_Native, 1, 2, 3, 4, 5, 6, 7, 8};
    component().ShowConfigAd(request, nullptr);
    // A check keeps mValue and mGameCount but sends position and size as 0, although the request
    // carries 2, 7 and 8 for them.
    component().CheckConfigAd(request);
    // The 9 travels as mParamIdx, which is 0 in the show request.
    component().LoadConfigAd(AdsType::AT_Native, 9);
    EXPECT_THAT(takeCalls(),
                ElementsAre("a.Base.ShowConfigAd(" +
                                adJson(R"("p","mType":5,"mPosX":1,"mPosY":2,"mValue":3,"mHeight":7,"mWidth":8)",
                                       R"("mGameCount":4,"mRoundCount":5,"mStage":6,"mParamIdx":0)") +
                                ")",
                            AllOf(StartsWith("a.Base.CheckConfigAd("),
                                  HasSubstr(R"("mPosY":0,"mValue":3,"mHeight":0,"mWidth":0,"mGameCount":4)")),
                            AllOf(StartsWith("a.Base.OnLoadConfigAd("), HasSubstr(R"("mParamIdx":9)"))));
}

TEST_F(Bridge, AnswersAreKeptOnceTheyAreKnown) {
    int code = 0;
    // Each call to Java gives the next number: 0, then 1. A code of 0 counts as not yet known and
    // is asked for again, while 1 is kept; one call too many would give 2 and fail the loop.
    script("getVersionCode", [&] { return code++; });
    EXPECT_EQ(component().GetVersionCode(), 0);
    takeCalls();
    // Two rounds, yet Java is asked once for each value. IDFA() returns the unique identifier and
    // adds no call of its own.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(component().GetVersionCode(), 1);
        EXPECT_EQ(component().GetVersionName(), "1.0.0");
        EXPECT_EQ(component().PackageName(), "org.limberjacks.game");
        EXPECT_THAT(component().UniqueIdentifier(), AllOf(SizeIs(32), Eq(component().IDFA())));
        EXPECT_FALSE(component().IsDebug());
        component().InitSdk(1);
        // The rounds pass 1, 1 and then 1, 2 to InitSdk, and only the first 1 and the 2 reach
        // Java: a repeated value is not sent again.
        component().InitSdk(i + 1);
    }
    EXPECT_THAT(takeCalls(),
                ElementsAre("a.Base.getVersionCode()", "a.Base.getVersion()", "a.Base.packageName()",
                            "a.Base.uniqueIdentifier()", "a.Base.IsDebug()", "Game.initSdk(1)", "Game.initSdk(2)"));
}

TEST_F(Bridge, FailuresReachTheCallerAndTheBridgeIsTriedAgain) {
    // The constructor of the custom class fails, so hideLogo is never called and the error comes
    // out of HideLogo().
    script("<init>", []() -> JavaValue { throw platform::JavaError("no such class"); });
    EXPECT_THROW(component().HideLogo(), platform::JavaError);
    // This replaces the failing script. The failed construction was not remembered, so both
    // objects are created before getChannel is called, and its number, where a text is wanted,
    // raises the error.
    script("getChannel", [] { return 7; });
    EXPECT_THROW(component().GetChannel(), platform::JavaError);
    EXPECT_THAT(takeCalls(), ElementsAre("Game.<init>()", "Game.<init>()", "a.Base.<init>()", "a.Base.getChannel()"));
}

TEST_F(Bridge, AnExceptionIsReportedWithItsFramesAndNeverFailsOutward) {
    const std::string stack = "Fighter.Jump () (at fighter.cpp:12)";
    component().RecordCustomException("Name", "reason", stack);
    const JavaCall report = phone.side.calls.back();
    // The raw call holds the class name with a slash, a/Base, where the recorded text of other
    // tests shows a.Base.
    EXPECT_EQ(report.className + " " + report.method, "a/Base logException");
    const platform::JavaThrowable expected{"Name:reason", {{"Fighter", "Jump", "fighter.cpp", 12}}};
    EXPECT_TRUE(report.arguments == std::vector<JavaValue>{expected});
    EXPECT_THAT(phone.actions(), ElementsAre("LogNormal " + stack));

    // Reporting an exception must not raise another one, so the Java error stays inside. A stack
    // text without any frame still leads to the call.
    script("logException", []() -> JavaValue { throw platform::JavaError("gone"); });
    EXPECT_NO_THROW(component().RecordCustomException("Name", "reason", "no frames"));
    EXPECT_EQ(phone.side.calls.back().method, "logException");
}

TEST_F(Bridge, FixedActionsSendTheirParameters) {
    auto& c = device.provide<Base>();
    // The score is larger than 32 bits can hold and must arrive with all its digits. Numbers are
    // sent as quoted text, with the type at the end of the key, as in score_long.
    c.SubmitScore(1, 5'000'000'000, "board");
    c.LeaderboardsData(2);
    c.LoadSnapshotByPlayerId();
    // The quotes in the content have to be escaped in the JSON. An empty button title leaves
    // btnTitle out altogether; the next call shows that a given one goes last.
    c.LocalNotification("t", "a \"c\"", 9, "");
    c.LocalNotification("t", "c", 9, "b");
    c.GotoReview(5);
    // The two flags are spelled differently on the way out: AdBlocking sends a lower-case true,
    // ShowSplashStatus a capitalised False.
    c.SetAdBlockingStatus(true);
    c.ShowSplashStatus(false);
    c.LogPerfStart("x");
    c.LogPerfStop("x");
    c.PrivacyPolicy();
    c.CMPPolicyRequest();
    c.CMPPolicyReset();
    c.CMPPolicyStatus();
    c.CopyToClipboard("code");
    EXPECT_THAT(
        phone.actions(),
        ElementsAre(R"(SubmitScore {"type_int":"1","score_long":"5000000000"})",
                    R"(LeaderboardScores {"type_int":"2"})", R"(LoadSnapshot {"saveName":""})",
                    R"(LocalNotification {"type":"PushContent","title":"t","content":"a \"c\"","time_long":"9"})",
                    EndsWith(R"("time_long":"9","btnTitle":"b"})"), "GotoReview 5", "AdBlocking true",
                    "ShowSplashStatus False", "LogPerfStart x", "LogPerfStop x", "PrivacyPolicy privacy",
                    "CMPPolicy request", "CMPPolicy reset", "CMPPolicy consentStatus", "CopyTextToClipboard code"));
    EXPECT_EQ(the<engine::Clipboard>().text(), "code");

    // Joining succeeds for "True" alone among these answers; an empty, zero or unknown text counts
    // as not joined and raises nothing.
    for (const auto& [answer, joined] : {std::pair{"", false}, {"0", false}, {"True", true}, {"maybe", false}}) {
        script("customMethodByString", [text = answer] { return text; });
        EXPECT_EQ(c.JoinQQGroup("key"), joined) << answer;
    }
}

TEST_F(Bridge, AReplyComesOnceUnderItsName) {
    Texts replies;
    const auto reply = [&](Text answer) { replies.push_back(answer); };
    // Callback names end in the clock's ticks, so the clock is read first to predict them. Both
    // requests share the same ticks and differ by prefix, which for ResolvedSnapshot is
    // WriteSnapshot_.
    const std::string ticks = std::to_string(the<engine::WallClock>().now().ticks);
    component().LoadTopScores(1, "week", "all", 20, true, reply);
    component().ResolvedSnapshot(false, reply);
    EXPECT_THAT(
        phone.actions(),
        ElementsAre(
            R"(LoadTopScores {"type_int":"1","timeSpan":"week","collection":"all","maxResults_int":"20",)"
            R"("forceReload_boolean":"True","callBackName":"LoadTopScores_)" +
                ticks + "\"}",
            R"(ResolvedSnapshot {"isSaveConflict_boolean":"False","callBackName":"WriteSnapshot_)" + ticks + "\"}"));
    // The replies arrive only while the device runs; before this the list is still empty.
    device.run(0.1f);
    ASSERT_THAT(replies, ElementsAre(HasSubstr("LoadTopScores_"), HasSubstr("WriteSnapshot_")));
    // The callback was dropped when its reply came, so the same name delivered again reaches
    // nobody and the count stays at two.
    component().Receive("PlatformCallBack", replies[0]);
    EXPECT_THAT(replies, SizeIs(2));
}

TEST_F(Bridge, LoginKeepsItsFirstCallbackWhichMayAskAgain) {
    openLogGate();
    script("onLogin", [] { return JavaValue(); });
    Texts heard;
    const auto second = [&](const VyrNetLoginData* user) {
        heard.push_back(user ? user->name + " " + user->openid : "nobody");
    };
    // Asks for another login from inside its own callback. This works only if the finished
    // callback has been released before it is called; otherwise the new request would be ignored
    // as a second one.
    const auto first = [&](const VyrNetLoginData* user) {
        second(user);
        component().Login(second, 1);
    };
    component().Login(first, 1);
    // A login is already pending, so this callback is dropped and must never run.
    component().Login([](const VyrNetLoginData*) { FAIL(); }, 1);
    // An empty text means no user: the first callback hears "nobody" and registers the second one.
    component().Receive("LoginData", "");
    EXPECT_FALSE(component().IsGPLogin);
    // The closing brace is absent, so the text can't be parsed and the waiting callback stays in
    // place for the complete message that follows.
    component().Receive("LoginData", R"({"openid":"id-77","name":"Mirabel")");
    component().Receive("LoginData", R"({"openid":"id-77","name":"Mirabel"})");
    EXPECT_TRUE(component().IsGPLogin);
    EXPECT_THAT(heard, ElementsAre("nobody", "Mirabel id-77"));
    // Neither the name nor the id may appear in the log, not even as part of the text that failed
    // to parse.
    EXPECT_THAT(logged, Each(Not(ContainsRegex("Mirabel|id-77"))));
}

TEST_F(Bridge, OnlyAnIPhoneHasTheLocalSignIn) {
    struct Tablet : platform::Handset {
        bool isIPhone = false;
        // The leading space is deliberate test input: the model must still be recognised as an
        // iPad.
        std::string model() const override { return " iPad7,5"; }
        bool isIPhonePlayer() const override { return isIPhone; }
        // Answers at once, so the count can be checked right after the request.
        void authenticateLocalUser(std::function<void(bool)> callBack) override { callBack(true); }
    };
    auto& tablet = device.provide<platform::Handset, Tablet>();
    int signIns = 0;
    for (const bool isIPhone : {false, true}) {
        tablet.isIPhone = isIPhone;
        component().LocalUserAuthenticate([&] { ++signIns; });
        EXPECT_EQ(signIns, isIPhone ? 1 : 0);
    }
    // isIPhone is still true from the last round, so the answer rests on the model and not on that
    // flag.
    EXPECT_TRUE(component().IsIpad());
}

TEST(DesktopHandset, TheSystemsLanguageIsOneOfTheGames) {
    constexpr const char* variables[] = {"LC_ALL", "LC_MESSAGES", "LANG"};
    // The values are copied because a pointer from getenv may not survive a later setenv.
    // Comparing keys by address is enough here, as they all come from the one array above.
    std::map<const char*, std::string> before;
    for (const char* const variable : variables)
        if (const char* const value = std::getenv(variable)) before[variable] = value;

    struct Case {
        const char *all, *messages, *lang, *language;
    };
    // The first variable that isn't empty decides, in the order LC_ALL, LC_MESSAGES, LANG. So
    // C.UTF-8 in LC_ALL gives Unknown although the other two name languages. For Chinese the
    // region matters too: zh_CN and zh_TW give different names.
    for (const auto& [all, messages, lang, language] : {Case{"", "", "ru_RU.UTF-8", "Russian"},
                                                        {"", "", "zh_CN.UTF-8", "Chinese"},
                                                        {"", "", "zh_TW.UTF-8", "Traditional"},
                                                        {"", "ko_KR.UTF-8", "ru_RU.UTF-8", "Korean"},
                                                        {"C.UTF-8", "ko_KR.UTF-8", "ru_RU.UTF-8", "Unknown"},
                                                        {"", "", "", "Unknown"}}) {
        setenv("LC_ALL", all, 1);
        setenv("LC_MESSAGES", messages, 1);
        setenv("LANG", lang, 1);
        EXPECT_EQ(platform::Handset().systemLanguage(), language);
    }

    // The environment belongs to the whole process, so it is put back for later tests. Unsetting
    // everything first keeps variables that did not exist before from staying behind as empty
    // ones. The loop above uses EXPECT, so a failed case still gets here.
    for (const char* const variable : variables) unsetenv(variable);
    for (const auto& [variable, value] : before) setenv(variable, value.c_str(), 1);
}

// A device for each method, since the log leaves out what keeps coming.
struct BridgeMethod : Bridge, testing::WithParamInterface<const char*> {};

TEST_P(BridgeMethod, MalformedTextsAreLoggedAndIgnored) {
    // No snapshot may be handed over from a text that could not be read.
    VyrGPSaveGameService::Instance().OnGetSnapshotCallBack = [](const auto&) { FAIL(); };
    // One text breaks off in the middle; the other opens 100,000 arrays, a depth that would
    // exhaust the stack of a parser that recurses without a limit. Each must leave exactly one log
    // entry.
    for (const std::string& text : {std::string("{\"mType\":"), std::string(100'000, '[')}) {
        logged.clear();
        EXPECT_NO_THROW(component().Receive(GetParam(), text));
        EXPECT_THAT(logged, SizeIs(1));
    }
}

// NoSuchMethod stands for a name the component does not handle, which has to be logged once like
// an unreadable text.
INSTANTIATE_TEST_SUITE_P(, BridgeMethod,
                         testing::Values("OnVideoAdReward", "LoginData", "DoCustomCallBack", "FireBaseRemoteConfigData",
                                         "OnGetSnapshot", "OnGetMultipleSnapshots", "OnDeepLinkData",
                                         "OnAttributionData", "NoSuchMethod"));

TEST_F(Bridge, OtherCallbacksPauseNotifyAndHandOverSnapshots) {
    // A scale other than 1 shows that leaving the background restores the earlier value and not a
    // fixed one.
    device.timeScale = 0.5f;
    component().Receive("SimulateBackgroundAction", "1");
    EXPECT_EQ(device.timeScale, 0);
    component().Receive("SimulateBackgroundAction", "0");
    EXPECT_EQ(device.timeScale, 0.5f);

    Texts heard;
    the<VyrNotification>().pushed.add(&listening, [&](const VyrNotification::Notice& notice) {
        heard.push_back(std::to_string(notice.id) + " " + notice.key);
    });
    VyrGPSaveGameService::Instance().OnGetSnapshotCallBack = [&](const auto&) { heard.push_back("one"); };
    VyrGPSaveGameService::Instance().OnGetMultipleSnapshotsCallBack = [&](const auto&) { heard.push_back("many"); };
    // An empty object is valid input for all four. The two configuration messages raise the same
    // notice, so it is heard twice.
    for (const char* method :
         {"OnFromDeepLinkConfig", "OnAttributionConfig", "OnGetSnapshot", "OnGetMultipleSnapshots"}) {
        component().Receive(method, "{}");
    }
    EXPECT_THAT(heard, ElementsAre("10001 Common_AB", "10001 Common_AB", "one", "many"));
}
