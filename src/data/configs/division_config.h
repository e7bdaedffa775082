// The rank ladder. Row k is division k; row 0 is a placeholder that no player is ever in.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct DivisionConfig {
    struct Division {
        int id = 0;
        int idDivision = 1;  // the tier, and its icon
        int dropKey = 0;     // 1: losses cost no points
        int min = 0;
        int max = 0;       // belongs to the next division, where there is one
        int aimScore = 0;  // the goal of the progress bar
        int aiLevel = 1;
        std::string title;   // a text key
        int rewardGold = 0;  // for a won round
    };

    std::vector<Division> divisions;

    /// Division 1 for an id without a row.
    const Division& getDivision(int id) const;
};
BOOST_DESCRIBE_STRUCT(DivisionConfig::Division, (),
                      (id, idDivision, dropKey, min, max, aimScore, aiLevel, title, rewardGold))
BOOST_DESCRIBE_STRUCT(DivisionConfig, (), (divisions))
