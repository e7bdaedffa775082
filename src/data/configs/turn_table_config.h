// The prize wheels.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct TurnTableConfig {
    static constexpr int eachHelpType = 2;  // the `turnTableType` of the wheels that are paid with points

    struct TurnTableProbability {
        int type = 0;         // a `RewardItemType`
        int id = 0;           // the amount for gold
        int probability = 0;  // a weight
    };

    struct TurnTableDataConfig {
        int turnTableID = 0;
        int turnTableType = 0;
        std::string tableTitle;  // a text key
        int quality = 0;
        std::vector<TurnTableProbability> turnTableProbabilities;
        int totalProbability = 0;
        int price = 0;
        bool isAds = false;
        int adsCD = 0;  // seconds
        int ProbabilityShowID = 0;
    };

    std::vector<TurnTableDataConfig> turnTableDataConfigs;

    /// None for an id without a wheel.
    const TurnTableDataConfig* GetTurnTableDataConfig(int id) const;
    /// The wheels for points, season by season.
    std::vector<const TurnTableDataConfig*> GetEachHelpTurnTableDataConfig() const;
};
BOOST_DESCRIBE_STRUCT(TurnTableConfig::TurnTableProbability, (), (type, id, probability))
BOOST_DESCRIBE_STRUCT(TurnTableConfig::TurnTableDataConfig, (),
                      (turnTableID, turnTableType, tableTitle, quality, turnTableProbabilities, totalProbability, price,
                       isAds, adsCD, ProbabilityShowID))
BOOST_DESCRIBE_STRUCT(TurnTableConfig, (), (turnTableDataConfigs))
