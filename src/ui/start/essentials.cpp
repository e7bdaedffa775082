/*
 * Loads what the game can't do without on a separate device and gathers what goes wrong: first
 * from the tables, then from errors logged while languages and templates load, last from the
 * fonts. Only the first fault is returned, so this order decides which one the caller sees.
 */
#include "ui/start/essentials.h"

#include "data/configs/configs_manager.h"
#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/visual/fonts.h"

namespace ui {
namespace {

// Each is refused if a template that it is made of is.
constexpr const char* essentialTemplates[] = {"Scenes/Start", "Scenes/Guide",   "Scenes/Main",  "Scenes/duel",
                                              "UI/HomePage",  "UI/LoadingPage", "Fighter/Local"};
// One level above the highest that is used here, so that even errors aren't printed.
constexpr auto aboveAllLines = engine::LogLevel(int(engine::LogLevel::error) + 1);

}  // namespace

std::string faultOfEssentials(const std::string& assets) {
    using engine::the;
    // Declared before the device, and so destroyed after it: the log's listener holds a reference
    // to this list.
    std::vector<std::string> faults;
    engine::Device device({.assets = assets});
    const engine::Device::Use use(device);
    faults = ConfigsManager::check();

    the<engine::Log>().printFrom = aboveAllLines;  // the caller says it, once
    the<engine::Log>().onLine.add(nullptr, [&](const engine::LogLine& line) {
        if (line.level == engine::LogLevel::error) faults.push_back(line.text);
    });
    the<engine::Language>();
    for (const char* const name : essentialTemplates) the<engine::Templates>().load(name);
    try {
        engine::Fonts::requireOwnLetters();
    } catch (const std::runtime_error& error) {
        // A missing letter is thrown, not logged, so the listener wouldn't catch it.
        faults.push_back(error.what());
    }
    return faults.empty() ? "" : faults.front();
}

}  // namespace ui
