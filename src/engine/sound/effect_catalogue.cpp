/*
 * The constructor reads the folder and the mixing rules once, and files each effect under its own
 * name and, unless a file bears the set's name, under its set too. The lookups afterwards only
 * read that map.
 */
#include "engine/sound/effect_catalogue.h"

#include <algorithm>
#include <set>

#include "engine/core/json.h"

namespace engine {
namespace {

std::set<std::string> namesIn(const Json& mixing, const char* rule) {
    std::set<std::string> names;
    if (const Json* list = mixing.find(rule))
        for (const Json& name : list->items()) names.insert(name.text());
    return names;
}

// "jump12" gives "jump". A name of digits alone gives "", since npos + 1 is 0.
std::string setOf(const std::string& name) { return name.substr(0, name.find_last_not_of("0123456789") + 1); }

}  // namespace

EffectCatalogue::EffectCatalogue(const std::filesystem::path& audioFolder) {
    std::error_code noFolder;
    std::set<std::filesystem::path> files;  // sorted, so that a seed draws the same on every machine
    // Given an error code, a missing folder yields no entries instead of an exception.
    for (const auto& entry : std::filesystem::directory_iterator(audioFolder / "Effect", noFolder))
        if (entry.path().extension() == ".ogg") files.insert(entry.path());
    const Json mixing = Json::tryParse(readFile(audioFolder / "Mixing.json").value_or("")).value_or(Json());
    const auto hits = namesIn(mixing, "hits");
    const auto kept = namesIn(mixing, "kept");
    const auto notes = namesIn(mixing, "notes");

    for (const std::filesystem::path& file : files) {
        const std::string name = file.stem();
        const std::string set = setOf(name);
        // The kind is the set, not the name, so "shot1" and "shot2" share one limit in the mixer.
        const Effect effect{name, file, hits.contains(name) ? set : "", kept.contains(name), notes.contains(name)};
        byName_[name] = {effect};
        // With jump.ogg beside jump1.ogg, "jump" means that one file.
        if (!files.contains(file.parent_path() / (set + ".ogg"))) byName_[set].push_back(effect);
    }
}

const std::vector<Effect>& EffectCatalogue::find(std::string_view name) const {
    const auto found = byName_.find(name);
    return found == byName_.end() ? none_ : found->second;
}

std::vector<Effect> EffectCatalogue::all() const {
    std::vector<Effect> effects;
    // Under the key "jump" the first entry is named "jump1", so sets are passed over and each file
    // comes out once.
    for (const auto& [name, found] : byName_)
        if (found.front().name == name) effects.push_back(found.front());
    return effects;
}

}  // namespace engine
