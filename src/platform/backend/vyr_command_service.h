// Keeps the backend's requests until their answers come, and completes them on a tick of its own.
// Nothing in the game makes a request at present.
#pragma once

#include <vector>

#include "platform/backend/vyr_net_data.h"

namespace VyrFramework::Runtime {

class VyrCommandService : public engine::Thing {
public:
    static VyrCommandService& Instance();

    VyrCommandService();

    void AddCommand(const NetRequest& nd) { AddExecuteCommand(nd); }
    void AddExecuteCommand(const NetRequest& nd);
    /// An answer text, which waits for the next tick.
    void AddExecuteCommand(std::string data) { mCommands.push_back(std::move(data)); }

    /// What an answer finds its request by.
    static std::string GetKey(const VyrNetData& nd);
    /// Records the request, unless one with the same key was made only just now.
    bool CheckCommand(const NetRequest& nd);
    void RemoveCommand(const NetRequest& nd) { std::erase(mCommandList, nd); }

    /// The pending request that an answer belongs to, with its error code or its answer read into it; else none.
    NetRequest GetNetDateFromList(const std::string& rootData);
    /// The tick.
    void ExecuteCommand();
    /// Fails the first request that has waited too long.
    void CommandCheckAll();

private:
    NetRequest pendingUnder(const std::string& key) const;
    void complete(NetRequest nd);

    std::vector<std::string> mCommands;
    std::vector<NetRequest> mCommandList;
};

}  // namespace VyrFramework::Runtime
