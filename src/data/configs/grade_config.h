// The experience that each grade needs to reach the next. Row k is grade k.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

struct GradeConfig {
    struct Grade {
        int grade = 0;
        int exp = 0;
    };

    std::vector<Grade> list;
};
BOOST_DESCRIBE_STRUCT(GradeConfig::Grade, (), (grade, exp))
BOOST_DESCRIBE_STRUCT(GradeConfig, (), (list))
