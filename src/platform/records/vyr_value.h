// The records into which the backend's answers are read.
#pragma once

#include <vector>

#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrValue {};

struct VyrIntValue : VyrValue {};
BOOST_DESCRIBE_STRUCT(VyrIntValue, (), ())

struct VyrStringValue : VyrValue {};
BOOST_DESCRIBE_STRUCT(VyrStringValue, (), ())

struct VyrCondition {};
BOOST_DESCRIBE_STRUCT(VyrCondition, (), ())

struct VyrMail {};
BOOST_DESCRIBE_STRUCT(VyrMail, (), ())

struct VyrNoticeData {};
BOOST_DESCRIBE_STRUCT(VyrNoticeData, (), ())

/// A list travels as {"mValue": [...]}.
template <class T>
struct VyrArray : VyrValue {
    std::vector<T> mValue;

    BOOST_DESCRIBE_CLASS(VyrArray, (), (mValue), (), ())
};

}  // namespace VyrFramework::Runtime
