// Lists of ids, as the managers search, sift and draw from them.
#pragma once

#include <algorithm>
#include <vector>

namespace meta {

using Ids = std::vector<int>;

bool contains(const Ids& ids, int id);
/// Both say whether the list has changed.
bool addOnce(Ids& ids, int id);
bool remove(Ids& ids, int id);

/// A uniformly drawn entry; 0 for an empty list.
int drawFrom(const Ids& ids);

template <class Test>
Ids filtered(Ids ids, Test keep) {
    std::erase_if(ids, [&](int id) { return !keep(id); });
    return ids;
}

/// The ids of a table's rows that pass a test, in table order.
template <class Row, class Test>
Ids idsWhere(const std::vector<Row>& rows, Test passes) {
    Ids ids;
    for (const Row& row : rows)
        if (passes(row)) ids.push_back(row.id);
    return ids;
}

/// In the order in which screens show them. `row` gives an id's row of the table.
template <class Lookup>
Ids inDisplayOrder(Ids ids, Lookup row) {
    std::ranges::stable_sort(ids, {}, [&](int id) { return row(id).index; });
    return ids;
}

}  // namespace meta
