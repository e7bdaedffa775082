// Finds out whether the internet can be reached, by asking well-known pages: three tries for each.
// Only the network watch would ask it.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace VyrFramework::Runtime {

class VyrCheckVyrNetService {
public:
    static VyrCheckVyrNetService& Instance();

    VyrCheckVyrNetService();

    /// The custom texts "CheckNetUrl" and "CheckNetUrl2" of the configuration. Without any, the phone's word counts.
    std::vector<std::string> CheckUrls;

    /// Ignored while a check runs.
    void StartDoCheckNet(std::function<void(bool)> callBack);
    void StopCheckNet();

private:
    void DoAddCommand();
    void onFailure();
    void finish(bool isReachable);

    std::function<void(bool)> mCallBack;
    bool mDoChecking = false;
    int mCheckCount = 0;  // failures in a row on the current address
    std::size_t mUrlIndex = 0;
};

}  // namespace VyrFramework::Runtime
