// The parameters of one analytics event, and the pool that lends them.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Common {

// Keys keep the order in which they were added: it is the order in which the phone's side receives them.
class AnalysisParams {
public:
    using Value = std::variant<std::string, int, double, bool>;

    struct Entry {
        std::string key;
        Value value;
    };

    AnalysisParams() = default;
    AnalysisParams(std::initializer_list<Entry> entries);

    /// A key that is there already is refused, with an error line.
    void Add(std::string_view key, Value value);
    /// Replaces the value of a key in its place, or adds the key.
    void Set(std::string_view key, Value value);
    void Clear() { _entries.clear(); }
    int Count() const { return static_cast<int>(_entries.size()); }
    const std::vector<Entry>& entries() const { return _entries; }

private:
    Entry* find(std::string_view key);

    std::vector<Entry> _entries;
};

// Hands the room of sent parameters to the next event: `auto params = Get(); ...; onEvent(name, std::move(params));`
class AnalysisParamPool {
public:
    static AnalysisParams Get();
    static void Release(AnalysisParams params);

private:
    std::vector<AnalysisParams> _pool;
    int _lent = 0;
};

}  // namespace Common
