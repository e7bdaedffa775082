// Before each level: a few of the player's weapons, of which one is taken with a tap.
#pragma once

#include "engine/interface/label.h"

class LevelProgress;
namespace ui {
class Card;
}

class SlotWeaponPicker : public engine::Behaviour {
public:
    std::vector<engine::Ref<ui::Card>> slots;
    std::vector<engine::Ref<engine::Label>> descriptions;  // of each slot
    engine::Ref<LevelProgress> progress;

    static void Open(const std::vector<int>& offered, std::function<void(int weapon)> picked);
    void Pick(int slot);

private:
    void ShowOffer();

    std::vector<int> _offered;
    std::function<void(int)> _picked;
};
BOOST_DESCRIBE_STRUCT(SlotWeaponPicker, (), (slots, descriptions, progress, Pick))
