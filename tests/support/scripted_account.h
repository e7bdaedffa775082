// A cloud service that answers when the test says so. Provide it before the game starts:
//     ScriptedAccount& account = device.provide<ServerManagerEditor, ScriptedAccount>();
#pragma once

#include "platform/account/cloud_account.h"

// Holds the callbacks of a sign-in until the test answers it, and counts saves and deletions
// instead of doing them. The game must have called Authenticate before succeed() or cancel is
// used, as an empty std::function throws. A second Authenticate replaces the callbacks of the
// first.
struct ScriptedAccount : ServerManagerEditor {
    bool isSignedIn = false;
    int saves = 0, deletions = 0;
    std::function<void(bool)> answer;
    std::function<void()> restore, cancel, onSignOut;

    void succeed() {
        // Set before the callbacks run, so that Authenticated() is already true inside them.
        isSignedIn = true;
        answer(true);
        restore();
    }

    bool HasService() const override { return true; }
    bool Authenticated() const override { return isSignedIn; }
    void Authenticate(std::function<void(bool)> handle, std::function<void()> callback,
                      std::function<void()> cancelCallBack) override {
        answer = std::move(handle);
        restore = std::move(callback);
        cancel = std::move(cancelCallBack);
    }
    void SignOut(bool) override {
        isSignedIn = false;
        onSignOut();
    }
    void SaveToCloud() override { ++saves; }
    void DeletCould() override { ++deletions; }
    void SetSignOutCallBack(std::function<void()> action) override { onSignOut = std::move(action); }
};
