/*
 * Turns a random look into a real hero, and a colour index into a colour. A draw first gathers its
 * candidates: the given list or the progress hooks' pool without its disabled heroes, else the
 * owned heroes, else one default. RandomUtil then picks from them while avoiding what it was told
 * to avoid, and the pick goes to avatar and dress alike. The colour index takes no part in a draw.
 */
#include "data/duel/suit.h"

#include <algorithm>
#include <span>

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/player/user_data_manager.h"
#include "data/progress_hooks.h"
#include "engine/core/device.h"
#include "framework/global.h"
#include "framework/util/random_util.h"
#include "platform/analytics/stat_util.h"

namespace {

// The size is compared as a signed number, so a negative index fails the test as well. With 8
// colours, -1 and 8 both give colours[0], which means that the list must not be empty.
engine::Colour colourAt(std::span<const engine::Colour> colours, int index) {
    return colours[index >= 0 && index < std::ssize(colours) ? index : 0];
}

// Works on a copy, so the caller's list, such as the player's owned suits, keeps its disabled
// entries.
std::vector<int> enabledHeroes(std::vector<int> heroes) {
    const AvatarConfig& table = ConfigsManager::getInstance().GetAvatarConfig();
    std::erase_if(heroes, [&](int id) { return !table.isEnabled(id); });
    return heroes;
}

/// The list's heroes; in their stead the owned ones that the pool's mode allows; at last the bare fighter.
std::vector<int> candidates(const std::vector<int>& list, Skin::RandomSkinType pool = Skin::RandomSkinType::None) {
    std::vector<int> heroes = enabledHeroes(list);
    if (!heroes.empty()) return heroes;

    heroes = enabledHeroes(UserDataManager::GetInstance().UnlockSkins);
    // Only the fallback is filtered by mode. A pool that still holds an enabled hero has already
    // been returned above.
    if (pool == Skin::RandomSkinType::Network) {
        const AvatarConfig& table = ConfigsManager::getInstance().GetAvatarConfig();
        std::erase_if(heroes, [&](int id) { return !table.getAvatar(id).isWifi; });
    }
    // From here on there is at least one hero, so a draw never faces an empty list.
    if (heroes.empty()) heroes.push_back(Global::player1DefaultSuit);
    return heroes;
}

std::vector<int> candidatesOfPool(Skin::RandomSkinType pool) {
    return candidates(engine::the<ProgressHooks>().skinPool(pool), pool);
}

}  // namespace

// Slot 0 shares the default branch, so a slot outside 0 to 3 also gets the first player's look.
Suit Suit::defaultOfSlot(int slot) {
    using namespace Global;
    switch (slot) {
        case 1: return {player2DefaultSuit, player2DefaultSuit, player2DefaultColor};
        case 2: return {player3DefaultSuit, player3DefaultSuit, player3DefaultColor};
        case 3: return {player4DefaultSuit, player4DefaultSuit, player4DefaultColor};
        default: return {player1DefaultSuit, player1DefaultSuit, player1DefaultColor};
    }
}

engine::Colour Suit::getSkinColor() const { return GetSkinColor(_skinIndex); }

engine::Colour Suit::GetSkinColor(int skinIndex) { return colourAt(Global::ColorConfig::skinColors, skinIndex); }

engine::Colour Suit::GetTeamBattleSkin() const { return colourAt(Global::ColorConfig::teamBattleColors, _skinIndex); }

void Suit::RandomSuitInUnlock(std::vector<int>& exclude, Skin::RandomSkinType randomSkin) {
    _avatarIndex = _dressIndex = RandomUtil::RandomIntList(exclude, candidatesOfPool(randomSkin));
    // With every candidate avoided, the draw repeats one that is already listed. The search keeps
    // it from being listed twice: {2, 5} stays {2, 5} after a second 5.
    if (std::ranges::find(exclude, _avatarIndex) == exclude.end()) exclude.push_back(_avatarIndex);
}

void Suit::RandomSuitInUnlock(Skin::RandomSkinType randomSkinType, const Suit* suit) {
    RandomSkinInList(candidatesOfPool(randomSkinType), suit);
}

// `suit` may be this very object, because its hero is read before the new one is written.
void Suit::RandomSkinInList(const std::vector<int>& skinList, const Suit* suit) {
    // No candidate is 0, so a random suit avoids nothing.
    _avatarIndex = _dressIndex = RandomUtil::RandomIntList(candidates(skinList), suit ? suit->_avatarIndex : 0);
}

// Nothing is avoided here, so the drawn hero may equal the player's own.
void Suit::RandomSuitByChapter(const ChapterConfig::Chapter& chapter) {
    RandomSkinInList(chapter.heroSuitIDsAI, nullptr);
}

// Writes through the two references, so the caller can pass the fields of whichever record it is
// editing. The earlier indices have no effect.
void Suit::SetAvatarAndDressIndex(int id, int /*preAvatarIndex*/, int /*preDressIndex*/, int& avatarIndex,
                                  int& dressIndex) {
    avatarIndex = dressIndex = id;
    Common::StatUtil::currentAvatar() = id;
}

void Suit::ResetTempSuit() { _avatarIndex = _dressIndex = 0; }

void Suit::ResetSuit(int avatarIndex, int dressIndex, int skinIndex) { *this = {avatarIndex, dressIndex, skinIndex}; }

void Suit::ResetSuit(const Suit& suit) { *this = suit; }
