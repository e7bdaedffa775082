// How rows of the tables are looked up.
#pragma once

#include <algorithm>
#include <vector>

namespace rows {

/// None outside the list.
template <class Row>
const Row* at(const std::vector<Row>& list, long long position) {
    return position >= 0 && position < std::ssize(list) ? &list[position] : nullptr;
}

/// The row at `fallback` outside the list; a blank row if a broken table lacks that one too.
template <class Row>
const Row& atOr(const std::vector<Row>& list, int position, int fallback) {
    static const Row blank;
    const Row* row = at(list, position);
    if (!row) row = at(list, fallback);
    return row ? *row : blank;
}

/// The first row whose field holds the value, or none.
template <class Row, class Field, class Value>
const Row* with(const std::vector<Row>& list, Field Row::*field, const Value& value) {
    const auto found = std::ranges::find(list, value, field);
    return found == list.end() ? nullptr : &*found;
}

/// Of all that is in the game.
template <class Table, class Row>
std::vector<int> enabledIds(const Table& table, const std::vector<Row>& list) {
    std::vector<int> ids;
    for (const Row& row : list)
        if (table.isEnabled(row.id)) ids.push_back(row.id);
    return ids;
}

}  // namespace rows
