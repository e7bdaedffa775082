// Texts taken apart: lists and numbers, the same on every machine. What cannot be read is none.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

std::string_view trimmed(std::string_view text);

/// Empty pieces are kept: "a,,b" has three and "" has one.
std::vector<std::string> split(std::string_view text, char separator);

/// The whole text must be the number; blanks around it and a plus sign are allowed.
std::optional<int> parseInt(std::string_view text);
std::optional<std::int64_t> parseLong(std::string_view text);
/// Finite numbers only.
std::optional<double> parseDouble(std::string_view text);

}  // namespace engine
