// The placement ids under which the phone's side knows the game's ads.
#pragma once

#include <string_view>

namespace Ad::AdConfig {

inline constexpr const char* AD_ID_REWARD = "rv_02";
inline constexpr const char* AD_ID_REWARD2 = "rv_02";
inline constexpr const char* AD_ID_FULL_SCREEN = "cp_001";
inline constexpr const char* AD_ID_BANNER = "bn_001";

/// The placement of a scene; empty for one that the table lacks.
std::string_view AdSceneId(std::string_view scene);

}  // namespace Ad::AdConfig
