// Turns rewards into the records that cells show, and opens the dialogs that present them. It pays nothing itself.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "data/item_data.h"

namespace engine {
class Object;
}

namespace Item {

class ItemManager {
public:
    enum class Type { Item, Weapon, Skin, Cup };
    /// The rows of the item table.
    enum Id { goldItem = 1, silverCardItem = 2, cupItem = 3 };
    using Record = std::shared_ptr<ItemData>;
    using Callback = std::function<void()>;

    static ItemManager& instance();

    /// None for a value outside the four types.
    Record GetItemData(Type type, int id, int count) const;
    /// A count of 0 means the row's own. An id without a row gives a blank record.
    Record GetItemDataByItemConfig(int id, int count) const;
    Record GetItemDataByWeapon(int id, int count) const;
    Record GetItemDataBySkin(int id, int count) const;
    Record GetItemDataByCup(int id, int count) const;
    /// Adds a record to those collected for the next OnShowGetItemDialog, and gives them all.
    const std::vector<Record>& GetItemDatas(Type type, int id, int count);

    void OnCreateItem(engine::Object* parent, const Record& data, bool displayItemName) const;
    void OnCreateItem(engine::Object* parent, const std::string& templateName, const Record& data,
                      bool displayItemName) const;
    void OnShowWithFreeGold() const;
    void OnShowWithGold(int gold, const Callback& onClosed = {}, const std::string& title = "") const;
    void OnShowGetItemDialog(engine::Object* parent, const std::vector<Record>& dataList, bool showItemName,
                             const std::string& acceptButtonName = "", const Callback& onAccepted = {},
                             const Callback& onClose = {});

private:
    std::vector<Record> _cacheList;
};

}  // namespace Item
