// The season of the points that friends earn for one another.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct EachHelpConfig {
    int currentSession = 1;
    int selfUpPoint = 0;   // for each own grade
    int otherUpPoint = 0;  // for each grade of a friend
    int bindingPoint = 0;
    std::string sessoinImg;
    // Parallel lists: the season's showcase.
    std::vector<int> rewardType;
    std::vector<std::string> rewardName;
    std::vector<std::string> rewardImgName;
};
BOOST_DESCRIBE_STRUCT(EachHelpConfig, (),
                      (currentSession, selfUpPoint, otherUpPoint, bindingPoint, sessoinImg, rewardType, rewardName,
                       rewardImgName))
