// The numbers that the game and the phone's side exchange, and what they mean.
#pragma once

// The numbers are part of the exchange: checkAd and showAd pass a plain int that is cast to this
// type, so renumbering would request another kind of ad. They have gaps, such as 13 to 100, and
// cannot serve as array indexes.
enum class AdsType {
    None = 0,
    AT_Banner_Top = 1,
    AT_Banner_Bottom = 2,
    AT_Interstitial = 3,
    AT_RewardVideo = 4,
    AT_Native = 5,
    AT_FullScreenVideo = 6,
    AT_SplashAd = 7,
    AT_NativeBanner = 8,
    AT_Banner_Native_Top = 9,
    AT_Interstitial_Graphic = 10,
    AT_Interactive = 11,
    AT_Reward_IntVideo = 12,
    AT_Native_Int = 13,
    Cross_Card = 100,
    Cross_Folder = 101,
    Cross_Icon = 102,
    Cross_Icons = 103,
    Cross_Float = 104,
    IA_Icon = 201,
    H5GameIcon = 301,
    Icon_AppLuck = 401,
};

// Counts from 1, so a status initialised with {} is 0 and equals none of these.
enum class CallBackStatus {
    CALL_SUCCESS = 1,
    CALL_FALIED = 2,
    CALL_SURE = 3,
    CALL_CANCEL = 4,
    CALL_GO = 5,
    CALL_LOADFALIED = 6,
    CALL_ERROR = 7,
    CALL_AD_SHOW = 8,
    CALL_AD_CLICK = 9,
    CALL_AD_LOADED = 10,
    CALL_START = 11,
    CALL_UPDATE = 12,
    CALL_INVALID = 13,
    CALL_SKIPPED = 14,
    CALL_CLOSE = 15,
    CALL_REQUEST_SHOW = 16,
    CALL_Revenue = 17,
    CALL_AD_IMPRESSION = 18,
};

namespace VyrFramework::Runtime {

enum class UsereAttributes { UNone = 0, UDefault = 1, USpecial1 = 2 };
// None is -1, so a zero-initialised state reads as No and not as None.
enum class VyrEnumNetWorkState { None = -1, No = 0, Wifi = 1, Mobile = 2, AloneAPPNotNet = 3 };
// Has no 0 either: the {} default in VyrFBCData means that no type was given.
enum class VyrDataType { Int = 1, Long = 2, Double = 3, Bool = 4, Json = 5, String = 6 };

// The analytics channels to which the phone's side routes an event.
enum class TrackType { FB = 1, SS = 2, DT = 3, AF = 4, TD = 5, BP = 6, FB_SS_DT = 7, SS_DT = 8 };

}  // namespace VyrFramework::Runtime
