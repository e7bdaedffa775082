// The framework's web requests: each gets a serial id, and its end is told to everybody who listens.
// Only the platform's backend would make one.
#pragma once

#include <any>
#include <optional>
#include <string>

#include "engine/core/event.h"
#include "engine/services/http.h"

struct WebRequestSuccessEventArgs {
    int SerialId;
    std::any UserData;
    std::string Bytes;
};

struct WebRequestFailureEventArgs {
    int SerialId;
    std::any UserData;
    std::string ErrorMessage;
};

class WebRequestComponent {
public:
    /// A form POST if there is a body, else a GET. Returns its serial id; `userData` comes back with the event.
    int AddWebRequest(const std::string& url, std::optional<std::string> body = {}, std::any userData = {},
                      engine::HttpFields headers = {});

    float Timeout = 30;  // seconds
    engine::Event<const WebRequestSuccessEventArgs&> Success;
    engine::Event<const WebRequestFailureEventArgs&> Failure;

private:
    int lastSerialId_ = 0;
};
