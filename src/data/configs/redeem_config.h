// The codes that a player can type.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <string_view>
#include <vector>

struct RedeemConfig {
    struct RedeemInfo {
        std::string code;
        int type = 0;   // a `RewardItemType`
        int count = 0;  // the amount, or the thing's id
        int maxTimes = 0;
        bool isWithPlayer = false;  // good only in the form that was made for one player
    };

    std::vector<RedeemInfo> redeemInfos;

    /// The row with exactly this code, or none.
    const RedeemInfo* GetRedeemInfo(std::string_view code) const;
};
BOOST_DESCRIBE_STRUCT(RedeemConfig::RedeemInfo, (), (code, type, count, maxTimes, isWithPlayer))
BOOST_DESCRIBE_STRUCT(RedeemConfig, (), (redeemInfos))
