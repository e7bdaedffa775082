/*
 * Brings loaded settings, duels and chapter progress back within what the tables and limits allow.
 * The small checks each mend one value: an id without an enabled row becomes 0, and a number out
 * of range moves to the nearest limit or a default. The larger ones apply them field by field to a
 * copy and return it, so the caller must keep the result.
 */
#include "data/player/checked_choices.h"

#include <algorithm>

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/map_config.h"
#include "data/configs/pendant_config.h"
#include "data/configs/rows.h"
#include "data/configs/weapon_config.h"
#include "data/duel/ai_level_util.h"
#include "engine/services/utf8.h"
#include "framework/global.h"

namespace checked {
namespace {

// The chapters never end, but nobody gets this far; and some sums go over all chapters up to the one in hand.
constexpr int farthestChapter = 10'000, farthestLevel = 10'000;
constexpr int longestName = 16;  // signs, as in the fields where names are typed

ConfigsManager& tables() { return ConfigsManager::getInstance(); }

// 0 comes out as 0 whether or not the table knows it, so a random choice stays random.
int hero(int id) { return tables().GetAvatarConfig().isEnabled(id) ? id : 0; }

int ornament(const std::vector<OrnamentInfo>& list, int id) { return rows::with(list, &OrnamentInfo::id, id) ? id : 0; }

float volume(float value) { return std::clamp(value, 0.0f, Common::SettingSaveData::maxVolume); }

// The getters return references, so these assignments change the duel itself. Going through the
// interface lets one function serve each kind of duel.
void checkSuits(Duel::IDuelData& duel) {
    duel.getPlayer1Suit() = suit(duel.getPlayer1Suit());
    duel.getPlayer2Suit() = suit(duel.getPlayer2Suit());
}

void checkFunDuel(Duel::FunPatternDuelData& duel) {
    duel.player1Weapon = weapon(duel.player1Weapon);
    duel.player2Weapon = weapon(duel.player2Weapon);
    duel.aiLevel = aiLevel(duel.aiLevel);
    duel.map = map(duel.map);
    checkSuits(duel);
}

}  // namespace

int weapon(int id) { return tables().GetWeaponConfig().isEnabled(id) ? id : 0; }

int map(int id) { return tables().GetMapConfig().isEnabled(id) ? id : 0; }

// Each part is judged alone: with 999 unknown and 3 enabled, {999, 3, -1} becomes {0, 3, 0}.
Suit suit(Suit suit) {
    const bool knownColour = suit._skinIndex >= 0 && suit._skinIndex < std::ssize(Global::ColorConfig::skinColors);
    return {hero(suit._avatarIndex), hero(suit._dressIndex), knownColour ? suit._skinIndex : 0};
}

int aiLevel(int level) { return std::clamp(level, Game::AILevelUtil::lowestLevel, Game::AILevelUtil::highestLevel); }

Common::SettingSaveData settings(Common::SettingSaveData settings) {
    checkFunDuel(settings.funDuelData);
    checkFunDuel(settings.twoPlayerFunDuelData);
    // Chapter and rank duels hold no weapons of their own, since their getters return 0, so only
    // the suits need a check.
    checkSuits(settings.levelDuelData);
    checkSuits(settings.rankDuelData);
    // A chapter of 0 becomes 1, and 20,000 becomes 10,000.
    settings.levelDuelData.chapterId = std::clamp(settings.levelDuelData.chapterId, 1, farthestChapter);
    // The limit counts signs, not bytes, so a name of 16 signs stays whole even when it takes more
    // than 16 bytes.
    settings.name = engine::utf8::firstSigns(settings.name, longestName);
    settings.playerName2 = engine::utf8::firstSigns(settings.playerName2, longestName);

    settings.audioVolume = volume(settings.audioVolume);
    settings.bgmVolume = volume(settings.bgmVolume);
    if (settings.controllerType < ControllerType::LeftHand || settings.controllerType > ControllerType::TwoHand)
        settings.controllerType = ControllerType::TwoHand;

    // The icon takes the id of whatever row the table answers with, while an unknown frame or
    // pendant becomes 0.
    settings.iconid = tables().GetAvatarConfig().getAvatar(settings.iconid).id;
    settings._frameid = ornament(tables().GetFrameConfig().frameInfos, settings._frameid);
    settings._pendantid = ornament(tables().GetPendantConfig().pendantInfo, settings._pendantid);
    return settings;
}

TolvanerLevel::LevelSaveData levelSave(TolvanerLevel::LevelSaveData save) {
    // The next chapter follows the last of this list, and chapter 0 cannot be played.
    std::erase_if(save.unlockChapterList, [](int chapter) { return chapter < 1 || chapter > farthestChapter; });
    if (auto& run = save.levelArchive) {
        // Only the upper end is limited. 0 or less means that there is no run, and raising it to 1
        // would make one appear.
        run->chapterId = std::min(run->chapterId, farthestChapter);
        run->level = std::clamp(run->level, 0, farthestLevel);
        run->player1Weapon = weapon(run->player1Weapon);
        run->player2Weapon = weapon(run->player2Weapon);
        run->aiLevel = aiLevel(run->aiLevel);
        // A map that is gone becomes 0, which marks the level as yet to be drawn, so the run
        // itself is kept.
        run->map = map(run->map);
        run->player1Suit = suit(run->player1Suit);
        run->player2Suit = suit(run->player2Suit);
    }
    return save;
}

}  // namespace checked
