// The board before a duel: four pickers open the weapons or the suits of the left and the right side.
// The host sets `duelType`, calls `init`, and writes the picks into its record itself.
#pragma once

#include <array>

#include "engine/interface/toggle.h"
#include "ui/packs/side_board.h"
#include "ui/packs/skin_pack_view.h"
#include "ui/packs/weapon_pack_view.h"

namespace Pack {

class WeaponAndSkinPack : public engine::Behaviour {
public:
    enum class PickerShowType { None = 0, Weapon = 1, Skin = 2 };

    Duel::DuelType duelType = Duel::DuelType::One;
    PackChooseEvent onWeaponChosen, onSkinChosen;  // of both sides

    // Left, then right; of a side's two pickers the weapons come first.
    std::vector<engine::Ref<engine::Toggle>> pickers;
    std::vector<engine::Ref<SideBoard>> boards;
    std::vector<engine::Ref<WeaponPackView>> weaponPacks;
    std::vector<engine::Ref<SkinPackView>> skinPacks;
    engine::Ref<engine::Object> _imgNewWeapon, _imgNewSkin;

    // The host's own things. Each may be missing.
    engine::Ref<engine::Object> _objLeftPlayer, _objRightPlayer;  // hidden while that side's board is open
    engine::Ref<engine::Object> _objMatch, _objMap, objContinue;  // hidden while any board is open

    /// Also for a record that has changed under an open board.
    void init(Duel::IDuelData* duelData);

    bool IsAnyOpen() const { return IsOpen(left) || IsOpen(right); }

    void OnLeftWeaponClick() { OnPicker(left, PickerShowType::Weapon); }
    void OnLeftSkinClick() { OnPicker(left, PickerShowType::Skin); }
    void OnRightWeaponClick() { OnPicker(right, PickerShowType::Weapon); }
    void OnRightSkinClick() { OnPicker(right, PickerShowType::Skin); }
    void OnLeftCloseButtonClick() { Close(left); }
    void OnRightCloseButtonClick() { Close(right); }

    void enabled() override;
    void disabled() override;

private:
    enum Side { left, right };

    engine::Toggle& Picker(Side side, PickerShowType type) const;
    PackView& Panel(Side side, PickerShowType type) const;
    bool IsOpen(Side side) const { return _shown[side] != PickerShowType::None; }

    void OnPicker(Side side, PickerShowType type);
    void Open(Side side, PickerShowType type);
    void Close(Side side);
    void Leave(Side side);
    void OnWeaponOpen(const std::string& key) const;
    void ShowWeaponsOnce(Side side);
    void UpdateRedDots();
    void CheckHideUI();

    std::array<PickerShowType, 2> _shown{};
};
BOOST_DESCRIBE_STRUCT(WeaponAndSkinPack, (),
                      (onWeaponChosen, onSkinChosen, pickers, boards, weaponPacks, skinPacks, _imgNewWeapon,
                       _imgNewSkin, _objLeftPlayer, _objRightPlayer, _objMatch, _objMap, objContinue, OnLeftWeaponClick,
                       OnLeftSkinClick, OnRightWeaponClick, OnRightSkinClick, OnLeftCloseButtonClick,
                       OnRightCloseButtonClick))

}  // namespace Pack
