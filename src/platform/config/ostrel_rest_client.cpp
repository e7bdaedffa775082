/*
 * Sends the app's form fields to the configuration service and keeps the parsed answer in
 * CorvelConfig. The address is read in created(), so initConfig must come after that. It starts a
 * routine that awaits getFromRemote; a failure other than 404 starts Retry, which waits and calls
 * initConfig again.
 */
#include "platform/config/ostrel_rest_client.h"

#include "engine/core.h"
#include "engine/services/http.h"
#include "framework/log/vyr_debug.h"
#include "platform/config/app_form.h"
#include "platform/config/configuration.h"
#include "platform/config/corvel_config.h"

using engine::Routine;

namespace Network {
namespace {

const engine::Registered<OstrelRestClient> registered;

constexpr float timeoutSeconds = 10;
constexpr float waitUnitSeconds = 0.1f;
constexpr int mostRetries = 10;
constexpr int notFound = 404;

void log(const std::string& message) {
    engine::logInfo(engine::format("{0} - OstrelRestClient - {1}", Common::CorvelLogger::tag, message));
}

engine::HttpRequest requestTo(const std::string& serviceUrl) {
    return {.url = serviceUrl + "/api/v1/getConfig",
            .body = engine::formEncoded(platform::appForm()),
            .timeoutSeconds = timeoutSeconds};
}

}  // namespace

engine::Ref<OstrelRestClient> OstrelRestClient::createGameObject() {
    return engine::device().make("OstrelRestClient").add<OstrelRestClient>();
}

void OstrelRestClient::created() {
    engine::the<engine::Scenes>().keep(*object);
    serviceUrl = platform::configuration().CustomStr("ConfigServiceUrl");
}

void OstrelRestClient::initConfig() { run(startGetConfig()); }

Routine OstrelRestClient::startGetConfig() {
    retreiveInfo = true;
    co_await getFromRemote();
    retreiveInfo = false;
}

Routine OstrelRestClient::getFromRemote() {
    const auto reply = engine::the<engine::Http>().send(requestTo(serviceUrl));
    const engine::Wait answered = engine::waitUntil([&reply] { return reply->has_value(); });
    co_await answered;

    const engine::HttpResponse& response = **reply;
    // Status 0 is taken as no answer at all, while an error such as 404 still shows that a server
    // was reached.
    hasInternet = response.status != 0;
    if (response.ok()) {
        retries = 1;
        store(response.body);
        co_return;
    }
    log(engine::format("Failed to retrieve data from game config {0} {1}", response.status, response.error));
    // Retry is started on its own and not awaited: it waits for retreiveInfo to turn false, which
    // startGetConfig does only after this routine has ended, so awaiting it would never finish.
    if (response.status != notFound) run(Retry());
}

Routine OstrelRestClient::Retry() {
    if (retries > mostRetries) co_return;
    // The waits double from 0.2 seconds at retries 1 to 102.4 at retries 10; at 11 the check above
    // gives up.
    co_await engine::waitSeconds(float(1 << retries) * waitUnitSeconds);
    ++retries;
    const engine::Wait idle = engine::waitUntil([this] { return !retreiveInfo; });
    co_await idle;
    initConfig();
}

void OstrelRestClient::store(const std::string& body) {
    if (body.empty()) return log("JSON Empty");
    log("get config from remote: " + body);
    try {
        // The assignment comes after parsing and conversion, so a JsonError from either leaves the
        // earlier document in place and raises no event.
        Config::CorvelConfig::getInstance().config = engine::fromJson<Config::ConfigData>(engine::Json::parse(body));
    } catch (const engine::JsonError& error) {
        return log(error.what());
    }
    onRemoteDataChanged();
}

}  // namespace Network
