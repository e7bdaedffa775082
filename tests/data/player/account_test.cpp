// The player's ids, logins and cloud save.
#include "data/player/aes_manager.h"
#include "data/player/player_data_base.h"
#include "data/player/player_data_manager.h"
#include "data/player/player_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "platform/account/cloud_account.h"
#include "support/device_test.h"
#include "support/temporary_folder.h"

namespace {

using testing::Contains;
using testing::FieldsAre;

using Account = DeviceTest;

// Asks for the store at each call, so no reference is held across the making of another TestDevice
// within a test.
engine::Preferences& store() { return engine::the<engine::Preferences>(); }

TEST_F(Account, TheIdIsMadeOnceAndItsShownFormDeciphersToIt) {
    const PlayerDataManager& ids = PlayerDataManager::GetInstance();
    // Eight digits of which the first is not 0, so the number keeps its length.
    EXPECT_THAT(ids.PlayerDataID, testing::MatchesRegex("Player[1-9][0-9]{7}"));
    EXPECT_EQ(AESManager::GetInstance().AESDecrypt(ids.EncryptPlayerDataID), ids.PlayerDataID);

    // A second manager stands for a restarted game. It has to find the stored id, for a newly
    // drawn one would differ from the first.
    const PlayerDataManager restarted;
    EXPECT_EQ(restarted.PlayerDataID, ids.PlayerDataID);
    EXPECT_EQ(store().getString("EncryptPlayerIDKey"), ids.EncryptPlayerDataID);
}

TEST_F(Account, WhatIsNoCipherTextDeciphersToNone) {
    // Each text fails at another step: nothing at all, characters outside the Base64 alphabet, and
    // proper Base64 that yields 5 bytes, less than one AES block of 16.
    for (const char* text : {"", "not Base64!", "SGVsbG8="}) {
        EXPECT_FALSE(AESManager::GetInstance().AESDecrypt(text)) << text;
    }
}

TEST_F(Account, WithoutAKeyNoEncipheredIdIsStored) {
    const TemporaryFolder noAssets;
    // This device finds an empty assets folder and so no key. It must be up before GetInstance is
    // called, because the id is made from what the manager finds then.
    TestDevice keyless({.assets = noAssets.path, .dataFolder = {}});
    EXPECT_EQ(PlayerDataManager::GetInstance().EncryptPlayerDataID, "");
    // The plain id is still kept, so the player has a lasting id even when it cannot be
    // enciphered.
    EXPECT_TRUE(store().has("OriginalPlayerIDKey"));
    EXPECT_FALSE(store().has("EncryptPlayerIDKey"));
}

TEST_F(Account, LoginsAreCountedByCalendarDay) {
    using engine::DateTime;
    // The date counts and not the hours between: 8:00 and 23:59 on one day stay at 1, yet two
    // minutes later, past midnight, it is 2. A gap of weeks adds one day, and a clock set back to
    // 20 March adds none.
    const std::pair<DateTime, int> logins[] = {{DateTime::of(2031, 3, 1, 8), 1},
                                               {DateTime::of(2031, 3, 1, 23, 59), 1},
                                               {DateTime::of(2031, 3, 2, 0, 1), 2},
                                               {DateTime::of(2031, 4, 1), 3},
                                               {DateTime::of(2031, 3, 20), 3}};
    // Starts as the default DateTime, which is what the first login must report as the one before
    // it.
    DateTime last;
    for (const auto& [time, days] : logins) {
        engine::the<engine::WallClock>().set(time);
        // Built anew for each login, so the count and the last time can only come from the store.
        PlayerNameSpace::PlayerManager restarted;
        DateTime told;
        // Added before login(), since the listener has to be in place when the login is announced.
        restarted.onLoggedIn.add(nullptr, [&](DateTime now) { told = now; });
        restarted.login();
        EXPECT_THAT(restarted.loginData, FieldsAre(time.ticks, last.ticks, days));
        EXPECT_EQ(told, time);
        // The login after a clock set back still reports the later date as its previous one,
        // because last follows the order of logins and not of dates.
        last = time;
    }
}

TEST_F(Account, NothingIsCopiedUnlessThePlayerIsSignedIn) {
    PlayerDataBase::Instance().AddRedeemKey("RedeemCountKeyFANCLUB");
    PlayerDataBase::Instance().SaveToCould();
    EXPECT_FALSE(PlayerDataBase::Instance().GetRedeemKeys());
    // The save is stamped on the device even when nothing goes to the cloud.
    EXPECT_TRUE(store().has("TIMESTAMP_KEY"));
}

TEST_F(Account, ASignedInPlayersProgressIsPushed) {
    struct SignedIn : ServerManagerEditor {
        CloudSaveRecord pushed;
        bool Authenticated() const override { return true; }
        // Copies the record at the moment of the push. A later push replaces it, so the test sees
        // the last one. value() throws if no record was made.
        void SaveToCloud() override { pushed = PlayerDataBase::Instance().record.value(); }
    };
    // A reference into the provided object, so it shows the pushes that come after this line.
    const CloudSaveRecord& pushed = device.provide<ServerManagerEditor, SignedIn>().pushed;
    UserDataManager& user = UserDataManager::GetInstance();
    user.gold = 70;
    store().setString("LevelPassReceiveKey", "101");
    // Restored without these two, the pass and the friend points could be used a second time.
    store().setInt("LevelPassResetKey", 1);
    store().setInt("CostEachHelpScoreKeya_1", 30);
    store().setString("CostScorePlayerIDKEY", "a_1");
    PlayerDataBase::Instance().AddRedeemKey("RedeemCountKeyFANCLUB");
    user.UnlockSkins.push_back(72);
    // Saved last, so that the record checked below has to hold everything set before it.
    user.SaveUnlockSkins();

    // The numbers must be exactly these three in this order, whereas the texts are only searched,
    // as other keys may stand among them. The last key ends in a_1, the same text that is stored
    // under CostScorePlayerIDKEY.
    EXPECT_THAT(pushed.numbers, testing::ElementsAre(FieldsAre("USER_GOLD_KEY", 70), FieldsAre("LevelPassResetKey", 1),
                                                     FieldsAre("CostEachHelpScoreKeya_1", 30)));
    EXPECT_THAT(pushed.texts, Contains(FieldsAre("CostScorePlayerIDKEY", "a_1")));
    EXPECT_THAT(pushed.texts, Contains(FieldsAre("LevelPassReceiveKey", "101")));
    EXPECT_THAT(pushed.texts, Contains(FieldsAre("USER_UNLOCK_SKINS_KEY", "0@72")));
    EXPECT_THAT(pushed.redeemKeys, testing::ElementsAre("RedeemCountKeyFANCLUB"));
    // The copy and the device carry the same stamp, one as a number and the other as text.
    EXPECT_EQ(std::to_string(pushed.timestamp), store().getString("TIMESTAMP_KEY"));
}

}  // namespace
