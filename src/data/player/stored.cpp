/*
 * Turns typed values into what the preference store holds, and back. `get` and `set` choose a
 * `read` or `write` overload by the value's type. Nothing is cached, so each `get` asks the store
 * again.
 */
#include "data/player/stored.h"

#include <cstdint>

#include "engine/core/device.h"
#include "engine/services/date_time.h"
#include "engine/services/parse.h"
#include "engine/storage/preferences.h"

namespace {

// Whole seconds only: a time loses its fraction when it is stored.
constexpr std::string_view datePattern = "yyyyMMddHH:mm:ss";

engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }

int read(const char* key, int fallback) { return preferences().getInt(key, fallback); }
bool read(const char* key, bool fallback) { return preferences().getInt(key, fallback) != 0; }

std::int64_t read(const char* key, std::int64_t fallback) {
    return engine::parseLong(preferences().getString(key)).value_or(fallback);
}

engine::DateTime read(const char* key, engine::DateTime fallback) {
    return engine::DateTime::parse(preferences().getString(key), datePattern).value_or(fallback);
}

// Serves bool as well: a bool promotes to int, which beats the other overloads, so true is stored
// as 1.
void write(const char* key, int value) { preferences().setInt(key, value); }
void write(const char* key, std::int64_t value) { preferences().setString(key, std::to_string(value)); }
void write(const char* key, engine::DateTime value) { preferences().setString(key, value.toText(datePattern)); }

}  // namespace

template <class T>
T Stored<T>::get() const {
    return read(key_, fallback_);
}
template <class T>
void Stored<T>::set(T value) {
    write(key_, value);
}

// The bodies of `get` and `set` are visible only here, so a further type needs its overloads above
// and a line below, or it will not link.
template class Stored<int>;
template class Stored<bool>;
template class Stored<std::int64_t>;
template class Stored<engine::DateTime>;
