// One card of a weapon or suit panel: chosen by a tap, or locked, with its way into and out of the random pool.
#pragma once

#include "data/random_skin_type.h"
#include "meta/weapons/random_weapon_type.h"
#include "ui/rewards/card.h"
#include "ui/rewards/unlockable.h"

namespace Pack {

enum class PackItemType { Weapon = 0, Skin = 1 };

/// The id; whether it was chosen; whether it is locked and the player asks for it.
using PackItemEvent = engine::Event<int, bool, bool>;

class PackItem : public engine::Behaviour {
public:
    engine::Ref<ui::Card> card;
    engine::Ref<engine::Image> lockIMG;
    std::vector<std::string> locks;  // the badges' pictures, by number
    engine::Ref<engine::Object> selected, _objChosenMark, goldRoot, video, _objDiscord;
    engine::Ref<engine::Label> txtCost, txtVideoTimes;
    engine::Ref<engine::Object> _objRandom, _objBanRandom;  // the pool's button, and its mark for "left out"

    PackItemEvent myEvent;
    PackItemType packItemType = PackItemType::Weapon;
    int index = 0;  // the weapon or suit

    /// Fills the card anew, without a pool.
    void refresh(PackItemType type, int id);
    void SetRandomState(Weapon::RandomWeaponType pool);
    void SetRandomState(Skin::RandomSkinType pool);
    /// Only shows it.
    void SetSelected(bool isOn);

    void OnClick();
    /// As if an owned card had been tapped.
    void btnSelected();
    void OnRandomButtonClick();

private:
    bool IsWeapon() const { return packItemType == PackItemType::Weapon; }
    ui::Unlockable Item() const { return {IsWeapon(), index}; }
    void ShowLock();
    void ShowPool(bool inPool);
    void btnUnlock();
    void SendClickEvent() const;

    bool _canRamdom = false;
    Weapon::RandomWeaponType _randomWeaponType{};
    Skin::RandomSkinType _randomSkinType{};
};
BOOST_DESCRIBE_STRUCT(PackItem, (),
                      (card, lockIMG, locks, selected, _objChosenMark, goldRoot, video, _objDiscord, txtCost,
                       txtVideoTimes, _objRandom, _objBanRandom, OnClick, OnRandomButtonClick))

}  // namespace Pack
