// The gateway to the service that would hold the friends' accounts. None is connected: after the local checks, a
// request that needs the service fails at once, so that no screen waits for ever.
#pragma once

#include <functional>
#include <string>

class FirebaseEachHelpManager {
public:
    using Callback = std::function<void()>;

    static FirebaseEachHelpManager& Instance();

    // Whether a request can succeed at all. Screens that would wait for one ask this first.
    bool HasService() const { return false; }

    // `success` says that the id is free, `fail` that it is not; without a service nobody knows, and neither runs.
    void CheckPlayerId(const std::string& id, const Callback& success, const Callback& fail);
    void CreateAccount(const Callback& successAction, const Callback& failAction);
    void BindAccount(const std::string& bindaccount, const Callback& successAction, const Callback& failAction);
    void UploadScore(int score, const Callback& successAction, const Callback& failAction);
    // `action` runs when the stored points are as fresh as they can be.
    void DownLoadScore(const Callback& action);
    void UnBindAccount(const Callback& successAction, const Callback& failAction);
};
