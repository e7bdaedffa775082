// The numbers that belong to no other table.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

struct SystemConfig {
    int goldVideoTimesPerDay = 0;
    int gold1ByVideo = 0;  // the first to fifth gift of a day
    int gold2ByVideo = 0;
    int gold3ByVideo = 0;
    int gold4ByVideo = 0;
    int gold5ByVideo = 0;
    int recommendWeaponTime = 0;    // seconds between two recommendations
    int divisionWeaponLimit = 0;    // weapons that a rank match needs
    int adcountdown = 0;            // seconds that the grade-up offer counts down
    int adstartlevel = 0;           // the lowest grade with that offer
    std::vector<int> winDidvision;  // rank points by streak, from 1; entry 0 is not read
    int rankBuffMaxTime = 0;        // minutes
    int rankBuffMaxCount = 0;       // battles
    int maxDivision = 0;            // the points that the division widget calls 100 %
    int levelUnlock = 0;            // the grades that the lock toasts name
    int divisionUnlock = 0;
    int NetworkVersion = 0;
    int ticketMaxTime = 0;  // tickets a day for videos
};
BOOST_DESCRIBE_STRUCT(SystemConfig, (),
                      (goldVideoTimesPerDay, gold1ByVideo, gold2ByVideo, gold3ByVideo, gold4ByVideo, gold5ByVideo,
                       recommendWeaponTime, divisionWeaponLimit, adcountdown, adstartlevel, winDidvision,
                       rankBuffMaxTime, rankBuffMaxCount, maxDivision, levelUnlock, divisionUnlock, NetworkVersion,
                       ticketMaxTime))
