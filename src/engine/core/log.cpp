#include "engine/core/log.h"

#include <cstdio>

#include "engine/core/device.h"
#include "engine/core/type.h"

namespace engine {
namespace {

void print(const LogLine& line) {
    constexpr const char* labels[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%s\n", labels[int(line.level)], line.text.c_str());
}

void log(const LogLine& line) {
    if (Device::anyCurrent()) the<Log>().write(line);
    else print(line);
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
