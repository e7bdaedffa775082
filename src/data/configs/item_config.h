// The item table: 1 gold, 2 silver card, 3 trophy.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

#include "data/item_data.h"

struct ItemConfig {
    std::vector<Item::ItemData> itemList;
};
BOOST_DESCRIBE_STRUCT(ItemConfig, (), (itemList))
