// The framework's log lines. All but LogError are written only while the gate is open.
#pragma once

#include <string_view>

#include "engine/services/format.h"

namespace VyrDebug {

/// The gate: shut until start-up has fetched the components, then open if the custom flag "ShowAllLog" is set or the
/// phone's side says that this is a debug build.
bool IsDeBug();

void Log(std::string_view message, std::string_view stack = {});
void LogWarning(std::string_view message, std::string_view stack = {});
void LogError(std::string_view message, std::string_view stack = {});

template <class... Values>
void LogD(std::string_view format, const Values&... values) {
    Log(engine::format(format, values...));
}

template <class... Values>
void LogI(std::string_view format, const Values&... values) {
    LogD(format, values...);
}

template <class... Values>
void LogW(std::string_view format, const Values&... values) {
    LogWarning(engine::format(format, values...));
}

/// As an error, with a stack.
template <class... Values>
void LogEST(std::string_view stack, std::string_view format, const Values&... values) {
    if (IsDeBug()) LogError(engine::format(format, values...), stack);
}

/// As an error.
template <class... Values>
void LogDR(std::string_view format, const Values&... values) {
    LogEST({}, format, values...);
}

}  // namespace VyrDebug

namespace Common::CorvelLogger {

inline constexpr const char* tag = "CorvelLogger";

void LogWarning(std::string_view message);

}  // namespace Common::CorvelLogger
