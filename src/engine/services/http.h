// Asking web servers without waiting for them: the answer comes in a later step or frame, on the main thread.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/device.h"

namespace engine {

using HttpFields = std::vector<std::pair<std::string, std::string>>;  // names and values, in order

struct HttpRequest {
    std::string url = {};                  // http or https
    std::optional<std::string> body = {};  // with one it is a POST, without a GET
    std::string contentType = "application/x-www-form-urlencoded";
    HttpFields headers = {};
    float timeoutSeconds = 10;  // real time, for the whole exchange
    std::size_t sizeLimit = 4 << 20;
};

struct HttpResponse {
    int status = 0;  // 0 if no server has answered
    std::string body = {};
    std::string error = {};  // why it is not ok

    bool ok() const { return status >= 200 && status < 300; }
};

/// The body of a form POST, or the query of an address: "name=a%20b&os=android".
std::string formEncoded(const HttpFields& fields);

class Http : public Thing {
public:
    using Done = std::function<void(const HttpResponse&)>;
    using Answerer = std::function<HttpResponse(const HttpRequest&)>;

    Http();
    ~Http() override;

    /// `done` runs exactly once, never inside this call; not at all if the device ends first.
    void send(HttpRequest request, Done done);
    /// For routines: the answer appears in what this returns:
    /// `co_await waitUntil([&] { return reply->has_value(); })`.
    std::shared_ptr<const std::optional<HttpResponse>> send(HttpRequest request);
    /// Whether an answer is still to come.
    bool busy() const { return !transfers_.empty(); }

    /// For tests: answers all further requests in place of the network, each in the next step or frame.
    void replace(Answerer answerer) { answerer_ = std::move(answerer); }

    /// Hands out the answers that have come. Every step and frame does it.
    void poll();

private:
    struct Transfer;
    struct Network;

    Answerer answerer_;
    std::unique_ptr<Network> network_;  // made by the first request that needs it
    std::vector<std::unique_ptr<Transfer>> transfers_;
};

}  // namespace engine
