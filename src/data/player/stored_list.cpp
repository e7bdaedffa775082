/*
 * Converts lists to one separated text and back, and loads or saves number lists under a key. The
 * list [3, 7] is stored as "3@7". Nothing is escaped, so an entry that contains the separator
 * comes back as several.
 */
#include "data/player/stored_list.h"

#include "engine/core/device.h"
#include "engine/services/parse.h"
#include "engine/storage/preferences.h"

namespace StoredList {

std::vector<std::string> splitTexts(std::string_view text, char separator) {
    std::vector<std::string> entries = engine::split(text, separator);
    std::erase(entries, "");
    return entries;
}

std::vector<int> split(std::string_view text, char separator) {
    std::vector<int> numbers;
    // Unlike `splitTexts`, this needs no step for empty entries, since they do not parse: "3@@x@7"
    // gives [3, 7].
    for (const std::string& entry : engine::split(text, separator))
        if (const auto number = engine::parseInt(entry)) numbers.push_back(*number);
    return numbers;
}

std::string joinTexts(const std::vector<std::string>& entries, char separator) {
    std::string text;
    for (const std::string& entry : entries) {
        // Looks at the text so far, not at the position, so empty entries at the front add no
        // separator.
        if (!text.empty()) text += separator;
        text += entry;
    }
    return text;
}

std::string join(const std::vector<int>& entries, char separator) {
    std::vector<std::string> texts;
    for (int entry : entries) texts.push_back(std::to_string(entry));
    return joinTexts(texts, separator);
}

std::vector<int> load(const std::string& key, char separator) {
    return split(engine::the<engine::Preferences>().getString(key), separator);
}

void save(const std::string& key, const std::vector<int>& entries, char separator) {
    engine::the<engine::Preferences>().setString(key, join(entries, separator));
}

}  // namespace StoredList
