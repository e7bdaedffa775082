// A value that lives in the preference store: it reads like a plain field, and an assignment writes it through.
#pragma once

#include <concepts>

#include "data/saturated_sum.h"

/// For int, bool (stored as 1 or 0), std::int64_t (as decimal text) and engine::DateTime (as "yyyyMMddHH:mm:ss").
/// What is missing or unreadable reads as the fallback.
template <class T>
class Stored {
public:
    explicit Stored(const char* key, T fallback = T()) : key_(key), fallback_(fallback) {}
    Stored(const Stored&) = delete;

    const char* key() const { return key_; }
    T get() const;
    void set(T value);

    operator T() const { return get(); }
    Stored& operator=(T value) {
        set(value);
        return *this;
    }
    Stored& operator=(const Stored& other) { return *this = other.get(); }
    /// Stops at the ends of int's range.
    Stored& operator+=(int amount) requires std::same_as<T, int> { return *this = saturatedSum(get(), amount); }

private:
    const char* key_;
    T fallback_;
};
