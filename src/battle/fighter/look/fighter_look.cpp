/*
 * Dresses a figure by writing pictures and colours to its sprites and hanging the suit's effects
 * on its parts. Lasting changes are written directly, while the flash, invisibility and a lent
 * head go through loans and leave the stored values to return to. Each frame counts down the flash
 * and swings the cloak against the sideways movement.
 */
#include "battle/fighter/look/fighter_look.h"

#include "data/configs/configs_manager.h"
#include "data/configs/suit_effect_config.h"
#include "data/duel/suit.h"
#include "engine/core.h"
#include "engine/services/format.h"
#include "engine/visual/pictures.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<FighterLook> registered;

constexpr int headSlot = 10;
constexpr int cloakSlot = 11;
// Slots 0 and 1 are missing, so a suit leaves the feet as they are; the head follows the avatar
// instead.
constexpr std::pair<int, PartType> dressSlots[] = {
    {2, PartType::Leg},           {3, PartType::Leg},   {4, PartType::Thigh}, {5, PartType::Thigh},
    {6, PartType::Belly},         {7, PartType::Body},  {8, PartType::Arm},   {9, PartType::Arm},
    {cloakSlot, PartType::Cloak}, {12, PartType::Hand}, {13, PartType::Hand}};

constexpr float flashSeconds = 0.08f;
constexpr float suitFlash = 0.35f;
constexpr float widestCloakSwing = 40;
constexpr float cloakSwingPerSpeed = 5;
constexpr float cloakFollowRate = 9;

std::string ifDrawn(std::string picture) { return the<Pictures>().exists(picture) ? picture : ""; }

}  // namespace

// Dress 3 with `Thigh` asks for "Suit/hero3/Suit_3_6", so the order of `PartType` must match the
// picture names.
std::string FighterLook::getPartSprite(int dressIndex, PartType type) {
    return ifDrawn(engine::format("Suit/hero{0}/Suit_{0}_{1}", dressIndex, int(type)));
}

std::string FighterLook::getAvatarSprite(int avatarIndex) {
    const std::string head = ifDrawn(engine::format("Suit/hero{0}/head_{0}", avatarIndex));
    return head.empty() ? "Suit/hero0/head_0" : head;
}

void FighterLook::SetSuit(int dressIndex, int avatarIndex, int skinIndex) {
    RefreshSuit(dressIndex, avatarIndex);
    setColour(Suit::GetSkinColor(skinIndex));
}

void FighterLook::SetSuit(const Suit& suit) { SetSuit(suit._dressIndex, suit._avatarIndex, suit._skinIndex); }

void FighterLook::RefreshSuit(int dressIndex, int avatarIndex) {
    // Must come before the head is set, which reads it. The head is renewed even if the dress is
    // unchanged, which also ends a temporary one.
    _avatarIndex = avatarIndex;
    SetTempHeadSprite({});
    // The index starts at -1, so the first call dresses the figure even with dress 0.
    if (std::exchange(_dressIndex, dressIndex) == dressIndex) return;
    for (const auto& [slot, type] : dressSlots) parts.at(slot)->picture = getPartSprite(dressIndex, type);
    ShowSuitEffect(dressIndex);
}

void FighterLook::ShowSuitEffect(int dressIndex) {
    for (const Ref<Object>& effect : std::exchange(_allSuitEffects, {}))
        if (effect) effect->destroy();
    const auto* const row = ConfigsManager::getInstance().GetSuitEffectConfig().GetSuitEffect(dressIndex);
    if (!row) return;
    // The row's lists run in parallel, one entry for each effect; `bindType` is an index into
    // `parts`, not a `PartType`.
    for (std::size_t i = 0; i < row->effectName.size(); ++i) {
        const auto place = [&](Object& effect) { effect.setLocalPosition(row->bindPos.at(i)); };
        Object* const bearer = parts.at(row->bindType.at(i))->object;
        _allSuitEffects.push_back(device().copy("Prefabs/Effect/" + row->effectName[i], bearer, place));
    }
}

void FighterLook::setColour(Colour colour) {
    colour_ = colour;
    // Comes before the new colour is written: a colour equal to the flash's own would pass for the
    // lent value, and the old one would return afterwards.
    flash_.release();
    for (Sprite* const sprite : changeColorSprite) sprite->colour = colour;
}

void FighterLook::SetTempHeadSprite(const std::string& picture) {
    parts.at(headSlot)->picture = picture.empty() ? getAvatarSprite(_avatarIndex) : picture;
}

// Ends with the caller's loan; a different head written meanwhile is the one that then remains.
void FighterLook::lendHead(Loan& loan, const std::string& picture) const {
    loan.set(*parts.at(headSlot), &Sprite::picture, picture);
}

void FighterLook::SetHeadRotate(bool right) {
    if (std::exchange(_right, right) == right) return;
    for (const int slot : {headSlot, cloakSlot}) parts.at(slot)->object->setTilt({0, right ? 0.0f : 180.0f});
}

void FighterLook::flash() {
    // Set before the check, so a second flash during the first prolongs it without lending again.
    flashLeft_ = flashSeconds;
    if (!flash_.empty()) return;
    // The skin loses its tint and keeps its dark line: all white, the figure would vanish against a pale sky.
    for (Sprite* const sprite : changeColorSprite) flash_.set(*sprite, &Sprite::colour, Colour{});
    for (Sprite* const sprite : parts) flash_.set(*sprite, &Sprite::flash, suitFlash);
}

// Covers the effects that exist at the time of the call.
void FighterLook::lendInvisibility(Loan& loan) const {
    for (const auto* const sprites : {&parts, &changeColorSprite})
        for (Sprite* const sprite : *sprites) loan.on(*sprite, false);
    for (Object* const effect : _allSuitEffects)
        if (effect) loan.shown(*effect, false);
}

void FighterLook::enabled() {
    cloakAngle_ = 0;
    // Starting from the present place keeps a move made while disabled from counting as speed in
    // the first frame.
    lastPlace_ = parts.at(cloakSlot)->object->position();
}

void FighterLook::disabled() { flash_.release(); }

void FighterLook::frame() {
    const float seconds = device().frameSeconds();
    // `swingCloak` divides by this time.
    if (seconds <= 0) return;
    flashLeft_ -= seconds;
    if (flashLeft_ <= 0) flash_.release();
    swingCloak(seconds);
}

void FighterLook::swingCloak(float seconds) {
    Object& cloak = *parts.at(cloakSlot)->object;
    const Vec2 place = cloak.seenPose().position;
    const float speed = (place.x - std::exchange(lastPlace_, place).x) / seconds;
    // The cloak trails behind: moving right at 4 units a second wants -20 degrees, and from 8 on
    // it stays at -40.
    const float wanted = std::clamp(-speed * cloakSwingPerSpeed, -widestCloakSwing, widestCloakSwing);
    // Closes a share of the gap that depends on the time passed, about 14% in a sixtieth of a
    // second, so the swing looks alike at different frame rates.
    cloakAngle_ = mix(cloakAngle_, wanted, 1 - std::exp(-cloakFollowRate * seconds));
    cloak.setLocalAngle(cloakAngle_);
}
