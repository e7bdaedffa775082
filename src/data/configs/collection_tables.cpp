// Looking up the things that a player collects: weapons, suits, maps, frames, pendants and emojis.
#include "data/configs/avatar_config.h"
#include "data/configs/emoji_config.h"
#include "data/configs/frame_config.h"
#include "data/configs/map_config.h"
#include "data/configs/pendant_config.h"
#include "data/configs/rows.h"
#include "data/configs/suit_effect_config.h"
#include "data/configs/weapon_config.h"

namespace {

// Both the place of the row for a random choice and the id by which isEnabled knows it. getWeapon
// and getAvatar also fall back on this row for an index outside the table.
constexpr int randomRow = 0;

// Returns a copy, because for an unknown id there is no row to refer to. The getters below then
// read the defaults of a blank OrnamentInfo and need no test for null.
OrnamentInfo ornamentOrBlank(const std::vector<OrnamentInfo>& list, int id) {
    const OrnamentInfo* row = rows::with(list, &OrnamentInfo::id, id);
    return row ? *row : OrnamentInfo();
}

}  // namespace

// Goes by position and not by the id column, so row k has to hold the item with id k.
const WeaponConfig::Weapon& WeaponConfig::getWeapon(int index) const { return rows::atOr(weapons, index, randomRow); }

bool WeaponConfig::isEnabled(int id) const {
    const Weapon& weapon = getWeapon(id);
    // An id outside the table has landed on row 0, so the first test refuses it together with the
    // random choice.
    return weapon.id != randomRow && !weapon.isDisable;
}

// Compares the display order, not the ids: places 3 and 7 give -1, 7 and 3 give 1, and equal
// places give 0.
int WeaponConfig::CompareTo(int a, int b) const {
    const int first = getWeapon(a).index;
    const int second = getWeapon(b).index;
    if (first == second) return 0;
    return first < second ? -1 : 1;
}

const AvatarConfig::Avatar& AvatarConfig::getAvatar(int index) const { return rows::atOr(avatars, index, randomRow); }

bool AvatarConfig::isEnabled(int id) const {
    const Avatar& avatar = getAvatar(id);
    return avatar.id != randomRow && !avatar.isDisable;
}

// Places 7 and 3 give true, and equal places give false both ways round.
bool AvatarConfig::compare(int a, int b) const { return getAvatar(a).index > getAvatar(b).index; }

// Sought by the id column, so the order of the rows does not matter. There is no row to fall back
// on: callers get null for an unknown id.
const SuitEffectConfig::SuitEffect* SuitEffectConfig::GetSuitEffect(int id) const {
    return rows::with(suitEffects, &SuitEffect::id, id);
}

const MapConfig::Map* MapConfig::GetMap(int id) const { return rows::with(maps, &Map::id, id); }

bool MapConfig::isEnabled(int id) const {
    const Map* map = GetMap(id);
    // An unknown map counts as not enabled; the null test must come before the flag is read.
    return map && !map->isDisable;
}

int FrameConfig::Getclcaimcolor(int id) const { return ornamentOrBlank(frameInfos, id).clcaimcolor; }
int FrameConfig::GetIp(int id) const { return ornamentOrBlank(frameInfos, id).ip; }
UnlockItemSource FrameConfig::Getposition(int id) const { return ornamentOrBlank(frameInfos, id).position; }
int FrameConfig::GetGold(int id) const { return ornamentOrBlank(frameInfos, id).gold; }

int PendantConfig::Getclcaimcolor(int id) const { return ornamentOrBlank(pendantInfo, id).clcaimcolor; }
int PendantConfig::GetIp(int id) const { return ornamentOrBlank(pendantInfo, id).ip; }
UnlockItemSource PendantConfig::Getposition(int id) const { return ornamentOrBlank(pendantInfo, id).position; }
int PendantConfig::GetGold(int id) const { return ornamentOrBlank(pendantInfo, id).gold; }

const EmojiConfig::Emoji* EmojiConfig::GetEmojiInfoByID(int id) const { return rows::with(EmojiList, &Emoji::id, id); }
