// Reads every template, scene and table, and lists all that is wrong.
#include "check.h"

#include <cstdio>

#include "battle/weapon/new_weapon_manager.h"
#include "command.h"
#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/visual/pictures.h"

namespace workbench {
namespace {

// A static inside a function is made at its first use. Checks in other files register before main,
// in no fixed order among files, and so find the list ready whichever comes first.
std::vector<Check::Run>& checks() {
    static std::vector<Check::Run> all;
    return all;
}

// Gathers the problems of each template, then leaves out those that merely pass on another one's.
std::vector<std::string> templateProblems() {
    auto& templates = engine::the<engine::Templates>();
    std::vector<std::string> all;
    for (const engine::Template& which : templates.list())
        std::ranges::move(templates.problems(which), std::back_inserter(all));

    // Whatever is made of a refused template only repeats what is wrong with that one.
    std::vector<std::string> causes;
    // Of "a: b: no picture" and "b: no picture" only the second stays, since the first ends with
    // it. Equal lines do not remove each other, so a problem that is listed twice stays twice.
    std::ranges::copy_if(all, std::back_inserter(causes), [&](const std::string& problem) {
        return std::ranges::none_of(
            all, [&](const std::string& other) { return other != problem && problem.ends_with(other); });
    });
    return causes;
}

/// What a half-added map lacks.
std::vector<std::string> mapProblems() {
    // Looks both ways: first what an enabled row lacks, then which map templates have no row.
    const auto& rows = ConfigsManager::getInstance().GetMapConfig().maps;
    const std::string prefix = "Map/Map_";
    std::vector<std::string> problems;
    for (const MapConfig::Map& row : rows) {
        if (row.isDisable) continue;
        const std::string id = std::to_string(row.id);
        // Works for templates and pictures alike, as both answer to exists().
        const auto need = [&](const char* kind, const std::string& name, auto& among) {
            if (!among.exists(name)) problems.push_back("map " + id + " needs the " + kind + " \"" + name + '"');
        };
        need("template", prefix + id, engine::the<engine::Templates>());
        need("picture", "MapIcon/map_icon_" + id, engine::the<engine::Pictures>());
        if (!engine::the<engine::Language>().has(row.name))
            problems.push_back("map " + id + " needs the text \"" + row.name + '"');
    }
    // Disabled rows count as rows here, so the template of a disabled map is not reported.
    for (const engine::Template& which : engine::the<engine::Templates>().list()) {
        if (!which.name.starts_with(prefix)) continue;
        const std::string id = which.name.substr(prefix.size());
        // Compared as text, so a suffix that is no number is reported instead of failing to parse.
        // "Map_07" does not match row 7.
        if (std::ranges::none_of(rows, [&](const MapConfig::Map& row) { return std::to_string(row.id) == id; }))
            problems.push_back("map " + id + " needs a row in Configs/MapConfig.json");
    }
    return problems;
}

int run(Words words) {
    if (!words.empty()) throw std::runtime_error("takes no arguments");
    // The checks read their data through the current device, so it is set up before the first of
    // them runs.
    engine::Device device;
    const engine::Device::Use use(device);
    std::size_t count = 0;
    for (const Check::Run& check : checks()) {
        for (const std::string& problem : check()) {
            std::puts(problem.c_str());
            ++count;
        }
    }
    std::printf("%zu templates and scenes, and the tables: %zu problem(s)\n",
                engine::the<engine::Templates>().list().size(), count);
    // Any problem makes the exit code 1, so that a script can stop on it.
    return count == 0 ? 0 : 1;
}

const Check templates(templateProblems);
const Check tables(ConfigsManager::check);
const Check weapons(Game::NewWeaponManager::check);
const Check maps(mapProblems);
const Command command("check", "\n    Reads every template, scene and table, and lists all that is wrong.", run);

}  // namespace

// Only the function is kept. The Check object itself holds nothing and need not outlive this call.
Check::Check(Run run) { checks().push_back(std::move(run)); }

}  // namespace workbench
