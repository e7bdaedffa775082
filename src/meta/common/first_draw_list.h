// What a new player's first random fights show: each entry once, so that nothing repeats before all were seen.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>

#include "meta/common/id_list.h"

namespace meta {

class FirstDrawList {
public:
    FirstDrawList(std::string listKey, std::string usedUpKey)
        : listKey_(std::move(listKey)), usedUpKey_(std::move(usedUpKey)) {}

    /// Reads what is left of the list, or starts it with `initial`. Once used up it never comes back.
    void Load(const Ids& initial, const std::function<bool(int id)>& playable);
    /// Draws one entry and uses it up. None when the list is empty, or the player took that entry out of `pool`.
    std::optional<int> Draw(const Ids& pool);

private:
    void Store() const;

    std::string listKey_;
    std::string usedUpKey_;
    Ids left_;
};

}  // namespace meta
