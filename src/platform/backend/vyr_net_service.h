// Puts the backend's requests on the wire, and turns what comes back into answer texts for the command service.
// Nothing in the game makes a request at present.
#pragma once

#include <map>

#include "framework/components/web_request_component.h"
#include "platform/backend/vyr_net_data.h"

namespace VyrFramework::Runtime {

/// A plain GET whose result goes straight to its handlers.
struct VyrCustomWebRequest {
    std::string URL;
    std::function<void(const WebRequestSuccessEventArgs&)> OnSucceed;
    std::function<void(const WebRequestFailureEventArgs&)> OnFail;
};

class VyrNetService : public engine::Thing {
public:
    static VyrNetService& Instance();

    VyrNetService();

    /// The command's name follows it directly. The game has no backend, so it is empty.
    std::string mServerUrl;

    void HttpUrl(VyrNetData& nd);
    void CustomRequest(VyrCustomWebRequest request);
    void OnWebRequestSuccess(const WebRequestSuccessEventArgs& reply);
    void OnWebRequestFailure(const WebRequestFailureEventArgs& failure);

private:
    /// What it takes to make up an answer where the server gives none.
    struct Sent {
        std::string command;
        int index;
        bool isThirdParty;
    };

    static void answer(const Sent& sent, engine::Json data);
    static void fail(const Sent& sent, const std::string& why);

    // Both by the web request's serial id.
    std::map<int, VyrCustomWebRequest> mVyrCustomWebRequestDict;
    std::map<int, Sent> mNetRequestDict;
};

}  // namespace VyrFramework::Runtime
