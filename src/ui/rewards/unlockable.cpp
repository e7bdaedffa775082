/*
 * Answers what the dialogs ask about a weapon or a suit. `isWeapon` picks the manager and `id` the
 * entry in it, so callers need not tell the two kinds apart. No answer is cached: `IsOwned` or
 * `VideosWatched` called again after an unlock or a video reflects what the managers then hold.
 */
#include "ui/rewards/unlockable.h"

#include "data/configs/chapter_config.h"
#include "data/configs/configs_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"

namespace ui {
namespace {

const Weapon::WeaponManager& Weapons() { return Weapon::WeaponManager::weaponMgr(); }
const Skin::SkinManager& Skins() { return Skin::SkinManager::getInstance(); }

}  // namespace

RewardLook Unlockable::Look() const { return lookOf(isWeapon ? RewardItemType::Weapon : RewardItemType::Skin, id); }

std::string Unlockable::Description() const { return isWeapon ? Weapons().getWeaponDesc(id) : Skins().getSkinDesc(id); }

// Suits carry no credit, and the empty text makes the unlock dialog hide its place.
std::string Unlockable::Credit() const { return isWeapon ? Weapon::rowOf(id).discordName : ""; }

UnlockItemSource Unlockable::Source() const {
    return isWeapon ? Weapons().getWeaponSource(id) : Skins().getSkinSource(id);
}

bool Unlockable::IsInPass() const {
    return Source() == UnlockItemSource::LEVEL_PASS || Source() == UnlockItemSource::ADVANCED_LEVEL_PASS;
}

// Id 0 counts as owned for both kinds, without asking a manager.
bool Unlockable::IsOwned() const {
    return id == 0 || (isWeapon ? Weapons().IsUnlock(id) : Skins().checkSkinIsUnlock(id));
}

int Unlockable::Price() const { return isWeapon ? Weapons().getWeaponCostGold(id) : Skins().getSkinPrice(id); }

int Unlockable::VideosNeeded() const {
    return isWeapon ? Weapons().getWeaponVideoTimesMax(id) : Skins().getskinVideoTimesMax(id);
}

// The managers give the videos still to watch, so the count is turned round: 5 needed and 3 left
// make 2 watched.
int Unlockable::VideosWatched() const {
    return VideosNeeded() - (isWeapon ? Weapons().getWeaponVideoTimes(id) : Skins().getSkinVideoTimes(id));
}

// Chapters give weapons only. The search compares bare ids, so `isWeapon` must be tested too, or a
// suit with the same number as a chapter's weapon would match. If several chapters give the
// weapon, the first in the table is named.
int Unlockable::Chapter() const {
    const auto& chapters = ConfigsManager::getInstance().GetChapterConfig().chapters;
    const auto giver = std::ranges::find(chapters, id, &ChapterConfig::Chapter::rewardWeapon);
    return isWeapon && giver != chapters.end() ? giver->id : 0;
}

}  // namespace ui
