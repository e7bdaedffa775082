/*
 * Runs the HTTP client against a small local server whose path decides the reply, or against a
 * function put in its place. Requests finish while frames run, so a test sends first, then lets
 * the device go on, and reads the answer last.
 */
#include "support/device_test.h"
#include "support/http_server.h"

using namespace engine;
using namespace std::string_literals;

namespace {

struct HttpTest : DeviceTest {
    HttpServer server{[](const HttpServer::Request& request) -> HttpServer::Reply {
        // Leaves the request open, so that the client's own timeout has to end it.
        if (request.path == "/silent") return {.never = true};
        if (request.path == "/missing") return {404, "gone"};
        if (request.path == "/large") return {200, std::string(50'000, 'x')};
        return {200, request.method + " " + request.body};
    }};

    // Sends and waits. The reply must still be empty right after send, even for an address that is
    // refused at once; finishRequests then lets it arrive.
    HttpResponse ask(HttpRequest request) {
        const auto reply = the<Http>().send(std::move(request));
        EXPECT_FALSE(reply->has_value());
        EXPECT_TRUE(finishRequests());
        return reply->value();
    }
};

TEST_F(HttpTest, GetsAndPosts) {
    EXPECT_EQ(ask({.url = server.url("/"), .headers = {{"colour", "red"}}}).body, "GET ");
    EXPECT_EQ(server.requests().back().header("colour"), "red");
    // A body turns the request into a POST, and its zero byte must get through.
    EXPECT_EQ(ask({server.url("/"), "a\0b"s}).body, "POST a\0b"s);
    // A blank becomes %20 and not a plus sign, and ü is written as its two UTF-8 bytes.
    EXPECT_EQ(ask({server.url("/"), formEncoded({{"name", "a b&ü"}, {"empty", ""}})}).body,
              "POST name=a%20b%26%C3%BC&empty=");
    EXPECT_EQ(server.requests().back().header("Content-Type"), "application/x-www-form-urlencoded");
}

TEST_F(HttpTest, EveryFailureIsAnsweredWithItsReason) {
    // Each request fails in its own way; the third has a limit one byte below the 50,000 that the
    // server sends.
    const HttpRequest failing[] = {{.url = server.url("/missing")},
                                   {.url = server.url("/silent"), .timeoutSeconds = 0.1f},
                                   {.url = server.url("/large"), .sizeLimit = 49'999},
                                   {.url = "http://127.0.0.1:1/"},
                                   {.url = "file:///etc/hostname"},
                                   {.url = ""}};
    for (const HttpRequest& request : failing) {
        const HttpResponse response = ask(request);
        EXPECT_FALSE(response.ok()) << request.url;
        EXPECT_NE(response.error, "") << request.url;
    }
    EXPECT_TRUE(ask({.url = server.url("/large"), .sizeLimit = 50'000}).ok());
}

TEST_F(HttpTest, AnswersComeWithFramesAndMayAskAgain) {
    the<Http>().replace([](const HttpRequest& request) { return HttpResponse{200, request.url}; });
    std::string heard;
    the<Http>().send({"first"}, [&](const HttpResponse& response) {
        heard += response.body;
        // Sending from within a callback must work while the client is handing out answers.
        the<Http>().send({"second"}, [&](const HttpResponse& next) { heard += next.body; });
    });
    // Even an answer that is ready at once waits for a frame.
    EXPECT_EQ(heard, "");
    device.run(0.1f);
    EXPECT_EQ(heard, "firstsecond");
}

}  // namespace
