/*
 * Shows the offered weapons in the slots and hands the tapped one to the callback. `Open` stores
 * the offer and the callback before `ShowOffer` fills the slots, and `Pick` closes the dialog
 * before it answers.
 */
#include "ui/chapters/weapon_picker.h"

#include "ui/chapters/chapter_run.h"
#include "ui/chapters/level_progress.h"
#include "ui/common.h"
#include "ui/rewards/card.h"

static const engine::Registered<SlotWeaponPicker> registered;

void SlotWeaponPicker::Open(const std::vector<int>& offered, std::function<void(int)> picked) {
    const auto picker = ui::openDialog<SlotWeaponPicker>("UI/SlotWeaponPicker");
    picker->_offered = offered;
    picker->_picked = std::move(picked);
    picker->ShowOffer();
}

void SlotWeaponPicker::ShowOffer() {
    progress->SetData(chapter_run::chosenChapter(), LevelProgressType::Deul);
    for (std::size_t slot = 0; slot < slots.size(); ++slot) {
        // Two offers in three slots hide the third. Offers beyond the last slot are not shown.
        slots[slot]->object->setActive(slot < _offered.size());
        if (slot >= _offered.size()) continue;
        slots[slot]->Show(ui::lookOf(RewardItemType::Weapon, _offered[slot]));
        descriptions[slot]->setKey(engine::format("WEAPON/Desc/Weapon{0}", _offered[slot]));
    }
}

void SlotWeaponPicker::Pick(int slot) {
    object->destroy();
    // The slot is an index into the offer, and `at` throws if it lies outside.
    ui::run(_picked, _offered.at(std::size_t(slot)));
}
