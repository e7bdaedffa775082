#include "data/item_data.h"

#include <algorithm>

#include "engine/core/device.h"

std::shared_ptr<Item::ItemData> ItemDataPool::Get() {
    auto& free = engine::the<ItemDataPool>().free_;
    if (free.empty()) return std::make_shared<Item::ItemData>();

    auto data = std::move(free.back());
    free.pop_back();
    return data;
}

void ItemDataPool::Release(const std::shared_ptr<Item::ItemData>& data) {
    auto& free = engine::the<ItemDataPool>().free_;
    // Given back twice, it would be lent to two rewards at once.
    if (!data || std::ranges::find(free, data) != free.end()) return;

    *data = {};
    free.push_back(data);
}
