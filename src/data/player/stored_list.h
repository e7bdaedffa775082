// Lists as the preference store holds them: their entries joined by one character.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace StoredList {

constexpr char usualSeparator = '@';

/// Empty entries are left out, and so are those that are no number.
std::vector<std::string> splitTexts(std::string_view text, char separator = usualSeparator);
std::vector<int> split(std::string_view text, char separator = usualSeparator);
std::string joinTexts(const std::vector<std::string>& entries, char separator = usualSeparator);
std::string join(const std::vector<int>& entries, char separator = usualSeparator);

/// A missing key reads as the empty list.
std::vector<int> load(const std::string& key, char separator = usualSeparator);
void save(const std::string& key, const std::vector<int>& entries, char separator = usualSeparator);

}  // namespace StoredList
