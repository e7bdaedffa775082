// Weapons and suits that videos unlock: the videos still needed, by id, and the price that falls with each of them.
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "data/unlock_item_source.h"
#include "meta/common/id_list.h"

namespace meta {

inline bool takesVideos(UnlockItemSource source) {
    return source == UnlockItemSource::VIDEO || source == UnlockItemSource::GOLDORVIDEO;
}

inline int videosLeft(const std::vector<int>& counts, int id) {
    return id >= 0 && id < std::ssize(counts) ? counts[id] : 0;
}

inline void lowerVideos(std::vector<int>& counts, int id, int times) {
    if (id >= 0 && id < std::ssize(counts)) counts[id] = std::max(counts[id] - times, 0);
}

/// Gives every row without a count its full one, and says whether any was missing. In a new list, what is owned needs
/// no videos.
template <class Row>
bool completeVideoCounts(std::vector<int>& counts, const std::vector<Row>& rows, const Ids& owned) {
    const int known = int(counts.size());
    for (int id = known; id < std::ssize(rows); ++id) {
        const bool needsNone = known == 0 && (id == 0 || contains(owned, id));
        counts.push_back(needsNone ? 0 : rows[id].vTimes);
    }
    return std::ssize(counts) > known;
}

template <class Row>
int priceNow(const Row& row, int videosLeft) {
    if (row.source != UnlockItemSource::GOLDORVIDEO) return row.gold;
    if (row.vTimes <= 0) return 0;
    return int(std::int64_t{row.gold} * std::clamp(videosLeft, 0, row.vTimes) / row.vTimes);
}

}  // namespace meta
