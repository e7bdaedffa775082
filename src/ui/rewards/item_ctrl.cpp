/*
 * Both entry points turn their input into a look for `Show`, which decides where name and count
 * go.
 */
#include "ui/rewards/item_ctrl.h"

#include "engine/core.h"

static const engine::Registered<VyrItemCtrl> registered;

void VyrItemCtrl::OnInit(const std::shared_ptr<Item::ItemData>& data, int count, bool displayItemName) {
    Show({data->icon, data->name, data->quality}, count, displayItemName);
    // Released last, since a pooled record may be handed out again once it is back.
    ItemDataPool::Release(data);
}

void VyrItemCtrl::OnInitByWeapon(int rewardWeapon, int count, bool displayItemName) {
    Show(ui::lookOf(RewardItemType::Weapon, rewardWeapon), count, displayItemName);
}

void VyrItemCtrl::Show(ui::RewardLook look, int count, bool displayItemName) {
    const std::string amount = count == 0 ? "" : std::to_string(count);
    // With a name and a count of 5, the caption is the name and the plate shows 5; without a name,
    // the caption itself becomes "5" and the plate is hidden.
    const bool isNamed = displayItemName && !look.caption.empty();
    if (!isNamed) look.caption = amount;
    card->Show(look);
    countText->setText(amount);
    imgBoard->setActive(isNamed && count != 0);
}
