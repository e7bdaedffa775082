// The cloud account service, and its one implementation, in which nobody is ever signed in.
#pragma once

#include <functional>
#include <string>

class ServersAbstractManager {
public:
    virtual ~ServersAbstractManager() = default;

    /// Whether anybody can sign in at all.
    virtual bool HasService() const = 0;
    virtual std::string GetID() const = 0;
    virtual bool Authenticated() const = 0;
    /// `handle` gets the result; `callback` runs once the cloud copy is on the device. Each may be empty.
    virtual void Authenticate(std::function<void(bool)> handle, std::function<void()> callback,
                              std::function<void()> cancelCallBack) = 0;
    virtual void AutoAuthenticate() = 0;
    virtual void SignOut(bool justOut) = 0;
    virtual void SaveToCloud() = 0;
    virtual void DeletCould() = 0;
    virtual void SetSignOutCallBack(std::function<void()> action) = 0;
};

class ServerManagerEditor : public ServersAbstractManager {
public:
    static ServerManagerEditor& Instance();

    bool HasService() const override { return false; }
    std::string GetID() const override { return ""; }
    bool Authenticated() const override { return false; }
    void Authenticate(std::function<void(bool)> handle, std::function<void()> callback,
                      std::function<void()> cancelCallBack) override;
    void AutoAuthenticate() override {}
    void SignOut(bool) override {}
    void SaveToCloud() override {}
    void DeletCould() override {}
    void SetSignOutCallBack(std::function<void()>) override {}
};
