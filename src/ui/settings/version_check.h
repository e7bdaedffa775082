// The version as screens show it, and whether to tell the player of a new version.
#pragma once

#include <string>
#include <string_view>

namespace ui {

/// The game's version and that of its network messages: "v1.0.0.1".
std::string versionText();

/// By the first three numbers. Versions that cannot be compared, such as "1.2" and "1.2.3", are never newer.
bool isNewerVersion(std::string_view remote, std::string_view own);

/// A newer version can be downloaded. Only the first call of a run looks; later ones answer no.
bool takeUpdateOffer();

}  // namespace ui
