/*
 * Fills the lists and records in memory from the preference store, and writes each one back under
 * its key when its save method is called. Construction reads everything; a refresh repeats only
 * the progress and leaves buffs, settings and network duel data alone. The `Stored` counters go to
 * the store at each use and so need no reload. Changes of trophies and medals end in
 * `reportScores`, which hands the new totals and the player's looks to the boards.
 */
#include "data/player/user_data_manager.h"

#include "data/player/checked_choices.h"
#include "data/player/player_data_base.h"
#include "data/player/progress_keys.h"
#include "data/player/stored_list.h"
#include "data/player/stored_record.h"
#include "data/progress_hooks.h"
#include "data/time/time_manager.h"
#include "engine/services/format.h"
#include "engine/services/random.h"
#include "platform/analytics/stat_util_event.h"

namespace {

constexpr const char* settingsKey = "USER_SETTING_SAVE_DATA_KEY";
constexpr const char* rankBuffsKey = "USER_RANK_BUFFS_KEY";

// For lists that must not start empty: a missing list, or one without a readable number, becomes
// [0]. A list with entries is returned as it is, even when 0 is not among them.
std::vector<int> loadOrZero(const char* key) {
    std::vector<int> list = StoredList::load(key);
    if (list.empty()) list.push_back(0);
    return list;
}

// Held at both ends: the sum cannot overflow, and a loss stops at zero, so 5 with -8 gives 0. The
// result is assigned once, so the store never holds the negative value in between.
void addAboveZero(Stored<int>& count, int amount) { count = std::max(saturatedSum(count, amount), 0); }

}  // namespace

UserDataManager::UserDataManager() {
    loadProgress();
    rankBuffs = StoredList::splitTexts(engine::the<engine::Preferences>().getString(rankBuffsKey));
    loadSettings();
    networkDuelData.LoadData();
}

UserDataManager& UserDataManager::GetInstance() { return engine::the<UserDataManager>(); }

void UserDataManager::Refresh() {
    loadProgress();
    // Writes the record straight back, so that the store holds what `checked::levelSave` returned
    // and not the text that was read.
    SaveLevelSaveData();
}

void UserDataManager::loadProgress() {
    UnlockSkins = loadOrZero(ProgressKeys::skins);
    Unlockframe = loadOrZero(ProgressKeys::frames);
    Unlockpendant = loadOrZero(ProgressKeys::pendants);
    unlockMapList = StoredList::load(ProgressKeys::maps);
    weaponVideoTimes = StoredList::load(ProgressKeys::weaponVideos);
    skinVideoTimes = StoredList::load(ProgressKeys::skinVideos);
    if (rankPoint < 0) rankPoint = 0;  // below the first division, which no loss leaves
    rankRewards = StoredList::load(ProgressKeys::rankRewards);
    rankReceivedRewards = StoredList::load(ProgressKeys::receivedRankRewards);
    Claimframe = loadOrZero(ProgressKeys::claimedFrames);
    Claimpendant = loadOrZero(ProgressKeys::claimedPendants);
    levelSaveData = checked::levelSave(StoredRecord::load(ProgressKeys::levelSave, TolvanerLevel::LevelSaveData()));
}

void UserDataManager::loadSettings() {
    settingSaveData = checked::settings(StoredRecord::load(settingsKey, Common::SettingSaveData()));
    if (settingSaveData.name.empty()) {
        // Not by the dice of the fight that may be the first to ask for these settings.
        settingSaveData.name =
            engine::format("Player{0}", engine::the<engine::LooksRandom>().range(100'000, 1'000'000));
        // Saved at once, or each start would draw another name until something else saved the
        // settings.
        SaveSettingSaveData();
    }
}

void UserDataManager::SaveUnlockSkins() {
    StoredList::save(ProgressKeys::skins, UnlockSkins);
    engine::the<engine::Preferences>().setString("PLAYERUNLOCKSKINS", "1");
    StatUtilEvent::OnAutoSaveEvent("auto_save", "3");
    // Comes after the list is written, because the cloud save shares that preference key.
    PlayerDataBase::Instance().SaveToCould();
}

void UserDataManager::SaveUnlockframe() { StoredList::save(ProgressKeys::frames, Unlockframe); }
void UserDataManager::SaveUnlockpendant() { StoredList::save(ProgressKeys::pendants, Unlockpendant); }
void UserDataManager::SaveUnlockMapList() { StoredList::save(ProgressKeys::maps, unlockMapList); }
void UserDataManager::SaveWeaponVideoTimes() { StoredList::save(ProgressKeys::weaponVideos, weaponVideoTimes); }
void UserDataManager::SaveSkinVideoTimes() { StoredList::save(ProgressKeys::skinVideos, skinVideoTimes); }
void UserDataManager::SaveRankRewards() { StoredList::save(ProgressKeys::rankRewards, rankRewards); }
void UserDataManager::SaveClaimframe() { StoredList::save(ProgressKeys::claimedFrames, Claimframe); }
void UserDataManager::SaveClaimpendant() { StoredList::save(ProgressKeys::claimedPendants, Claimpendant); }
void UserDataManager::SaveLevelSaveData() { StoredRecord::save(ProgressKeys::levelSave, levelSaveData); }
void UserDataManager::SaveSettingSaveData() { StoredRecord::save(settingsKey, settingSaveData); }

void UserDataManager::SaveRankReceivedRewards() {
    StoredList::save(ProgressKeys::receivedRankRewards, rankReceivedRewards);
}

void UserDataManager::SaveRankBuffs() {
    engine::the<engine::Preferences>().setString(rankBuffsKey, StoredList::joinTexts(rankBuffs));
}

// The base `ProgressHooks` answers with an empty list; the managers above supply the real one.
std::vector<int> UserDataManager::duelWeaponList() const { return engine::the<ProgressHooks>().ownedWeapons(); }

void UserDataManager::AddCup(int cup) {
    // Trophies are held only by the ends of int's range, so they may go below zero, unlike the
    // medals in `AddMedal`.
    TrophyNum += cup;
    WeekTrophyNum += cup;
    reportScores(TrophyNum, WeekTrophyNum, "Trophy");
}

void UserDataManager::AddMedal(int medal) {
    addAboveZero(FusionRankPoint, medal);
    addAboveZero(FusionWeekRankPoint, medal);
    // Counts gains only: +5 and then -3 leave the career count 5 higher, while the two scores
    // above end 2 higher.
    if (medal > 0) CareerMedalCount += medal;
    PlayerDataBase::Instance().SaveToCould();
    reportScores(FusionRankPoint, FusionWeekRankPoint, "Medal");
}

void UserDataManager::reportScores(int overall, int weekly, const std::string& kind) {
    // Three digits for each part, so that they can be told apart by position: icon 46, pendant 0
    // and frame 7 give "046000007". A number above 999 would widen its part and shift those after
    // it.
    const std::string looks = engine::format("{0:D3}{1:D3}{2:D3}", settingSaveData.iconid, settingSaveData._pendantid,
                                             settingSaveData._frameid);
    engine::the<ProgressHooks>().reportScore(overall, weekly, looks, kind);
    // Each report also stamps the last known time.
    TimeManager::Instance().RefeshTime();
}

// Returns the counter itself, so that a caller's `+=` is written through to the store. A band that
// is neither Hard nor Medium counts as easy.
Stored<int>& UserDataManager::aiKills(Game::AILevel band) {
    if (band == Game::AILevel::Hard) return hardKills_;
    return band == Game::AILevel::Medium ? mediumKills_ : easyKills_;
}
