// An ad request as it goes to the phone's side, and the status or result that comes back.
#pragma once

#include <functional>
#include <string>

#include "platform/records/enums.h"
#include "platform/records/vyr_model_base.h"

// The description below names no base, so the inherited ErrorCode does not travel with the
// request.
struct AdParam : VyrFramework::Runtime::VyrModelBase {
    std::string mCpPlaceId;
    AdsType mType = AdsType::None;
    int mPosX = 0;
    int mPosY = 0;
    int mValue = 0;
    int mHeight = 0;
    int mWidth = 0;
    int mGameCount = 0;
    int mRoundCount = 0;
    int mStage = 0;
    int mParamIdx = 0;

    // Sets only the type and the place; the position, sizes and counts stay 0 until the caller
    // fills them.
    static AdParam CreateParam(AdsType type, std::string placeId = {}) {
        AdParam param;
        param.mType = type;
        param.mCpPlaceId = std::move(placeId);
        return param;
    }
};
// A new field must be listed here too, or Serialization drops it and Create leaves it at its
// default.
BOOST_DESCRIBE_STRUCT(AdParam, (),
                      (mCpPlaceId, mType, mPosX, mPosY, mValue, mHeight, mWidth, mGameCount, mRoundCount, mStage,
                       mParamIdx))

/// The same request for callers who write it in one expression.
struct AdParamStruct {
    // The order is not that of AdParam: the sixth field is mGameCount here and mHeight there, so a
    // positional list does not fit both.
    std::string mCpPlaceId = {};
    AdsType mType = AdsType::None;
    int mPosX = 0;
    int mPosY = 0;
    int mValue = 0;
    int mGameCount = 0;
    int mRoundCount = 0;
    int mStage = 0;
    int mHeight = 0;
    int mWidth = 0;
};

namespace VyrFramework::Runtime {

struct VyrAdData : VyrModelBase {
    AdsType mType = AdsType::None;
    // Zero is no named status, so a record that came without one matches no case of
    // CallBackStatus.
    CallBackStatus mStatus = {};
    std::string adUnitId;
    std::string adSourceName;
    std::string adSourceId;
    std::string ecpm;
    std::string mPlaceId;
    // A text that travels, unlike the base's ErrorCode, which is a number and is not described.
    std::string mErrorCode;
    std::string mErrorMessage;

    static VyrAdData Of(AdsType type, CallBackStatus status, std::string placeId = {}) {
        VyrAdData data;
        data.mType = type;
        data.mStatus = status;
        data.mPlaceId = std::move(placeId);
        return data;
    }
};
BOOST_DESCRIBE_STRUCT(VyrAdData, (),
                      (mType, mStatus, adUnitId, adSourceName, adSourceId, ecpm, mPlaceId, mErrorCode, mErrorMessage))

using AdCallBack = std::function<void(const VyrAdData&)>;

}  // namespace VyrFramework::Runtime
