/*
 * Turns template names into files and caches what reading them gives, be it a tree or a list of
 * problems. Both load and problems go through entry, which reads a name on first use, with a
 * defined text taking precedence over the file. A refusal is cached too, so a file that appears
 * later is not noticed by them.
 */
#include "engine/core/templates.h"

#include <filesystem>

#include "engine/core/device.h"
#include "engine/core/inner/template_reader.h"
#include "engine/core/refusals.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
constexpr std::string_view prefabs = "Prefabs/", scenes = "Scenes/";

/// Below the folder of all assets.
std::string fileOf(const Template& which) {
    // "UI/Shop" gives "Prefabs/UI/Shop.json", while "Scenes/Main" gives "Scenes/Main.json".
    return std::string(which.name.starts_with(scenes) ? "" : prefabs) + which.name + ".json";
}

}  // namespace

// Dropping the prefix makes "Prefabs/Door" and "Door" equal, with one cache entry between them.
Template::Template(std::string path)
    : name(path.starts_with(prefabs) ? path.substr(prefabs.size()) : std::move(path)) {}

void Template::readFrom(const Json& json, Reader&) {
    *this = json.isNull() ? Template() : Template(json.text());
    if (*this && !the<Templates>().exists(*this)) json.refuse("the name of a template");
}

Templates::Templates() = default;
Templates::~Templates() = default;

bool Templates::exists(const Template& which) const {
    // With an error code, a path that cannot be examined counts as absent instead of throwing.
    std::error_code unreadable;
    return defined_.contains(which.name) || fs::is_regular_file(device().assetFile(fileOf(which)), unreadable);
}

Templates::Entry& Templates::entry(const Template& which) {
    // Entered before it is read, so a template that leads back to itself meets an entry with
    // beingRead still set. Reading others meanwhile adds to the map, which leaves this reference
    // valid.
    const auto [place, isNew] = entries_.try_emplace(which.name);
    Entry& entry = place->second;
    if (!isNew) return entry;

    const std::string file = fileOf(which);
    const auto defined = defined_.find(which.name);
    if (const auto text = defined != defined_.end() ? defined->second : readFile(device().assetFile(file)))
        entry.root = TemplateReader(*this, file, entry.problems).read(*text);
    else entry.problems.push_back(file + ": there is no such template");
    entry.beingRead = false;
    return entry;
}

const Object* Templates::load(const Template& which) {
    Entry& found = entry(which);
    if (!std::exchange(found.logged, true))
        for (const std::string& problem : found.problems) logError(problem);
    if (!found.root) the<Refusals>().onTemplate(fileOf(which));
    return found.root.get();
}

std::vector<Template> Templates::list(const std::string& prefix) const {
    std::vector<Template> all;
    const fs::path assets = device().assetFile("");
    for (const std::string_view folder : {prefabs, scenes}) {
        std::error_code missing;
        // A missing folder yields an empty walk here, not an exception.
        for (const auto& file : fs::recursive_directory_iterator(assets / folder, missing)) {
            if (file.path().extension() != ".json") continue;
            Template found(file.path().lexically_relative(assets).replace_extension().string());
            if (found.name.starts_with(prefix)) all.push_back(std::move(found));
        }
    }
    std::ranges::sort(all, {}, &Template::name);
    return all;
}

std::vector<std::string> Templates::problems(const Template& which) {
    const Entry& found = entry(which);
    // Without a tree there are no components to ask, so the problems from reading are the answer.
    // Otherwise the components are checked afresh on each call.
    if (!found.root) return found.problems;
    std::vector<std::string> all;
    for (const Component* const component : found.root->allBelow<Component>(Among::all)) {
        std::vector<std::string> own;
        component->check(own);
        for (const std::string& problem : own)
            all.push_back(fileOf(which) + ": " + component->object->path() + ":" + component->type().name + ": " +
                          problem);
    }
    return all;
}

void Templates::define(const Template& which, std::string text) {
    defined_[which.name] = std::move(text);
    // The next use reads the new text. This frees the old original, so pointers that load gave out
    // for it must not be used any more.
    entries_.erase(which.name);
}

}  // namespace engine
