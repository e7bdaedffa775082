// The preference keys that the cloud save shares with the user data and the managers above it.
#pragma once

namespace ProgressKeys {

constexpr const char* skins = "USER_UNLOCK_SKINS_KEY";
constexpr const char* frames = "USER_ULOCKFRAME_KEY";
constexpr const char* pendants = "USER_ULOCKPENDANT_KEY";
constexpr const char* maps = "USER_UNLOCK_MAP_KEY";
constexpr const char* weaponVideos = "USER_WEAPON_VIDEO_TIMES_KEY";
constexpr const char* skinVideos = "USER_SKIN_VIDEO_TIMES_KEY";
constexpr const char* rankRewards = "USER_RANK_REWARDS_KEY";
constexpr const char* receivedRankRewards = "USER_RANK_RECEIVED_REWARDS_KEY";
constexpr const char* claimedFrames = "CLAIM_FRAME_KEY";
constexpr const char* claimedPendants = "CLAIM_PENDANT_KEY";
constexpr const char* levelSave = "USER_LEVEL_SAVE_DATA_KEY";
constexpr const char* playerId = "OriginalPlayerIDKey";
constexpr const char* encryptedPlayerId = "EncryptPlayerIDKey";

constexpr const char* weapons = "player.weapons";
constexpr const char* grade = "PlayerGrade_Level";
constexpr const char* experience = "PlayerGrade_Exp";

constexpr const char* passClaims = "LevelPassReceiveKey";
constexpr const char* advancedPassClaims = "LevelPassAdvancedReceiveKey";
constexpr const char* passVideos = "LevelPassWatchVideoTimeKey";
constexpr const char* passWiped = "LevelPassResetKey";  // without it, the claims are wiped when they are next read

// The referral scheme.
constexpr const char* referralId = "PlayerEachHelpIDKey";
constexpr const char* friendId = "BindingEachHelpIDKey";
constexpr const char* hasAccount = "isCreateAcountKey";
constexpr const char* hasFriend = "ISBindAcountVALUEKey";
constexpr const char* ownPoints = "PlayerEachHelpScoreKey";
constexpr const char* friendPoints = "BindEachHelpScoreKey";
constexpr const char* spenderId = "CostScorePlayerIDKEY";
constexpr const char* spentPoints = "CostEachHelpScoreKey";  // followed by the spender's id

}  // namespace ProgressKeys
