/*
 * Plays the start of the game from the entry scene to quitting, and checks services that come up
 * with it. The platform and game hooks are replaced by `Phone` and `Game`, which write a word into
 * the shared `Story` when they are called; tests compare that list, so the order of the calls is
 * checked as well as their presence. The fixture provides the hooks before `start` loads the
 * scene, as the entry object calls them soon after.
 */
#include <fstream>

#include "engine/services/language.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "framework/components/vyr_notification.h"
#include "framework/log/vyr_debug.h"
#include "framework/start/frame_rate_manager.h"
#include "framework/start/game_entry.h"
#include "framework/start/hooks.h"
#include "framework/start/init.h"
#include "framework/start/preload_manager.h"
#include "support/device_test.h"
#include "support/http_server.h"
#include "support/temporary_folder.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A type of its own, because `the` finds a shared object by its type.
struct Story : std::vector<std::string> {};

void tell(const std::string& what) { the<Story>().push_back(what); }

struct Phone : framework::PlatformHooks {
    // The configuration component stands after the entry in the scene, so this shows that it too
    // was ready before the hook was called.
    void OnEntryStart(Object&) override { tell(VyrGameEntryBase::VyrConfig() ? "entry" : "entry too early"); }
    void OnStartUp() override { tell("events"); }
    void OnQuit() override { tell("quit"); }
    bool IsDebug() override { return debug; }
    void RecordCustomException(const std::string& name, const std::string& reason, const std::string& stack) override {
        tell(name + "|" + reason + "|" + stack);
        // An error raised by the reporting itself: were it reported too, it would call this method
        // again without end.
        logError("the report fails too");
    }

    bool debug = false;
};

struct Game : framework::GameHooks {
    void OnPreloadsFinished() override { tell("ads"); }
    void OnInit() override {
        tell("game");
        // `IsFirstOpen` still answers true after this, so it rests on what was stored before.
        the<Preferences>().setInt("first_open", 1);
        // Registered before the start, so "maps" is told before `OnPreloadsFinished` tells "ads".
        PreloadManager::GetInstance().Register([] { tell("maps"); });
        PreloadManager::GetInstance().StartPreload();
        the<Scenes>().load("");
    }
};

// The game's own start scene also holds objects of the rooms above, which this program lacks.
constexpr const char* startScene = R"({ "name": "Start", "children": [
    { "name": "GameEntry", "components": [
      { "type": "Tolvaner.GameEntry" },
      { "type": "VyrConfigComponent", "ChannelName": "desktop", "customData": [
        { "m_Name": "ShowAllLog", "mBoolValue": false } ] } ] },
    { "name": "Init", "components": [ { "type": "Init" } ] } ] })";

struct StartTest : DeviceTest {
    StartTest() {
        device.provide<framework::GameHooks, Game>();
        the<Templates>().define("Scenes/Start", startScene);
    }

    void start() {
        the<Scenes>().loadNow("Start");
        device.run(0.02f);
    }

    Phone& phone = device.provide<framework::PlatformHooks, Phone>();
    Story& story = the<Story>();
};

TEST_F(StartTest, TheGameBeginsAfterThreeRealSecondsAndTheEntryObjectLivesOn) {
    device.timeScale = 0;
    start();
    // With the 0.02 seconds of `start` this is 2.92, just short of three; the next 0.2 pass the
    // limit. The time scale is 0, so real time counts.
    device.run(2.9f);
    EXPECT_THAT(story, ElementsAre("entry"));
    device.run(0.2f);
    device.quit();
    EXPECT_THAT(story, ElementsAre("entry", "events", "game", "maps", "ads", "quit"));
    EXPECT_TRUE(Init::IsFirstOpen());

    const auto entry = Tolvaner::GameEntry::Instance();
    start();
    EXPECT_EQ(the<Scenes>().findAll<Tolvaner::GameEntry>(), std::vector{entry.get()});
    // Counted at 0 and at each full second: 3.14 seconds have passed, so 0, 1, 2 and 3 make 4. At
    // 59.14 it is 60, and the next count goes back to 0.
    EXPECT_EQ(entry->seconds(), 4);
    device.run(56);
    EXPECT_EQ(entry->seconds(), 60);
    device.run(1);
    EXPECT_EQ(entry->seconds(), 0);
}

TEST_F(StartTest, ALaterLaunchIsNotTheFirst) {
    the<Preferences>().setInt("first_open", 1);
    start();
    EXPECT_FALSE(Init::IsFirstOpen());
}

TEST(LogFile, TakesEveryLineOnlyWhenTheConfigurationAsks) {
    for (const bool asks : {false, true}) {
        // Declared before the device, so the folder outlives the device that writes its log there.
        const TemporaryFolder folder;
        TestDevice device({.dataFolder = folder.path});
        device
            .build(
                R"({"name": "Entry", "components": [{"type": "Tolvaner.GameEntry"}, {"type": "VyrConfigComponent"}]})")
            ->need<VyrConfigComponent>()
            .AddCustomData("WriteLogFile", asks);
        device.run(0.1f);
        logInfo("message\nstack");
        std::ifstream file(std::string(folder.path) + "/log.txt");
        EXPECT_EQ(std::string(std::istreambuf_iterator(file), {}), asks ? "message\nstack\n" : "");
    }
}

TEST_F(StartTest, ErrorsAreReportedButNotTheReportsOwn) {
    start();
    logWarning("only a warning");
    // The name goes up to the colon, the reason to the end of the line, and the stack is the rest;
    // without a colon the name is "Exception".
    logError("Sword.step: no such hinge\nSword.step () (at sword.cpp:3)");
    logError("plain");
    EXPECT_THAT(story,
                ElementsAre("entry", "Sword.step|no such hinge|Sword.step () (at sword.cpp:3)", "Exception|plain|"));
    device.takeErrors();
}

TEST_F(StartTest, DebugLinesAreWrittenOnlyWhileTheGateIsOpen) {
    std::vector<std::string> lines;
    Thing listener;
    the<Log>().onLine.add(&listener, [&](const LogLine& line) { lines.push_back(line.text); });
    phone.debug = true;
    // Lost although `debug` is set: before the start the gate is shut.
    VyrDebug::LogD("before the start");
    start();
    VyrDebug::LogD("debug build {0}", 1);
    phone.debug = false;
    VyrDebug::LogW("shut");
    VyrDebug::LogDR("shut");
    VyrGameEntryBase::VyrConfig()->AddCustomData("ShowAllLog", true);
    VyrDebug::LogWarning("flag", "stack");
    EXPECT_THAT(lines, ElementsAre(">> debug build 1 \n ", ">> flag \n stack"));
}

TEST_F(StartTest, SoundAndTimePauseWithTheGame) {
    start();
    device.pause(true);
    EXPECT_TRUE(the<Sound>().suspended());
    device.pause(false);
    EXPECT_FALSE(the<Sound>().suspended());

    device.timeScale = 0.5f;
    VyrGameEntryBase::Base().PauseGame();
    // The second pause finds the scale at 0 and must not remember that, or resuming would leave
    // the game standing.
    VyrGameEntryBase::Base().PauseGame();
    EXPECT_EQ(device.timeScale, 0);
    VyrGameEntryBase::Base().ResumeGame();
    EXPECT_EQ(device.timeScale, 0.5f);
}

TEST_F(StartTest, ANewLanguageIsAnnounced) {
    start();
    the<VyrNotification>().pushed.add(
        nullptr, [](const VyrNotification::Notice& notice) { tell(format("{0} {1}", notice.id, notice.key)); });
    the<Language>().set("Korean");
    EXPECT_EQ(story.back(), "90000 Language");
}

TEST_F(StartTest, TheFrameRateIsChosenByMemoryOnlyOnce) {
    FrameRateManager& rates = FrameRateManager::GetInstance();
    for (const auto& [megabytes, expected] : {std::pair{3071, 30}, {3072, 60}}) {
        // Otherwise the rate stored in the first round would be kept in the second. The border is
        // 3 * 1024 = 3072 megabytes.
        the<Preferences>().clear();
        rates.memoryMegabytes = megabytes;
        rates.OnInit();
        EXPECT_EQ(rates.targetFrameRate(), expected);
        EXPECT_EQ(the<Preferences>().getInt("USER_FRAMERATE_KET"), expected);
    }
    rates.SetFrameRate(120);
    rates.OnInit();
    EXPECT_EQ(rates.targetFrameRate(), 120);
}

TEST_F(StartTest, WebRequestsEndWithTheirIdAndTheirData) {
    const HttpServer server([](const HttpServer::Request& request) {
        return HttpServer::Reply{request.path == "/good" ? 200 : 500, request.body};
    });
    WebRequestComponent& web = VyrGameEntryBase::WebRequest();
    web.Success.add(nullptr, [](const WebRequestSuccessEventArgs& end) {
        tell(format("{0} {1} {2}", end.SerialId, std::any_cast<int>(end.UserData), end.Bytes));
    });
    web.Failure.add(nullptr, [](const WebRequestFailureEventArgs& end) {
        tell(format("{0} {1} {2}", end.SerialId, std::any_cast<int>(end.UserData), end.ErrorMessage));
    });
    EXPECT_EQ(web.AddWebRequest(server.url("/good"), "echo", 7), 1);
    EXPECT_EQ(web.AddWebRequest(server.url("/bad"), {}, 8), 2);
    ASSERT_TRUE(finishRequests());
    // Either request may end first, so the order is left open; the ids tell them apart.
    EXPECT_THAT(story, testing::UnorderedElementsAre("1 7 echo", "2 8 HTTP 500"));
}

}  // namespace
