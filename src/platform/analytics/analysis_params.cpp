/*
 * Holds an event's parameters as a short list searched by key, and recycles such lists through a
 * shared pool that counts how many are lent out.
 */
#include "platform/analytics/analysis_params.h"

#include <algorithm>

#include "engine/core/device.h"
#include "engine/core/log.h"

namespace Common {

AnalysisParams::AnalysisParams(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) Add(entry.key, entry.value);
}

void AnalysisParams::Add(std::string_view key, Value value) {
    // The first value wins; a list constructor with a repeated key comes through here too.
    if (find(key)) {
        engine::logError("The analytics parameter \"" + std::string(key) + "\" was added twice");
        return;
    }
    _entries.push_back({std::string(key), std::move(value)});
}

void AnalysisParams::Set(std::string_view key, Value value) {
    if (Entry* entry = find(key)) entry->value = std::move(value);
    else _entries.push_back({std::string(key), std::move(value)});
}

// The pointer is good only until the next entry is added, since the vector may move its contents.
AnalysisParams::Entry* AnalysisParams::find(std::string_view key) {
    const auto found = std::ranges::find(_entries, key, &Entry::key);
    return found == _entries.end() ? nullptr : &*found;
}

AnalysisParams AnalysisParamPool::Get() {
    AnalysisParamPool& self = engine::the<AnalysisParamPool>();
    // Counted even when the pool is empty, because the new object may also come back through
    // `Release`.
    ++self._lent;
    if (self._pool.empty()) return {};
    AnalysisParams params = std::move(self._pool.back());
    self._pool.pop_back();
    return params;
}

void AnalysisParamPool::Release(AnalysisParams params) {
    AnalysisParamPool& self = engine::the<AnalysisParamPool>();
    // Parameters written as a list were never lent: keeping those too would let the pool grow with every event.
    if (self._lent == 0) return;
    --self._lent;
    // Clearing drops the entries but leaves the vector its capacity, which is what the next
    // borrower gains.
    params.Clear();
    self._pool.push_back(std::move(params));
}

}  // namespace Common
