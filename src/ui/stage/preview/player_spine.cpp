/*
 * Dresses and colours the preview figure and plays its movements. The three Set...SkinData methods
 * merely note skin names and flags; nothing is seen of them until UpdatePlayerSkin puts the list
 * together and hands it to the skeleton. Colour takes a separate path: TakeColor claims an index
 * with the SkinManager, and UpdateDefaultColor paints. The head has to be set before the clothes,
 * because a full costume may remove it.
 */
#include "ui/stage/preview/player_spine.h"

#include <numbers>

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "data/duel/game_manager.h"
#include "engine/visual/clips.h"
#include "engine/visual/figure.h"
#include "framework/audio/audio_manager.h"
#include "framework/global.h"
#include "meta/skins/skin_manager.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/common/networks/online_hooks.h"
#include "ui/packs/suit_parts.h"

namespace {

const engine::Registered<PlayerSpine> registered;

constexpr int randomSuit = 0;
constexpr int fullCostume = 3;
constexpr const char* bodySlots = "man-";

const AvatarConfig::Avatar& avatar(int id) { return ConfigsManager::getInstance().GetAvatarConfig().getAvatar(id); }

bool isOnline() { return GameManager::Instance().duelType == Duel::DuelType::Fusion; }

bool isReadyInRoom() {
    return engine::the<ui::LanHooks>().NetworkPlayerIsReady(true) ||
           (isOnline() && engine::the<ui::OnlineHooks>().IsLocalPlayerReady());
}

}  // namespace

// Unlike Wear, this also claims the suit's colour with the SkinManager.
void PlayerSpine::Dress(const Suit& suit, int weaponID) {
    Wear(suit, weaponID);
    TakeColor(suit._skinIndex);
}

void PlayerSpine::Wear(const Suit& suit, int weaponID) {
    SetWeaponSkinData(weaponID);
    SetHeadSkinData(suit._avatarIndex);
    SetClothSkinData(suit._dressIndex);
    UpdatePlayerSkin();
}

void PlayerSpine::TakeWeapon(int weaponID) {
    SetWeaponSkinData(weaponID);
    UpdatePlayerSkin();
    Hop();
}

void PlayerSpine::TakeSuit(int avatarID) {
    SetHeadSkinData(avatarID);
    SetClothSkinData(avatarID);
    UpdatePlayerSkin();
    Hop();
}

void PlayerSpine::ChooseSuit(Suit& suit, int avatarID) {
    // Worked out before the suit is touched, since the next call is given the same fields to write
    // to. The two assignments after it have the last word on what the suit holds. The suit belongs
    // to the caller, who has to save it.
    const auto [head, body] = ui::partsAfterPicking(suit, avatarID);
    Suit::SetAvatarAndDressIndex(avatarID, suit._avatarIndex, suit._dressIndex, suit._avatarIndex, suit._dressIndex);
    suit._avatarIndex = head;
    suit._dressIndex = body;
    SetHeadSkinData(head);
    SetClothSkinData(body);
    UpdatePlayerSkin();
    Hop();
}

void PlayerSpine::SetHeadSkinData(int headID) {
    _headName.clear();
    // A negative id means no head of its own. The old _needDefaultHead may stay, as an empty name
    // brings in the default head anyway.
    if (headID < 0) return;
    _needDefaultHead = avatar(headID).needDefaultHead;
    _headName = avatar(headID).skinName;
}

void PlayerSpine::SetClothSkinData(int clothID) {
    _clothName.clear();
    // Stands before the early return, so that a negative id takes the mark away too.
    if (randomMark) randomMark->setActive(clothID == randomSuit);
    if (clothID < 0) return;
    const AvatarConfig::Avatar& cloth = avatar(clothID);
    const bool isFull = cloth.pos == fullCostume;
    // A full costume put on over ordinary clothes drops the head noted just before. If a full
    // costume was already worn, the head is kept.
    if (isFull && _isDefaultSkin) _headName.clear();
    _isDefaultSkin = !isFull;
    _isUseBasics = isFull && cloth.useBasics;
    _clothName = cloth.skinName;
}

void PlayerSpine::SetWeaponSkinData(int weaponID) {
    _weaponName.clear();
    // Without a weapon the last pose and its cheer remain.
    if (weaponID < 0) return;
    const std::string& pose = ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weaponID).SpineAnimation;
    // What is held with both hands is held out: raised, a bow or a gun would lie across the face.
    const bool inOneHand = pose.empty() || pose == defaultAnimationName || pose == "hold_pair";
    // The cheer has to fit the grip and is remembered for ShowOutcome. A weapon with the pose
    // "hold_out" gets "cheer_out", one with no pose gets "cheer".
    _cheer = inOneHand ? "cheer" : pose == "hold_out" ? "cheer_out" : "cheer_two";
    PlayAnimation(pose.empty() ? defaultAnimationName : pose, true);
    _weaponName = engine::format("weapon/weapon{0}", weaponID);
}

// Fills gaps with default parts, which come first in the list. With clothes and weapon but no
// head, the list is default head, clothes, weapon. A costume that uses the basics gets both
// default parts besides its own skin.
void PlayerSpine::UpdatePlayerSkin() {
    std::vector<std::string> skins;
    if (ShowsBody()) {
        if (_clothName.empty() || _isUseBasics) skins.emplace_back(defalutClothName);
        if (_headName.empty() || _needDefaultHead || _isUseBasics) skins.emplace_back(defalutHeadName);
    }
    skins.insert(skins.end(), {_headName, _clothName, _weaponName});
    // Parts that are not worn have left empty names behind.
    std::erase(skins, "");
    _skeletonGraphic->wear(std::move(skins));
}

void PlayerSpine::SetSkinData(int clothID, int weaponID, int colorID) {
    SetClothSkinData(clothID);
    SetWeaponSkinData(weaponID);
    UpdatePlayerSkin();
    SetColor(colorID);
}

void PlayerSpine::SetColor(int colorID) {
    // With colour 3 worn, 5 is claimed and painted, while 3 or 0 merely repaints the present
    // colour, and that only if the body is shown.
    if (colorID >= 1 && colorID != colorIndex) TakeColor(colorID);
    else if (ShowsBody()) UpdateDefaultColor(_defaultColor);
}

void PlayerSpine::TakeColor(int colorID) {
    colorIndex = colorID;
    Skin::SkinManager::getInstance().useSkinColor(colorIndex, *this);
    UpdateDefaultColor(Suit::GetSkinColor(colorIndex));
}

// Paints either the whole figure or just the body slots and sets the other one to white, so no old
// colour is left when isAllSpineColor has changed. That flag must therefore be set before the
// call.
void PlayerSpine::UpdateDefaultColor(engine::Colour color) {
    const engine::Colour white;
    _skeletonGraphic->tint = isAllSpineColor ? color : white;
    _skeletonGraphic->colourSlots(bodySlots, isAllSpineColor ? white : color);
    _defaultColor = color;
    // Paler than the figure, so that its icon is seen on the darkest colours too.
    if (colourHint) colourHint->colour = mix(color, white, 0.45f);
}

// Moves on to the next colour that nobody uses. A player who has reported ready in a room can no
// longer change.
void PlayerSpine::changeColor() {
    if (!ShowsBody() || isReadyInRoom()) return;
    const int count = int(Global::ColorConfig::skinColors.size());
    // Starts one after the present colour and wraps round without reaching it again: with 6
    // colours and 4 worn, it tries 5, 0, 1, 2, 3. If all are taken, nothing happens and no sound
    // is played.
    for (int step = 1; step < count; ++step) {
        const int next = (colorIndex + step) % count;
        if (Skin::SkinManager::getInstance().isSkinColorUsed(next)) continue;
        TakeColor(next);
        Audio::AudioManager::Instance().PlayAudioEffect("click");
        Hop();
        ui::run(onColorChanged, colorIndex);
        if (isOnline()) engine::the<ui::OnlineHooks>().OnColorChosen(colorIndex);
        return;
    }
}

void PlayerSpine::PlayAnimation(const std::string& animationName, bool isLoop) {
    _skeletonGraphic->object->need<engine::Clips>().playLooping(animationName, isLoop);
}

void PlayerSpine::ShowOutcome(bool won) { PlayAnimation(won ? _cheer : "droop", true); }

void PlayerSpine::Hop() {
    constexpr float seconds = 0.26f, metres = 0.3f;
    const auto show = [this](float share) {
        // Half a sine wave: height 0 at the start, 0.3 in the middle and 0 at the end. The
        // position is set outright, not added to, so a hop that interrupts another still lands on
        // the ground.
        _skeletonGraphic->object->setLocalPosition({0, metres * std::sin(share * std::numbers::pi_v<float>)});
    };
    cancelTweens();
    play({.seconds = seconds, .show = show, .ease = engine::Ease::linear, .clock = engine::Clock::real});
}

// The hint goes together with the touch, so that a figure that cannot be tapped does not invite a
// tap.
void PlayerSpine::SetSpineRaycast(bool raycast) {
    tapTarget->touch = raycast;
    if (colourHint) colourHint->object->setActive(raycast);
}
