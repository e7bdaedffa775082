/*
 * Gathers the player's progress from the preferences and the live settings into one record and has
 * the account service upload it. The keys come from two lists, one for numbers and one for texts,
 * and each save rebuilds those parts from scratch. Used redeem codes live in the record itself and
 * are carried from save to save. Each save also notes its time on the device, signed in or not.
 */
#include "data/player/player_data_base.h"

#include "data/player/progress_keys.h"
#include "data/player/user_data_manager.h"
#include "engine/core/device.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "platform/account/cloud_account.h"

namespace {

// Built anew for each save, because the last key ends in the spender id stored at that moment. A
// list kept from earlier would go on naming the former id's count.
std::vector<std::string> numberKeys() {
    UserDataManager& user = UserDataManager::GetInstance();
    return {user.gold.key(),
            user.banAds.key(),
            user.rankPoint.key(),
            user.TrophyNum.key(),
            user.FusionRankPoint.key(),
            user.CareerMedalCount.key(),
            user.aiKills(Game::AILevel::Easy).key(),
            user.aiKills(Game::AILevel::Medium).key(),
            user.aiKills(Game::AILevel::Hard).key(),
            ProgressKeys::grade,
            ProgressKeys::experience,
            ProgressKeys::passVideos,
            ProgressKeys::passWiped,
            ProgressKeys::hasAccount,
            ProgressKeys::hasFriend,
            ProgressKeys::ownPoints,
            ProgressKeys::friendPoints,
            ProgressKeys::spentPoints + engine::the<engine::Preferences>().getString(ProgressKeys::spenderId)};
}

// These are read with `getString` and the keys above with `getInt`, so a new key must join the
// list that matches its stored type. A key in neither list does not reach the cloud.
constexpr const char* textKeys[] = {ProgressKeys::skins,
                                    ProgressKeys::frames,
                                    ProgressKeys::pendants,
                                    ProgressKeys::maps,
                                    ProgressKeys::weaponVideos,
                                    ProgressKeys::skinVideos,
                                    ProgressKeys::rankRewards,
                                    ProgressKeys::receivedRankRewards,
                                    ProgressKeys::claimedFrames,
                                    ProgressKeys::claimedPendants,
                                    ProgressKeys::levelSave,
                                    ProgressKeys::playerId,
                                    ProgressKeys::encryptedPlayerId,
                                    ProgressKeys::weapons,
                                    ProgressKeys::passClaims,
                                    ProgressKeys::advancedPassClaims,
                                    ProgressKeys::referralId,
                                    ProgressKeys::friendId,
                                    ProgressKeys::spenderId};

// A key that is missing stays missing, since its absence stands for a default that only its reader knows.
void copyProgress(CloudSaveRecord& record) {
    const auto& preferences = engine::the<engine::Preferences>();
    // The record is reused, so without clearing, a second save would list each key twice. The
    // redeem keys are left alone, since nothing here could rebuild them.
    record.numbers.clear();
    record.texts.clear();
    for (const std::string& key : numberKeys())
        if (preferences.has(key)) record.numbers.push_back({key, preferences.getInt(key)});
    for (const char* key : textKeys)
        if (preferences.has(key)) record.texts.push_back({key, preferences.getString(key)});
    // The tickets come from the settings in memory, not from the preferences, so changes not yet
    // stored are included.
    const Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    record.ticketNum = settings.ticketNum;
    record.isTicketTime = settings.isTicketTime;
    record.ticketcountDownStartTime = settings.ticketcountDownStartTime;
    record.useTicketStartTime = settings.useTicketStartTime;
}

}  // namespace

PlayerDataBase& PlayerDataBase::Instance() { return engine::the<PlayerDataBase>(); }

void PlayerDataBase::SaveToCould() {
    // Read once, so that the record and the device carry the same time after a signed-in save.
    const std::int64_t now = engine::the<engine::WallClock>().now().ticks;
    if (ServerManagerEditor::Instance().Authenticated()) {
        // An existing record is kept, as replacing it would drop its redeem keys.
        if (!record) record.emplace();
        copyProgress(*record);
        record->timestamp = now;
        // Comes last because the call is handed nothing: the service uploads `record` as it
        // stands, so data and time must already be in it.
        ServerManagerEditor::Instance().SaveToCloud();
    }
    // Signed out, only this time moves on, and it can then be later than the one in the record.
    Stored<std::int64_t>("TIMESTAMP_KEY").set(now);
}

void PlayerDataBase::AddRedeemKey(const std::string& key) {
    if (!ServerManagerEditor::Instance().Authenticated()) return;

    if (!record) record.emplace();
    // Added before the save, so the same upload carries the new key along with the progress.
    record->redeemKeys.push_back(key);
    SaveToCould();
}

// The pointer looks into the record itself, so do not hold on to it once the record may be reset
// or replaced.
const std::vector<std::string>* PlayerDataBase::GetRedeemKeys() const { return record ? &record->redeemKeys : nullptr; }
