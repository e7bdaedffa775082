/*
 * Builds display records for items, weapons, skins and cups, and forwards the requests to show
 * them to Screens. A caller can fetch one record with GetItemData, or collect several with
 * GetItemDatas and hand the resulting list to OnShowGetItemDialog, which empties the collection.
 * Records are shared pointers, so a dialog keeps them alive after that.
 */
#include "meta/rewards/item_manager.h"

#include "data/configs/item_config.h"
#include "meta/common/shorthands.h"
#include "meta/screens.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"

using namespace meta;

namespace Item {
namespace {

std::string itemPicture(int id) { return "Item/item_" + std::to_string(id); }

// Overwrites the whole record, so fields the caller did not name take their defaults and nothing
// of the pooled record's earlier content remains.
ItemManager::Record pooled(ItemData content) {
    ItemManager::Record record = ItemDataPool::Get();
    *record = std::move(content);
    return record;
}

}  // namespace

ItemManager& ItemManager::instance() { return engine::the<ItemManager>(); }

ItemManager::Record ItemManager::GetItemData(Type type, int id, int count) const {
    switch (type) {
        case Type::Item: return GetItemDataByItemConfig(id, count);
        case Type::Weapon: return GetItemDataByWeapon(id, count);
        case Type::Skin: return GetItemDataBySkin(id, count);
        case Type::Cup: return GetItemDataByCup(id, count);
    }
    // Reached only by a value cast from outside the enumeration. GetItemDatas leaves such a null
    // out of its list.
    return nullptr;
}

ItemManager::Record ItemManager::GetItemDataByItemConfig(int id, int count) const {
    const std::vector<ItemData>& rows = tables().GetItemConfig().itemList;
    const auto row = std::ranges::find(rows, id, &ItemData::id);
    // A blank record instead of null, so callers can read its fields without a check.
    if (row == rows.end()) return ItemDataPool::Get();
    return pooled({.id = id,
                   .icon = itemPicture(id),
                   .name = localized(row->name),
                   .quality = row->quality,
                   .saleGold = count == 0 ? row->saleGold : count,
                   .desc = localized(row->desc)});
}

// saleGold carries the count as given. Unlike in GetItemDataByItemConfig, 0 stays 0 here, and the
// record's id keeps its default.
ItemManager::Record ItemManager::GetItemDataByWeapon(int id, int count) const {
    const Weapon::WeaponManager& weapons = Weapon::WeaponManager::weaponMgr();
    return pooled({.icon = weapons.getWeaponSprite(id),
                   .name = weapons.getWeaponName(id),
                   .quality = weapons.getWeaponQuality(id),
                   .saleGold = count,
                   .desc = weapons.getWeaponDesc(id)});
}

ItemManager::Record ItemManager::GetItemDataBySkin(int id, int count) const {
    const Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    return pooled({.icon = skins.getSkinIconSprite(id),
                   .name = skins.getSkinName(id),
                   .quality = skins.getSkinQuality(id),
                   .saleGold = count,
                   .desc = skins.getSkinDesc(id)});
}

// Sets only the picture and the count, and does not look in the item table, so name and
// description are left as the pool gave them.
ItemManager::Record ItemManager::GetItemDataByCup(int id, int count) const {
    Record record = ItemDataPool::Get();
    record->icon = itemPicture(id);
    record->saleGold = count;
    return record;
}

// The result refers to the live collection: it grows with later calls and is emptied by the next
// OnShowGetItemDialog. Copy it to keep it longer.
const std::vector<ItemManager::Record>& ItemManager::GetItemDatas(Type type, int id, int count) {
    if (const Record record = GetItemData(type, id, count)) _cacheList.push_back(record);
    return _cacheList;
}

void ItemManager::OnCreateItem(engine::Object* parent, const Record& data, bool displayItemName) const {
    OnCreateItem(parent, "Prefabs/UI/Item", data, displayItemName);
}

void ItemManager::OnCreateItem(engine::Object* parent, const std::string& templateName, const Record& data,
                               bool displayItemName) const {
    Screens::Instance().CreateItemCell(parent, templateName, data, displayItemName);
}

void ItemManager::OnShowWithFreeGold() const { Screens::Instance().ShowFreeGold(); }

void ItemManager::OnShowWithGold(int gold, const Callback& onClosed, const std::string& title) const {
    Screens::Instance().ShowGoldPopup(gold, onClosed, title);
}

void ItemManager::OnShowGetItemDialog(engine::Object* parent, const std::vector<Record>& dataList, bool showItemName,
                                      const std::string& acceptButtonName, const Callback& onAccepted,
                                      const Callback& onClose) {
    // Copied first: the list is usually the collected one, and a callback may begin to collect anew.
    const Screens::ItemDialog dialog{dataList, showItemName, acceptButtonName, onAccepted, onClose};
    // Must come before the dialog opens. Screens may run onAccepted within the call, and clearing
    // afterwards would drop what that callback had collected. From here on dataList may be empty,
    // so only the copy is used.
    _cacheList.clear();
    Screens::Instance().ShowGetItemDialog(parent, dialog);
}

}  // namespace Item
