/*
 * Joins message and stack into one line and hands it to the engine's log. Log and LogWarning ask
 * IsDeBug first, whereas LogError writes even while the gate is shut.
 */
#include "framework/log/vyr_debug.h"

#include "framework/start/game_entry.h"
#include "framework/start/hooks.h"

namespace VyrDebug {
namespace {

std::string lineOf(std::string_view message, std::string_view stack) {
    // GameEntry::ReportError divides message from stack at the first line feed.
    return engine::format(">> {0} \n {1}", message, stack);
}

}  // namespace

bool IsDeBug() {
    const VyrConfigComponent* config = VyrGameEntryBase::VyrConfig();
    // The null test must come first, as there is no configuration until the entry object starts.
    return config && (config->CustomBool("ShowAllLog") || engine::the<framework::PlatformHooks>().IsDebug());
}

void Log(std::string_view message, std::string_view stack) {
    if (IsDeBug()) engine::logInfo(lineOf(message, stack));
}

void LogWarning(std::string_view message, std::string_view stack) {
    if (IsDeBug()) engine::logWarning(lineOf(message, stack));
}

void LogError(std::string_view message, std::string_view stack) { engine::logError(lineOf(message, stack)); }

}  // namespace VyrDebug

void Common::CorvelLogger::LogWarning(std::string_view message) {
    engine::logWarning(engine::format("{0} - {1}", tag, message));
}
