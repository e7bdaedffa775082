// Texts packed as the backend wants them: GZip, then Base64.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace VyrFramework::Runtime::VyrStringUtils {

inline constexpr std::size_t largestUnpackedSize = 4 << 20;

std::string CompressString(std::string_view text);
/// None for what was not packed this way, or would unpack to more than the limit.
std::optional<std::string> DecompressString(std::string_view text);

}  // namespace VyrFramework::Runtime::VyrStringUtils
