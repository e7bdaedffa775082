/*
 * Turns a reward's type and value into the picture, caption and quality that a card shows.
 * `lookOf` is the central switch: counted rewards go through `lookOfAmount`, maps through
 * `lookOfMap`, and the rest are read from the skin and weapon managers and the config tables.
 * Nothing is stored here, so each call reads the current names and pictures.
 */
#include "ui/rewards/reward_look.h"

#include <algorithm>

#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "engine/core/device.h"
#include "engine/services/format.h"
#include "engine/services/language.h"
#include "meta/maps/map_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace ui {
namespace {

// Maps have no quality looked up for them, so they all share this one.
constexpr int mapQuality = 3;

std::string localized(const std::string& key) { return engine::the<engine::Language>().text(key); }

// Frames and pendants have one of three claim colours in place of a quality.
int qualityOfClaimColour(int colour) { return std::clamp(colour, 1, 3) + 1; }

RewardLook lookOfMap(int map) {
    RewardLook look{.caption = localized("MAP/Map" + std::to_string(map)), .quality = mapQuality};
    // The result is ignored on purpose of the flow: caption and quality are already set, so a map
    // without a sprite still gets a usable look.
    Map::MapManager::GetInstance().TryGetSprite(map, look.picture);
    return look;
}

}  // namespace

// An amount of 50 becomes " 50", with a space in front. Quality keeps its default of 0.
RewardLook lookOfAmount(std::string picture, int amount) {
    return {.picture = std::move(picture), .caption = engine::format(" {0}", amount)};
}

RewardLook lookOf(RewardItemType type, int value) {
    const Weapon::WeaponManager& weapons = Weapon::WeaponManager::weaponMgr();
    const Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    ConfigsManager& tables = ConfigsManager::getInstance();
    switch (type) {
        case RewardItemType::Gold: return lookOfAmount("LevelPass/shop_gold_2", value);
        case RewardItemType::Ticket: return lookOfAmount("Item/ticket", value);
        case RewardItemType::EachHelpScore: return lookOfAmount("EachHelp/each_tubiao", value);
        case RewardItemType::Exp: return lookOfAmount("icons/c_experience", value);
        case RewardItemType::Map: return lookOfMap(value);
        case RewardItemType::Weapon:
            return {weapons.getWeaponSprite(value), weapons.getWeaponName(value), weapons.getWeaponQuality(value)};
        case RewardItemType::Skin:
            return {skins.getSkinIconSprite(value), skins.getSkinName(value), skins.getSkinQuality(value)};
        // Claim colours 1, 2 and 3 become qualities 2, 3 and 4. Values outside that range are
        // clamped first, so 0 gives 2 and 7 gives 4.
        case RewardItemType::Frame:
            return {skins.getSkinFrameSprite(value), skins.GetFrameName(value),
                    qualityOfClaimColour(tables.GetFrameConfig().Getclcaimcolor(value))};
        case RewardItemType::Pendant:
            return {skins.getSkinPendantSprite(value), skins.GetPendaneName(value),
                    qualityOfClaimColour(tables.GetPendantConfig().Getclcaimcolor(value))};
        case RewardItemType::NoAds:
        case RewardItemType::AllUnlocked: break;
    }
    // Reached by the two types that break above and by any number that is no enumerator: a gift
    // without caption, at quality 0.
    return {.picture = "icons/c_gift"};
}

}  // namespace ui
