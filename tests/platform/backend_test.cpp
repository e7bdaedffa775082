/*
 * Tests the commands to the backend, the network check, the version request and the configuration
 * fetch, all but one test against a small HTTP server. serve() sets up the replies and points the
 * command service at them, a request is started, and exchange() carries it through: requests
 * finish apart from the tick, but their callbacks run on it, so both have to be driven in turn.
 * Results gather in heard as texts such as "c ok" or "c -404". Apart from the time command, an
 * answer belongs to a request by its name and its mTimestamp, which counts up from 1.
 */
#include "engine/services/codecs.h"
#include "platform/backend/vyr_check_vyr_net_service.h"
#include "platform/backend/vyr_command_delegate.h"
#include "platform/backend/vyr_command_service.h"
#include "platform/backend/vyr_net_service.h"
#include "platform/backend/vyr_string_utils.h"
#include "platform/config/configuration.h"
#include "platform/config/ostrel_rest_client.h"
#include "platform/platform_test.h"
#include "platform/records/vyr_value.h"
#include "platform/store/vyr_dictionary_data.h"
#include "support/http_server.h"

using engine::Json;
using Reply = HttpServer::Reply;
using VyrStringUtils::CompressString;

namespace {

class Backend : public PlatformTest {
protected:
    /// Answers with these, in order, and with the last one from then on.
    HttpServer& serve(std::vector<Reply> replies) {
        server.emplace([replies, next = std::size_t(0)](const HttpServer::Request&) mutable {
            // With two replies, requests 0, 1 and 2 get replies 0, 1 and 1. At least one reply is
            // needed, as size() - 1 would wrap round for an empty list.
            return replies[std::min(next++, replies.size() - 1)];
        });
        VyrNetService::Instance().mServerUrl = server->url("/");
        return *server;
    }

    /// Until nothing is under way any more.
    void exchange() {
        // A callback can start another request, so this goes on until a tick leaves the client
        // idle. A retry that first waits may not count as busy, so tests with such retries call
        // this several times.
        do {
            ASSERT_TRUE(finishRequests());
            device.run(0.04f);
        } while (the<engine::Http>().busy());
        device.run(0.04f);
    }

    NetRequest ask(const std::string& command, Json data = {}) {
        const auto note = [this](CallBackStatus status, const VyrNetData& nd) {
            heard.push_back(nd.Command +
                            (status == CallBackStatus::CALL_SUCCESS ? " ok" : " " + std::to_string(nd.ErrorCode)));
        };
        const auto request = std::make_shared<VyrNetData>(command, std::move(data), note);
        VyrCommandService::Instance().AddCommand(request);
        return request;
    }

    static std::string answerTo(Text command, int index, Text data) {
        return engine::format(R"({{"mCommand":"{0}","mTimestamp":"{1}","mData":{2}}})", command, index, data);
    }

    void askVersion() {
        component().RequestConfigVersionInfo(server->url(), [this](CallBackStatus status, const Json* value) {
            heard.push_back(status == CallBackStatus::CALL_SUCCESS ? "ok " + platform::textOf(value) : "failed");
        });
        exchange();
    }

    VyrConfigComponent& config = platform::configuration();
    std::optional<HttpServer> server;
    Texts heard;
};

}  // namespace

TEST_F(Backend, ACommandTravelsPackedInItsEnvelopeWithTextsEscaped) {
    // The quotation marks would end the text and add a second mGameId if they were not escaped;
    // the envelope below must hold the name as one text.
    config.ChannelName = R"(shop","mGameId":"9)";
    config.GameId = 42;
    VyrNetData::PlayerId() = "a\\b";
    VyrCommandDelegate::Delegate() = std::make_unique<VyrCommandDelegate>();
    serve({{200, CompressString(answerTo("findDictionaryApi", 1, R"({"mValue":[{"mKey":"k","mValue":"v"}]})"))}});
    const NetRequest request = ask("findDictionaryApi", Json().set("page", 2));
    ASSERT_TRUE(finishRequests());
    EXPECT_THAT(heard, IsEmpty()) << "callbacks run on the tick";
    exchange();

    const std::string envelope =
        R"({"mCommand":"findDictionaryApi","mTimestamp":"1","mChannelId":"shop\",\"mGameId\":\"9","mData":{"page":2},)"
        R"("mDeviceId":")" +
        component().UniqueIdentifier() + R"(","mPlayerId":"a\\b","mAreaId":"0","mVersion":"1.0.0","mGameId":42})";
    const HttpServer::Request sent = server->requests().at(0);
    EXPECT_EQ(sent.method + " " + sent.path + " " + sent.header("lib-encoding"), "POST /findDictionaryApi.action gzip");
    EXPECT_EQ(sent.body, "requestMsg=" + CompressString(envelope));
    EXPECT_THAT(heard, ElementsAre("findDictionaryApi ok"));
    EXPECT_EQ(std::any_cast<VyrArray<VyrDictionary>>(request->ResponseData).mValue.at(0).mValue, "v");
    EXPECT_THAT(VyrNetData("next", {}, nullptr).Serialize(), ContainsRegex(R"("mTimestamp":"2".*"mData":\{\},)"));
}

TEST_F(Backend, BadAnswersFailAtOnceOrByTheTimeOut) {
    // Each case asks once, so the Index is the number of the case, 1 to 10. The ninth reply has
    // the right number 9 but no mData, and the tenth carries the old number 1, so neither counts
    // as an answer. An empty atOnce means that only the time-out ends the request.
    const struct {
        Reply reply;
        std::string atOnce;
    } cases[] = {
        {{200, CompressString(R"({"responseMsg":)" + answerTo("c", 1, "{}") + "}")}, "c ok"},
        {{200, CompressString(answerTo("c", 2, R"({"mError":7})"))}, "c 7"},
        {{500}, "c -404"},
        {{200, "<html>"}, "c -404"},
        {{200, CompressString(std::string(VyrStringUtils::largestUnpackedSize + 1, ' '))}, "c -404"},
        {{200}, ""},
        {{200, CompressString("{broken")}, ""},
        {{200, CompressString(R"({"responseMsg":[]})")}, ""},
        {{200, CompressString(R"({"mCommand":"c","mTimestamp":"9"})")}, ""},
        {{200, CompressString(answerTo("c", 1, "{}"))}, ""},
    };
    for (const auto& one : cases) {
        heard.clear();
        serve({one.reply});
        const int index = ask("c")->Index;
        exchange();
        EXPECT_EQ(heard, one.atOnce.empty() ? Texts() : Texts{one.atOnce}) << index;
        wait(31);
        // The right answer, but after the request is settled or timed out: heard must keep its
        // single entry.
        VyrCommandService::Instance().AddExecuteCommand(R"({"responseMsg":)" + answerTo("c", index, "{}") + "}");
        exchange();
        EXPECT_THAT(heard, ElementsAre(one.atOnce.empty() ? "c -404" : one.atOnce)) << index;
    }
}

TEST_F(Backend, TimeIsAskedOnlyOnceAtATime) {
    // The time reply has no mTimestamp and still counts. The second ask is swallowed while the
    // first is under way: three asks make two requests and two callbacks.
    serve({{200, CompressString(R"({"mCommand":"time","mData":{}})")}});
    ask("time");
    ask("time");
    exchange();
    ask("time");
    exchange();
    EXPECT_THAT(heard, ElementsAre("time ok", "time ok"));
    EXPECT_THAT(server->requests(), SizeIs(2));
}

TEST_F(Backend, TheNetworkCheckTriesEachAddressThreeTimes) {
    const auto check = [this](std::vector<Reply> replies) {
        serve(std::move(replies));
        auto& service = VyrCheckVyrNetService::Instance();
        service.CheckUrls = {server->url("/a"), server->url("/b")};
        std::string story;
        service.StartDoCheckNet([&](bool reachable) { story += reachable ? "yes" : "no"; });
        // A check is already running, so this one must be ignored and its callback never run.
        service.StartDoCheckNet([](bool) { FAIL(); });
        for (int i = 0; i < 7; ++i) exchange();
        for (const auto& request : server->requests()) story += " " + request.path;
        return story;
    };
    EXPECT_EQ(check({{500}}), "no /a /a /a /b /b /b");
    EXPECT_EQ(check({{500}, {500}, {500}, {200, "page"}}), "yes /a /a /a /b");
}

TEST_F(Backend, TheWatchNoticesThatOnlyThisAppIsCutOffAndLooksAgain) {
    // The three failures use up the first check, and the page is there for the one after 60
    // seconds.
    serve({{500}, {500}, {500}, {200, "page"}});
    config.customData = {{.m_Name = "OpenCheckNet", .mBoolValue = true},
                         {.m_Name = "CheckNetUrl", .mStrValue = server->url()}};
    // With no network at all the state is known without asking, so no request may start.
    the<platform::Reachability>().kind = platform::Reachability::Kind::none;
    component().UpdateNetWork();
    EXPECT_FALSE(component().GetNetWorkIsOpen() || the<engine::Http>().busy());

    the<platform::Reachability>().kind = platform::Reachability::Kind::carrier;
    component().UpdateNetWork();
    for (int i = 0; i < 3; ++i) exchange();
    EXPECT_EQ(component().NetWorkState, VyrEnumNetWorkState::AloneAPPNotNet);
    device.run(60);
    exchange();
    EXPECT_EQ(component().NetWorkState, VyrEnumNetWorkState::Mobile);
}

TEST_F(Backend, TheVersionReplyGivesThisDeviceItsSwitchesAndValues) {
    const std::string own =
        R"({"gaid":")" + component().UniqueIdentifier() + R"(","debug_res":true,"gm_debug":true,"gm_filter_track":1})";
    const auto reply = [](Text json) { return Reply{200, engine::base64Encode(json)}; };
    // In turn: an entry for another device, no entries, broken JSON, and an entry for this device
    // behind a stray 7. Broken JSON must fail without a retry, which would fetch the fourth reply
    // too early.
    serve({reply(R"({"allowed":[{"gaid":"other","debug_res":true}],"release":"r","debug":"d"})"), reply("{}"),
           reply("{"),
           reply(R"({"allowed":[7,)" + own +
                 R"(],"debug":"d","config":{"on":true,"text":"t","nested":{"a":1},"half":0.5}})")});
    for (int i = 0; i < 3; ++i) askVersion();
    EXPECT_FALSE(config.Isallowed);
    askVersion();

    EXPECT_THAT(heard, ElementsAre("ok r", "ok ", "failed", "ok d"));
    EXPECT_TRUE(config.Isallowed && config.CustomBool("gm_debug") && config.RemoteBoolValue("on"));
    // gm_filter_track is the number 1 and not true, so it is not passed on.
    EXPECT_EQ(takeCalls().back(), R"(onPushRemoteConfigData('{"gm_debug":true}'))");
    EXPECT_EQ(config.RemoteStringValue("text"), "t");
    EXPECT_EQ(config.RemoteStringValue("nested"), R"({"a":1})");
    EXPECT_EQ(config.RemoteStringValue("half"), std::nullopt);
}

TEST_F(Backend, AllVersionRequestsShareThreeRetries) {
    serve({{500}});
    askVersion();
    askVersion();
    EXPECT_THAT(heard, ElementsAre("failed", "failed"));
    // Two first attempts and three retries in common make 5; three retries each would make 8.
    EXPECT_THAT(server->requests(), SizeIs(5));
}

TEST_F(Backend, TheConfigurationFetchRetriesOnlyWhatMayGetBetter) {
    const struct {
        std::vector<Reply> replies;
        std::size_t requests;
        int changes;
    } cases[] = {{{{200, "{}"}}, 1, 1},
                 {{{500}, {200, "{}"}}, 2, 1},
                 {{{404}}, 1, 0},
                 {{{200}}, 1, 0},
                 {{{200, "<html>"}}, 1, 0}};
    for (const auto& one : cases) {
        const auto client = Network::OstrelRestClient::createGameObject();
        client->serviceUrl = serve(one.replies).url();
        int changes = 0;
        client->onRemoteDataChanged.add(&listening, [&] { ++changes; });
        client->initConfig();
        // Each exchange runs the device for at least 0.08 seconds, so ten make 0.8, enough for an
        // unwanted retry due after 0.2 to show up.
        for (int i = 0; i < 10; ++i) exchange();

        ASSERT_THAT(server->requests(), SizeIs(one.requests));
        EXPECT_EQ(changes, one.changes);
        // A server that answers, even with 404, proves the connection; the next test shows the
        // flag cleared when no answer comes at all.
        EXPECT_TRUE(client->hasInternet);
        const HttpServer::Request sent = server->requests().front();
        EXPECT_EQ(sent.path + "?" + sent.body,
                  "/api/v1/getConfig?pkg_name=org.limberjacks.game&ver_code=1&ver_name=1.0.0&os=android");
    }
}

TEST_F(Backend, TheConfigurationFetchWaitsTwiceAsLongEachTimeAndGivesUp) {
    std::vector<double> times;
    the<engine::Http>().replace([&](const engine::HttpRequest&) {
        times.push_back(device.time());
        return engine::HttpResponse{.error = "no route"};
    });
    const auto client = Network::OstrelRestClient::createGameObject();
    client->initConfig();
    // The waits double from 0.2 to 102.4 and add up to 0.2 * 1023 = 204.6 seconds. A further one
    // of 204.8 would end at 409.4, within these 500, so 11 requests show that the client gave up.
    device.run(500);
    ASSERT_THAT(times, SizeIs(11));
    EXPECT_NEAR(times[1] - times[0], 0.2, 0.1);
    EXPECT_NEAR(times[10] - times[9], 102.4, 0.1);
    EXPECT_FALSE(client->hasInternet);
}
