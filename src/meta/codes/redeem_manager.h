// Turns a code that the player types into its reward.
#pragma once

#include <string>
#include <vector>

class RedeemManager {
public:
    static RedeemManager& GetInstance();

    /// Checks and redeems one code, and shows the outcome.
    void RedeemCDK(const std::string& redeemCode);
    void GetReward(const std::vector<int>& types, const std::vector<int>& ids);
    /// The codes used so far with their counts, for analytics.
    std::string GetEventStr() const;
    /// After a sign-in: codes that the cloud's record does not list count as unused.
    void RefeshRedeemKey();
};
