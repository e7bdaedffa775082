#include "engine/core/log.h"

#include <cstdio>
#include <map>

#include "engine/core/device.h"
#include "engine/core/type.h"

namespace engine {
namespace {

void print(const LogLine& line) {
    constexpr const char* labels[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%s\n", labels[int(line.level)], line.text.c_str());
}

/// How often each warning and error has come.
struct Repeats {
    std::map<std::string, int> counts;
};

/// What keeps coming, as from a hook that fails in every step, is written ten times and then left out.
void log(LogLine line) {
    constexpr int mostRepeats = 10;
    constexpr std::size_t mostRemembered = 1000;
    if (!Device::anyCurrent()) return print(line);
    if (line.level != LogLevel::info) {
        std::map<std::string, int>& counts = the<Repeats>().counts;
        if (counts.size() > mostRemembered) counts.clear();
        int& count = counts[line.text];
        if (count == mostRepeats) return;
        if (++count == mostRepeats) line.text += " (and so on: this is not logged again)";
    }
    the<Log>().write(line);
}

}  // namespace

void Log::write(const LogLine& line) {
    if (line.level >= printFrom) print(line);
    if (telling_) return;
    telling_ = true;
    onLine(line);
    telling_ = false;
}

void logInfo(std::string text) { log({LogLevel::info, std::move(text)}); }
void logWarning(std::string text) { log({LogLevel::warning, std::move(text)}); }
void logError(std::string text) { log({LogLevel::error, std::move(text)}); }

void logFailure(const Thing* who, const char* what, const std::exception& error) {
    logError((who ? dottedName(typeid(*who)) + "." : "") + what + ": " + error.what());
}

}  // namespace engine
