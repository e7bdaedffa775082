// The tags by which fighters, weapons and maps know each other.
#pragma once

#include <string_view>

namespace tags {

inline constexpr std::string_view head = "tete";
inline constexpr std::string_view torso = "pointfaible";
inline constexpr std::string_view limb = "membre";
inline constexpr std::string_view weapon = "arme";  // its touch makes limp
inline constexpr std::string_view ground = "sol";   // only this and the next can be jumped from
inline constexpr std::string_view bouncing = "rebond";
inline constexpr std::string_view wall = "mur";

constexpr bool isBodyPart(std::string_view tag) { return tag == head || tag == torso || tag == limb; }
constexpr bool isGroundOrWall(std::string_view tag) { return tag == ground || tag == bouncing || tag == wall; }

}  // namespace tags
