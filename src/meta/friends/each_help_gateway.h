// The gateway to the service that would hold the friends' accounts. None is connected: after the local checks, a
// request that needs the service fails at once, so that no screen waits for ever. A service would derive from it.
#pragma once

#include <functional>
#include <string>

class FirebaseEachHelpManager {
public:
    using Callback = std::function<void()>;

    static FirebaseEachHelpManager& Instance();
    virtual ~FirebaseEachHelpManager() = default;

    /// Whether a request can succeed at all. Screens that would wait for one ask this first.
    virtual bool HasService() const { return false; }

    /// `success` says that the id is free, `fail` that it is not; without a service nobody knows, and neither runs.
    virtual void CheckPlayerId(const std::string& id, const Callback& success, const Callback& fail);
    virtual void CreateAccount(const Callback& successAction, const Callback& failAction);
    virtual void BindAccount(const std::string& bindaccount, const Callback& successAction, const Callback& failAction);
    virtual void UploadScore(int score, const Callback& successAction, const Callback& failAction);
    /// `action` runs when the stored points are as fresh as they can be.
    virtual void DownLoadScore(const Callback& action);
    virtual void UnBindAccount(const Callback& successAction, const Callback& failAction);
};
