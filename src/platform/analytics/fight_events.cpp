// The typed events of fights and their set-up.
#include <array>

#include "engine/core/device.h"
#include "platform/analytics/event_builder.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/game/fight.h"
#include "platform/game/saved_state.h"

using Duel::DuelType;
using platform::currentDuelType;
using platform::EventBuilder;

namespace StatUtilEvent {
namespace {

// Team numbers run from 0 to 3; `byTeamText` writes one group for each, even an empty one.
constexpr int teamCount = 4;

bool isHuman(const platform::TeamPlace& place) {
    return place.type == TeamBattlePlayerType::Player1 || place.type == TeamBattlePlayerType::Player2;
}

// Relies on the order of the enum: every type from AI_Easy upwards counts as a computer.
bool isComputer(const platform::TeamPlace& place) { return place.type >= TeamBattlePlayerType::AI_Easy; }

// A choice of 0 stands for a random one, for weapons and maps alike.
std::string choiceText(int chosen) { return chosen == 0 ? "random" : std::to_string(chosen); }

std::string chosenWeaponsText(const std::vector<platform::TeamPlace>& places) {
    std::string text;
    // Every place gets a group, so positions stay aligned: a human with weapon 3, a human with a
    // random one and a computer give "_3_random_0".
    for (const platform::TeamPlace& place : places)
        text += "_" + (isHuman(place) ? choiceText(place.chosenWeapon) : "0");
    return text;
}

std::string usedWeaponsText(const std::vector<int>& weapons) {
    std::string text;
    for (const int weapon : weapons) text += "_" + std::to_string(weapon);
    return text;
}

// A human or an empty place reports level 0.
int aiLevelOf(const platform::TeamPlace& place) { return isComputer(place) ? place.aiLevel : 0; }

// 2 is a human, 1 a computer, and 0 a place that is neither.
int kindOf(const platform::TeamPlace& place) {
    if (isHuman(place)) return 2;
    return isComputer(place) ? 1 : 0;
}

// For each team an underscore and the numbers of its members, one after the other.
std::string byTeamText(const std::vector<platform::TeamPlace>& places, int (*numberOf)(const platform::TeamPlace&)) {
    // With `kindOf`, a human and a computer in team 0, a computer in team 1 and nobody else give
    // "_21_1_0_0". Members follow the order of `places`, and an empty team is written as 0.
    std::string text;
    for (int team = 0; team < teamCount; ++team) {
        std::string members;
        for (const platform::TeamPlace& place : places)
            if (place.team == team) members += std::to_string(numberOf(place));
        text += "_" + (members.empty() ? "0" : members);
    }
    return text;
}

std::string settingsText() {
    std::string text;
    // An open setting adds "_0" and a closed one "_1"; one without a value adds nothing. Gravity
    // open, Map closed and Hurt without a value give "_0_1".
    for (const GameSettingType type : {GameSettingType::Gravity, GameSettingType::Map, GameSettingType::Hurt})
        if (const std::optional<bool> isOpen = engine::the<platform::Fight>().isSettingOpen(type))
            text += *isOpen ? "_0" : "_1";
    return text;
}

}  // namespace

void OnEventOffLine() {
    EventBuilder()
        .addIfAny("enter_type", "e_", platform::casualModeNumber())
        .gradeExperienceAndGold()
        .send("Netoff_Show");
}

void OnEventTeamState(Text key) {
    // Any other key is treated as the end of the battle and reports what was used instead of what
    // was chosen.
    const bool isStart = key == "team_start";
    // A copy of its own, so the removal below leaves the fight's set-up alone.
    platform::TeamBattleSetUp setUp = engine::the<platform::Fight>().teamBattle();
    // Types above AI_Hard are removed before any text is built, so they appear neither in the
    // weapon choices nor in the team groups. `weaponsUsed` is a separate list and is not filtered.
    std::erase_if(setUp.places, [](const auto& place) { return place.type > TeamBattlePlayerType::AI_Hard; });

    EventBuilder event;
    event.level(DuelType::TeamBattle).gradeExperienceAndGold().ownedWeapons();
    // The prefix joins straight onto the first underscore: choices "_3_random" are sent as
    // "S5_3_random".
    event.add("weapon_use", "S5", isStart ? chosenWeaponsText(setUp.places) : usedWeaponsText(setUp.weaponsUsed));
    event.add("ai_level", "A", byTeamText(setUp.places, aiLevelOf));
    event.add("enter_type", "e", byTeamText(setUp.places, kindOf));
    event.add("param1", "p", settingsText());
    // At the start only the chosen map is reported, which may be "random". At the end the map
    // comes from the current game, together with its length in seconds.
    if (isStart) {
        event.add("chapter_id", "C_", choiceText(setUp.chosenMap));
    } else {
        const platform::CurrentGame game = engine::the<platform::SavedState>().currentGame();
        event.add("game_enegy", "g_", game.seconds).add("chapter_id", "C_", game.map);
    }
    event.send(key);
}

void OnEventGamingSettingBuff(bool isTiggle, GameSettingType type) {
    // The numeric value of the setting type picks the name, so this order must follow the enum.
    // Values from 3 upwards send nothing.
    constexpr std::array names = {"buff_gravity_change", "buff_instant_change", "buff_damage_change"};
    if (const auto index = static_cast<std::size_t>(type); index < names.size())
        EventBuilder().enter(isTiggle ? 0 : 1).send(names[index]);
}

void OnEventLevelMode(DuelType type, Text eventKey, Text openType) {
    EventBuilder().levelAndMode(type).param1(openType).send(eventKey);
}

void OnEventLevelMode(Text eventKey, int mapID, int selectMapID) {
    const DuelType type = currentDuelType();
    EventBuilder event;
    // The map board reports the host's number on both phones.
    event.level(type).addIfAny("game_modle", "g_", platform::modeNumber(type, true)).add("ban_type", "ban_", mapID);
    // A negative selection means there is none, and "enter_type" is left out; 0 is a real value
    // and is sent as "e_0".
    if (selectMapID >= 0) event.enter(selectMapID);
    event.send(eventKey);
}

void OnEventBan(Text eventKey, int mapID, Text openType) {
    // Here the mode number depends on this phone's own role in a local network game, 6 for the
    // host and 7 for the guest, unlike on the map board.
    EventBuilder().levelAndMode(currentDuelType()).add("ban_type", "ban_", mapID).param1(openType).send(eventKey);
}

void OnRecommendWeaponEvent(Text eventName, Text weaponIds) {
    // "weapon_num" carries the recommended weapons here, so `ownedWeapons` cannot join this chain:
    // it writes the same key, and the second would be refused.
    EventBuilder()
        .localMode(currentDuelType())
        .gradeExperienceAndGold()
        .add("weapon_num", "w_", weaponIds)
        .send(eventName);
}

void OnRecommendWeaponCloseEvent(Text eventName, int weaponId) {
    EventBuilder().gradeExperienceAndGold().enter(weaponId).send(eventName);
}

void OnLevelWinEvent(Text eventName, int chapterId) {
    EventBuilder()
        .level(DuelType::Level)
        .ownedWeapons()
        .add("weapon_use", "W_", Common::StatUtil::currentWeapon())
        .add("param1", "W_", engine::the<platform::SavedState>().trophies())
        .gradeExperienceAndGold()
        .add("chapter_id", "C_", chapterId)
        .send(eventName);
}

void OnSurvivalRevive(Text eventName, int enter_type, int chapterid, int level, int currentrelivecount) {
    // "level_id" is the level the caller passes, such as "l_7", and not the mode's count of games
    // that `level` would write.
    EventBuilder()
        .enter(enter_type)
        .add("chapter_id", "c_", chapterid)
        .add("level_id", "l_", level)
        .param1(currentrelivecount)
        .send(eventName);
}

void OnEventPkClose(Text eventName, int enter_type) { EventBuilder().gold().grade().enter(enter_type).send(eventName); }

void OnOnlineEvent(Text eventName, Text enterType, Text param1, Text gameenegy) {
    // The grade goes out with "g_" in place of its usual "l_". Only an empty `gameenegy` drops its
    // parameter; an empty `enterType` or `param1` is still sent as the bare prefix.
    EventBuilder().enter(enterType).grade("g_").param1(param1).addIfAny("game_enegy", "t_", gameenegy).send(eventName);
}

}  // namespace StatUtilEvent
