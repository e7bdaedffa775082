/*
 * Numbers each request, sends it through the engine's Http and turns the response into a Success
 * or Failure event.
 */
#include "framework/components/web_request_component.h"

int WebRequestComponent::AddWebRequest(const std::string& url, std::optional<std::string> body, std::any userData,
                                       engine::HttpFields headers) {
    const int serialId = ++lastSerialId_;
    // Holds its own copies of the id and userData, as this call may have returned before the
    // response comes.
    const auto tell = [this, serialId, userData](const engine::HttpResponse& response) {
        if (response.ok()) Success(WebRequestSuccessEventArgs{serialId, userData, response.body});
        else Failure(WebRequestFailureEventArgs{serialId, userData, response.error});
    };
    engine::the<engine::Http>().send(
        {.url = url, .body = std::move(body), .headers = std::move(headers), .timeoutSeconds = Timeout}, tell);
    return serialId;
}
