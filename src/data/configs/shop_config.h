// The rows of the shop page.
#pragma once

#include <boost/describe/class.hpp>
#include <vector>

enum class ShopItemType { Gold = 1 };

struct ShopConfig {
    struct ShopItem {
        ShopItemType itemType = ShopItemType::Gold;
        std::vector<int> rewardItemIDList;  // empty for the free gold
    };

    std::vector<ShopItem> shopItems;
};
BOOST_DESCRIBE_STRUCT(ShopConfig::ShopItem, (), (itemType, rewardItemIDList))
BOOST_DESCRIBE_STRUCT(ShopConfig, (), (shopItems))
