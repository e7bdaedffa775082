// The two hooks of the command service: who reads answers into records, and who sends over a socket.
#pragma once

#include "platform/backend/vyr_net_data.h"

namespace VyrFramework::Runtime {

class VyrCommandDelegate {
public:
    virtual ~VyrCommandDelegate() = default;

    /// None in this game.
    static std::unique_ptr<VyrCommandDelegate>& Delegate();

    /// Fills the request's `ResponseData` with the record that belongs to its command.
    virtual void ExecuteCommand(VyrNetData& nd, const std::string& data);
    virtual void ErrorCommand(VyrNetData& /*netData*/) {}
};

class VyrSocketInterface {
public:
    virtual ~VyrSocketInterface() = default;

    /// None in this game.
    static std::unique_ptr<VyrSocketInterface>& Delegate();

    virtual void SendMsg(const NetRequest& /*netData*/) {}
};

}  // namespace VyrFramework::Runtime
