// The preference keys that both the user data and the cloud save name.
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

}  // namespace ProgressKeys
