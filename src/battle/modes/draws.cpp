/*
 * Settles the choices for a round: one that names something usable passes through, and one left
 * open is replaced by a draw.
 */
#include "battle/modes/draws.h"

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/configs/weapon_config.h"
#include "data/duel/ai_level_util.h"
#include "data/duel/game_manager.h"
#include "engine/core/device.h"
#include "engine/services/random.h"
#include "framework/global.h"
#include "meta/maps/map_select_manager.h"
#include "meta/weapons/weapon_manager.h"

namespace draws {

int weapon(int chosen, Weapon::RandomWeaponType pool, bool takesForced) {
    // A weapon that the config does not enable is redrawn too, even if the player picked it.
    if (ConfigsManager::getInstance().GetWeaponConfig().isEnabled(chosen)) return chosen;
    auto& weapons = Weapon::WeaponManager::weaponMgr();
    const int drawn = weapons.GetRandomWeapon(pool, takesForced);
    if (takesForced) weapons.RemoveForceRandomWeapon(drawn);
    return drawn;
}

Suit suit(Suit chosen, Skin::RandomSkinType pool, const Suit* other) {
    // Both indices must be 0 for a draw; hero 0 with another dress is kept.
    if (chosen._avatarIndex == 0 && chosen._dressIndex == 0) chosen.RandomSuitInUnlock(pool, other);
    return chosen;
}

Suit opponentColour(Suit opponent, const Suit& player) {
    // The next colour is taken, and the modulo wraps it: with five colours, a player in 4 gives an
    // opponent in 0.
    if (opponent._skinIndex == player._skinIndex)
        opponent._skinIndex = (player._skinIndex + 1) % int(Global::ColorConfig::skinColors.size());
    return opponent;
}

int map(int chosen) {
    if (ConfigsManager::getInstance().GetMapConfig().isEnabled(chosen)) return chosen;
    return MapSelectManager::GetInstance().GetRandomMap(GameManager::Instance().duelType, /*useFirstRandom*/ true);
}

int aiLevelNear(int level) {
    using Game::AILevelUtil;
    // The upper bound is left out of the range: a band that starts at 4 gives 4, 5 or 6.
    const int lowest = AILevelUtil::lowestLevel + int(AILevelUtil::GetAILevelType(level)) * AILevelUtil::levelsPerBand;
    return engine::the<engine::Random>().range(lowest, lowest + AILevelUtil::levelsPerBand);
}

}  // namespace draws
