#include "ui/gold/gold_cells.h"

#include "engine/core.h"
#include "meta/gold/gold_manager.h"

namespace {

const engine::Registered<VyrGoldVideoButtonItem> buttonItem;
const engine::Registered<VyrGoldVideoGetCtrl> getCtrl;

// The manager has room for one callback. It is a named type, so that a cell can tell whether the room is still its own.
struct RefreshCell {
    VyrGoldVideoButtonItem* cell;

    void operator()() const { cell->Refresh(); }
};

std::function<void()>& countChanged() { return Gold::GoldManager::getInstance().buyGoldCountChangeEvent; }

}  // namespace

void VyrGoldVideoButtonItem::created() {
    countChanged() = RefreshCell{this};
    Refresh();
}

void VyrGoldVideoButtonItem::destroyed() {
    const auto* const listener = countChanged().target<RefreshCell>();
    if (listener && listener->cell == this) countChanged() = nullptr;
}

void VyrGoldVideoButtonItem::Refresh() {
    const bool isLeft = ShowGift();
    goldNum->setText("+" + goldNum->text);
    object->setActive(isLeft);
}

void VyrGoldVideoGetCtrl::refresh() {
    const bool isLeft = ShowGift();
    btnEnable->setActive(isLeft);
    btnDisable->setActive(!isLeft);
}
