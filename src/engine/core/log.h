// The device's log, and the net that keeps one failing hook from ending the game.
#pragma once

#include <exception>
#include <string>

#include "engine/core/event.h"

namespace engine {

enum class LogLevel { info, warning, error };

struct LogLine {
    LogLevel level;
    std::string text;
};

/// `the<Log>()`. Lines that a listener writes itself are printed, but not told again.
class Log {
public:
    LogLevel printFrom = LogLevel::warning;  // lesser lines do not reach the console
    Event<const LogLine&> onLine;

    void write(const LogLine&);

private:
    bool telling_ = false;
};

void logInfo(std::string text);
void logWarning(std::string text);
void logError(std::string text);

void logFailure(const Thing* who, const char* what, const std::exception&);

/// Runs the game's code; if that throws, logs the class of `who` and `what` it was doing, and goes on.
template <class F>
void guarded(const Thing* who, const char* what, F&& run) {
    try {
        run();
    } catch (const std::exception& error) {
        logFailure(who, what, error);
    }
}

}  // namespace engine
