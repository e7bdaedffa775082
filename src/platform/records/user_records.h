// What the phone's side tells about the user: sign-in, and how the game came onto the phone.
#pragma once

#include <string>

#include "platform/records/enums.h"
#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrNetLoginData : VyrModelBase {
    CallBackStatus mState = {};
    std::string openid;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(VyrNetLoginData, (), (mState, openid, name))

struct VyrDeepLinkData : VyrModelBase {
    bool mIsDeferred = false;
};
BOOST_DESCRIBE_STRUCT(VyrDeepLinkData, (), (mIsDeferred))

struct VyrAttributionData : VyrModelBase {
    std::string mNetwork;
};
BOOST_DESCRIBE_STRUCT(VyrAttributionData, (), (mNetwork))

}  // namespace VyrFramework::Runtime
