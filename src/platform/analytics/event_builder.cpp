/*
 * Builds an event's parameters by chained calls that read the player's progress and saved state,
 * then sends them. Every value is text made of a prefix and a number or word, and keys go out in
 * the order of the calls. The level and mode parameters are written by two `StatUtilEvent`
 * functions at the end, which also serve callers that hold their own parameters.
 */
#include "platform/analytics/event_builder.h"

#include "engine/core/device.h"
#include "framework/global.h"
#include "platform/analytics/stat_util.h"
#include "platform/analytics/stat_util_event.h"
#include "platform/game/fight.h"
#include "platform/game/progress.h"
#include "platform/game/saved_state.h"

using Duel::DuelType;

namespace platform {
namespace {

// The mode's mark and how many games were played in it; empty for an online duel.
std::string levelId(DuelType type) {
    const GameCounts counts = engine::the<SavedState>().gameCounts();
    switch (type) {
        // After 12 games against the computer this gives "1p_12". The count is read at the time of
        // the call, so it matters whether the event is built before or after the game is counted.
        case DuelType::One: return "1p_" + std::to_string(counts.solo);
        case DuelType::Two: return "2p_" + std::to_string(counts.pk);
        case DuelType::Rank: return "r_" + std::to_string(counts.rank);
        // Lead has no count of its own, and its id is fixed.
        case DuelType::Lead: return "0p_0";
        case DuelType::Level: return "lv_" + std::to_string(counts.level);
        case DuelType::TeamBattle: return "4p_" + std::to_string(counts.team);
        case DuelType::NetworkTwo: return "wf_" + std::to_string(counts.network);
        default: return "";
    }
}

}  // namespace

DuelType currentDuelType() { return engine::the<SavedState>().currentGame().type; }

std::string modeNumber(DuelType type, bool isLanHost) {
    switch (type) {
        case DuelType::Lead: return "0";
        case DuelType::One: return "1";
        case DuelType::Two: return "2";
        case DuelType::Level: return "3";
        case DuelType::Rank: return "4";
        case DuelType::TeamBattle: return "5";
        // The only mode for which the host flag matters: the two phones of one game report
        // different numbers.
        case DuelType::NetworkTwo: return isLanHost ? "6" : "7";
        default: return "";
    }
}

std::string casualModeNumber() {
    switch (currentDuelType()) {
        case DuelType::One: return "1";
        case DuelType::Two: return "2";
        // Team battle is 3 here but 5 in `modeNumber`, so the two numberings must not be mixed
        // under one key.
        case DuelType::TeamBattle: return "3";
        default: return "";
    }
}

EventBuilder& EventBuilder::add(std::string_view key, std::string_view prefix, std::string_view text) {
    // A key that is already there is refused, so the first call wins. Key "gold_num" with prefix
    // "g_" and 250 gold becomes "g_250".
    _params.Add(key, std::string(prefix).append(text));
    return *this;
}

EventBuilder& EventBuilder::add(std::string_view key, std::string_view prefix, int number) {
    return add(key, prefix, std::to_string(number));
}

EventBuilder& EventBuilder::addIfAny(std::string_view key, std::string_view prefix, std::string_view text) {
    // Tests the bare text, not the prefixed one, which would never be empty for a prefix such as
    // "e_".
    return text.empty() ? *this : add(key, prefix, text);
}

EventBuilder& EventBuilder::grade(std::string_view prefix) {
    return add("grade_num", prefix, engine::the<Progress>().grade());
}

EventBuilder& EventBuilder::gold(std::string_view prefix) {
    return add("gold_num", prefix, engine::the<Progress>().gold());
}

EventBuilder& EventBuilder::gradeAndGold() { return grade().gold(); }

EventBuilder& EventBuilder::gradeExperienceAndGold() {
    return grade().add("exp_num", "exp_", engine::the<Progress>().experience()).gold();
}

EventBuilder& EventBuilder::ownedWeapons(std::string_view prefix) {
    return add("weapon_num", prefix, engine::the<Progress>().ownedWeaponCount());
}

EventBuilder& EventBuilder::ownedWeaponsAndSkins() {
    return ownedWeapons().add("skin_num", "S_", engine::the<Progress>().unlockedSkinCount());
}

EventBuilder& EventBuilder::version() { return add("version", "", Global::VERSION_CODE); }

EventBuilder& EventBuilder::level(DuelType type) {
    StatUtilEvent::SetLevelModeParam(type, _params);
    return *this;
}

EventBuilder& EventBuilder::levelAndMode(DuelType type) {
    StatUtilEvent::SetLevelAndGameModeParam(type, _params);
    return *this;
}

EventBuilder& EventBuilder::localMode(DuelType type) {
    // An online duel passes this test but has an empty mode number, so `addIfAny` drops it. The
    // host flag below has no effect, as the one mode that uses it is turned away here.
    if (type == DuelType::Lead || type == DuelType::NetworkTwo) return *this;
    return addIfAny("game_modle", "m_", modeNumber(type, false));
}

// Gives the parameters away, so a builder serves for one event.
void EventBuilder::send(const std::string& eventName) { Common::StatUtil::onEvent(eventName, std::move(_params)); }

}  // namespace platform

void StatUtilEvent::SetLevelModeParam(DuelType type, Common::AnalysisParams& params) {
    // An online duel has an empty id and gets no "level_id" at all.
    if (std::string id = platform::levelId(type); !id.empty()) params.Add("level_id", std::move(id));
}

void StatUtilEvent::SetLevelAndGameModeParam(DuelType type, Common::AnalysisParams& params) {
    // Called first so that "level_id" stands before "game_modle" in the event.
    SetLevelModeParam(type, params);
    const std::string mode = platform::modeNumber(type, engine::the<platform::LanRole>().isHost());
    if (!mode.empty()) params.Add("game_modle", "g_" + mode);
}
