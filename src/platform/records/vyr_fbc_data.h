// One entry of the remote configuration that the phone's side pushes.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "platform/records/enums.h"
#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrFBCData : VyrModelBase {
    VyrDataType mDataType = {};
    int mSource = 0;
    std::optional<std::string> mKey;
    std::optional<std::string> mValue;

    // Each type is parsed once and kept by itself. What is not of that type reads as 0 or false.
    int Int();
    std::int64_t Long();
    bool Bool();
    double Double();

private:
    std::optional<int> mInt;
    std::optional<std::int64_t> mLong;
    std::optional<bool> mBool;
    std::optional<double> mDouble;
};
BOOST_DESCRIBE_STRUCT(VyrFBCData, (), (mDataType, mSource, mKey, mValue))

}  // namespace VyrFramework::Runtime
