/*
 * Looks up texts by key in the chosen language and then in English. The English table is loaded
 * once and kept, while the other is replaced on each switch.
 */
#include "engine/services/language.h"

#include <algorithm>

#include "engine/core/device.h"
#include "engine/core/json.h"
#include "engine/services/format.h"

namespace engine {
namespace {
constexpr const char* fallbackName = "English";
}

Language::Language() : name_(fallbackName), english_(read(fallbackName)) {}

Language::Table Language::read(const std::string& name) {
    const std::string path = device().assetFile("Localization/" + name + ".json");
    Table table;
    try {
        const Json texts = Json::fromFile(path);
        for (const auto& [key, text] : texts.members()) table.emplace(key, text.text());
    } catch (const JsonError& error) {
        // A broken file is logged, and the table keeps only what was read before the error.
        logError(error.in(path));
    }
    return table;
}

void Language::set(const std::string& name) {
    if (name == name_ || std::ranges::find(names, name) == names.end()) return;
    // English leaves this table empty, so lookups fall through to english_.
    texts_ = name == fallbackName ? Table() : read(name);
    name_ = name;
    ++version;
    // Comes last, so listeners already see the new texts, name and version.
    changed();
}

const std::string* Language::find(const std::string& key) const {
    for (const Table* table : {&texts_, &english_})
        if (const auto found = table->find(key); found != table->end()) return &found->second;
    return nullptr;
}

std::string Language::textOr(const std::string& key, const std::string& fallback) const {
    const std::string* found = find(key);
    return found ? *found : fallback;
}

std::string Language::filled(std::string_view text, const std::vector<std::string>& values) {
    // Without values the text is not treated as a pattern, so "{{" stays doubled.
    if (values.empty()) return std::string(text);
    return formatValues(text, std::vector<FormatValue>(values.begin(), values.end()));
}

}  // namespace engine
