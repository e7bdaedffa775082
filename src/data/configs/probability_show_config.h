// The odds of each wheel as the player reads them.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct ProbabilityShowConfig {
    struct ProbabilityDetailData {
        std::string typeName;  // a text key
        int typeColor = 0;     // a quality
        std::string probability;
    };

    struct ProbabilityData {
        int dataID = 0;
        std::vector<ProbabilityDetailData> probabilityDetailDatas;
    };

    std::vector<ProbabilityData> probabilityDatas;

    /// None for an id without a row.
    const ProbabilityData* GetProbabilityData(int dataID) const;
};
BOOST_DESCRIBE_STRUCT(ProbabilityShowConfig::ProbabilityDetailData, (), (typeName, typeColor, probability))
BOOST_DESCRIBE_STRUCT(ProbabilityShowConfig::ProbabilityData, (), (dataID, probabilityDetailDatas))
BOOST_DESCRIBE_STRUCT(ProbabilityShowConfig, (), (probabilityDatas))
