/*
 * Calls `handle` with true and then `callback`, both before `Authenticate` returns, skipping empty
 * ones and ignoring `cancelCallBack`.
 */
#include "platform/account/cloud_account.h"

#include "engine/core/device.h"

ServerManagerEditor& ServerManagerEditor::Instance() { return engine::the<ServerManagerEditor>(); }

void ServerManagerEditor::Authenticate(std::function<void(bool)> handle, std::function<void()> callback,
                                       std::function<void()> /*cancelCallBack*/) {
    if (handle) handle(true);
    if (callback) callback();
}
