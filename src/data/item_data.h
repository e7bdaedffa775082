// What a reward cell shows, and the pool that lends such records.
#pragma once

#include <boost/describe/class.hpp>
#include <memory>
#include <string>
#include <vector>

namespace Item {

/// In the item table `name` and `desc` are text keys and `saleGold` is the default count.
struct ItemData {
    int id = 0;
    std::string icon;  // the picture's path; empty for none
    std::string name;
    int quality = 0;
    int saleGold = 0;  // the count on the cell; 0 hides it
    std::string desc;

    bool operator==(const ItemData&) const = default;
};
BOOST_DESCRIBE_STRUCT(ItemData, (), (id, name, quality, saleGold, desc))

}  // namespace Item

class ItemDataPool {
public:
    /// Always a blank record.
    static std::shared_ptr<Item::ItemData> Get();
    static void Release(const std::shared_ptr<Item::ItemData>& data);

private:
    std::vector<std::shared_ptr<Item::ItemData>> free_;
};
