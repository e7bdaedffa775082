// The player's data in the store: its defaults, its stored forms, and what becomes of a damaged save.
#include <climits>

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/configs/weapon_config.h"
#include "data/player/user_data_manager.h"
#include "data/progress_hooks.h"
#include "engine/services/format.h"
#include "engine/storage/preferences.h"
#include "support/device_test.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A manager that a test makes itself reads the store as a restarted game does.
class UserData : public DeviceTest {
protected:
    // The test's direct way into the store, used to plant values before they are read and to look
    // at the stored form afterwards.
    engine::Preferences& store = engine::the<engine::Preferences>();

    // The manager reads the store when it is first asked for, so a test that plants values has to
    // do so before its first user(). Later changes need Refresh() or a new manager.
    static UserDataManager& user() { return UserDataManager::GetInstance(); }
};

TEST_F(UserData, ANewPlayerHasTheDefaultsAndKeepsTheDrawnName) {
    EXPECT_EQ(user().gold.get(), 15);
    EXPECT_EQ(user().Bestweeklylrank.get(), 9999999);
    EXPECT_EQ(user().buyGoldTime.get(), engine::DateTime());
    // The lists of skins and frames start with the entry 0, whereas the maps and buffs checked
    // below start empty.
    EXPECT_THAT(user().UnlockSkins, ElementsAre(0));
    EXPECT_THAT(user().Claimframe, ElementsAre(0));
    EXPECT_TRUE(user().unlockMapList.empty() && user().rankBuffs.empty());
    EXPECT_FALSE(user().levelSaveData.levelArchive);
    // The default colour depends on the mode: 5 here for the second player, 6 for the network
    // duel.
    EXPECT_EQ(user().settingSaveData.funDuelData._player2Suit, Suit(46, 46, 5));
    EXPECT_EQ(user().networkDuelData.PlayerSuit(), Suit(46, 46, 6));

    EXPECT_THAT(user().settingSaveData.name, testing::MatchesRegex("Player[1-9][0-9]{5}"));
    // No save is called in between, so the drawn name must have been stored when it was drawn.
    // Otherwise the second manager would draw another.
    EXPECT_EQ(UserDataManager().settingSaveData.name, user().settingSaveData.name);
}

TEST_F(UserData, ValuesAreWrittenThroughInTheirStoredForms) {
    // Single values reach the store by the assignment alone. The lists and the suit below are
    // changed in memory first and have their own save call.
    user().banAds = true;
    user().buyGoldTime = engine::DateTime::of(2031, 2, 3, 4, 5, 6);
    // Larger than a 32-bit int can hold, which is why it is looked up as text among the others.
    user().rateClosetime = 5'000'000'000;
    // The buffs are JSON texts joined by @. Reading them back at the end shows that the split
    // returns the same two.
    user().rankBuffs = {"{\"a\":1}", "{\"a\":2}"};
    user().SaveRankBuffs();
    user().UnlockSkins = {0, 46, 3};
    user().SaveUnlockSkins();
    user().networkDuelData.PlayerSuit() = Suit(3, 3, 7);
    user().networkDuelData.SavePlayerSuit();

    EXPECT_EQ(store.getInt("USER_BAN_ADS_KEY"), 1);
    // The stored forms are fixed here because existing saves depend on them. The time is the date
    // without separators, directly followed by the hour: 20310203 and 04:05:06.
    const std::pair<const char*, const char*> texts[] = {
        {"USER_BUY_GOLD_TIME_KEY", "2031020304:05:06"},
        {"RATE_CLOSETIME_KEY", "5000000000"},
        {"USER_RANK_BUFFS_KEY", "{\"a\":1}@{\"a\":2}"},
        {"USER_UNLOCK_SKINS_KEY", "0@46@3"},
        {"PLAYERUNLOCKSKINS", "1"},
        {"NETWORK_DUEL_SUITDATA", R"({"_avatarIndex":3,"_dressIndex":3,"_skinIndex":7})"}};
    for (const auto& [key, text] : texts) EXPECT_EQ(store.getString(key), text) << key;
    EXPECT_EQ(UserDataManager().rankBuffs, user().rankBuffs);
}

TEST_F(UserData, EveryListComesBackFromItsOwnKey) {
    using User = UserDataManager;
    // Pairs each list with the method that saves it, so one loop can cover them all. A new stored
    // list needs a row here.
    const std::pair<std::vector<int> User::*, void (User::*)()> lists[] = {
        {&User::UnlockSkins, &User::SaveUnlockSkins},
        {&User::Unlockframe, &User::SaveUnlockframe},
        {&User::Unlockpendant, &User::SaveUnlockpendant},
        {&User::unlockMapList, &User::SaveUnlockMapList},
        {&User::weaponVideoTimes, &User::SaveWeaponVideoTimes},
        {&User::skinVideoTimes, &User::SaveSkinVideoTimes},
        {&User::rankRewards, &User::SaveRankRewards},
        {&User::rankReceivedRewards, &User::SaveRankReceivedRewards},
        {&User::Claimframe, &User::SaveClaimframe},
        {&User::Claimpendant, &User::SaveClaimpendant}};
    // Gives each list different contents, {0, 1}, {0, 2} and so on, so two lists sharing a key
    // could not both come back right.
    int mark = 0;
    for (const auto& [list, save] : lists) {
        user().*list = {0, ++mark};
        (user().*save)();
    }
    // Made only after all the lists are saved. Reading each one straight after its own save would
    // miss a later save that overwrites it.
    const UserDataManager restarted;
    for (const auto& [list, save] : lists) EXPECT_EQ(restarted.*list, user().*list);
}

TEST_F(UserData, RecordsOutlastARestart) {
    // A reference to the live settings, so the changes below are what SaveSettingSaveData()
    // writes, and the comparison at the end is against the same object.
    auto& settings = user().settingSaveData;
    settings.twoPlayerFunDuelData.player2Weapon = 26;
    settings.levelDuelData.chapterId = 4;
    // The getter returns a reference, and the field checked after the restart is _player1Suit.
    settings.rankDuelData.getPlayer1Suit() = Suit(3, 3, 9);
    settings._frameid = 5;
    // One tick beyond midnight, which would be lost if the time were rounded on its way through
    // the store.
    settings.useTicketStartTime = engine::DateTime::of(2031, 2, 3).ticks + 1;
    user().SaveSettingSaveData();
    user().levelSaveData.rewardedChapterList.push_back({.chapterId = 2, .weaponId = 10});
    user().levelSaveData.levelArchive = {.chapterId = 3, .level = 2, .player1Weapon = 8};
    user().SaveLevelSaveData();
    // These two setters store their value themselves; no save call follows.
    user().networkDuelData.SetWeaponID(7);
    user().networkDuelData.SetMap(2);

    const UserDataManager restarted;
    // Comparing the whole record as JSON also covers the fields that this test does not set.
    EXPECT_EQ(engine::toJson(restarted.settingSaveData).dump(), engine::toJson(settings).dump());
    EXPECT_EQ(restarted.settingSaveData.rankDuelData._player1Suit, Suit(3, 3, 9));
    // The name inside the JSON belongs to the stored form: under another name, the value in an
    // existing save would no longer be found.
    EXPECT_THAT(store.getString("USER_SETTING_SAVE_DATA_KEY"), HasSubstr("\"_frameid\":5"));
    EXPECT_EQ(restarted.levelSaveData.rewardedChapterList.at(0).weaponId, 10);
    EXPECT_EQ(restarted.levelSaveData.levelArchive->player1Weapon, 8);
    EXPECT_EQ(restarted.networkDuelData.WeaponID(), 7);
    EXPECT_EQ(restarted.networkDuelData.Map(), 2);
}

TEST_F(UserData, UnreadableValuesReadAsTheirDefaults) {
    // The same cut-off JSON is planted under keys that hold a record, a time, a number and a list,
    // so each kind of reader meets text it cannot parse.
    for (const char* key : {"USER_SETTING_SAVE_DATA_KEY", "USER_LEVEL_SAVE_DATA_KEY", "NETWORK_DUEL_SUITDATA",
                            "USER_BUY_GOLD_TIME_KEY", "RATE_CLOSETIME_KEY", "USER_UNLOCK_SKINS_KEY"}) {
        store.setString(key, "{\"half");
    }
    // Damage within a list costs only the damaged pieces. The empty ones, the x and the number too
    // big for an int are dropped, and 1 and 4 remain.
    store.setString("USER_UNLOCK_MAP_KEY", "1@@x@99999999999@4@");

    EXPECT_EQ(user().settingSaveData.iconid, 46);
    EXPECT_TRUE(user().levelSaveData.unlockChapterList.empty());
    EXPECT_EQ(user().networkDuelData.PlayerSuit(), Suit(46, 46, 6));
    EXPECT_EQ(user().buyGoldTime.get(), engine::DateTime());
    EXPECT_EQ(user().rateClosetime.get(), 0);
    // Nothing in this list could be read, so it gets the {0} of a new player and is not left
    // empty.
    EXPECT_THAT(user().UnlockSkins, ElementsAre(0));
    EXPECT_THAT(user().unlockMapList, ElementsAre(1, 4));
}

TEST_F(UserData, SavedChoicesOutsideTheTablesFallBack) {
    ConfigsManager& tables = ConfigsManager::getInstance();
    // The first id past the end of the table, taken from the table itself so that it stays just
    // outside when maps are added.
    const int nextMap = tables.GetMapConfig().maps.back().id + 1;
    const int nextWeapon = tables.GetWeaponConfig().weapons.back().id + 1;
    // Mixes bad values with the good weapon 8, to show that each field is judged alone: 900
    // becomes 0, 8 stays, the level 40 comes down to 9, and the map and the suit fall back to 0.
    const std::string duels = R"({"player1Weapon": 900, "player2Weapon": 8, "aiLevel": 40, "map": )" +
                              std::to_string(nextMap) +
                              R"(, "_player1Suit": {"_avatarIndex": 900, "_dressIndex": 900, "_skinIndex": 18}})";
    store.setString("USER_SETTING_SAVE_DATA_KEY", R"({"name": "Ada", "iconid": 900, "_frameid": -2, "_pendantid": 3,
        "controllerType": 7, "bgmVolume": 50, "levelDuelData": {"chapterId": 0},
        "funDuelData": )" + duels + R"(, "twoPlayerFunDuelData": )" +
                                                      duels + "}");
    // The -1 is dropped from the chapters. The archive itself is kept, with its map -4 turned into
    // 0 and its missing aiLevel read as 1.
    store.setString("USER_LEVEL_SAVE_DATA_KEY",
                    R"({"unlockChapterList": [1, -1], "levelArchive": {"chapterId": 2, "map": -4}})");
    store.setInt("NETWORK_DUEL_WEAPONID", nextWeapon);

    const auto& settings = user().settingSaveData;
    EXPECT_EQ(settings.name, "Ada");
    // The pendant 3 is valid and stays beside the two that are reset.
    EXPECT_EQ(std::tuple(settings.iconid, settings._frameid, settings._pendantid), std::tuple(0, 0, 3));
    EXPECT_EQ(settings.controllerType, ControllerType::TwoHand);
    // A volume that is too high is brought down to the top of its range, 10, and not reset to a
    // default.
    EXPECT_EQ(settings.bgmVolume, 10);
    // Chapters count from 1, so 0 is raised to the first.
    EXPECT_EQ(settings.levelDuelData.chapterId, 1);
    // Both duels were planted with the same text, so the same rules must hold for each of them.
    for (const auto& duel : {settings.funDuelData, settings.twoPlayerFunDuelData}) {
        EXPECT_EQ(std::tuple(duel.player1Weapon, duel.player2Weapon, duel.map, duel.aiLevel), std::tuple(0, 8, 0, 9));
        EXPECT_EQ(duel._player1Suit, Suit(0, 0, 0));
    }
    EXPECT_THAT(user().levelSaveData.unlockChapterList, ElementsAre(1));
    EXPECT_EQ(user().levelSaveData.levelArchive->map, 0);
    EXPECT_EQ(user().levelSaveData.levelArchive->aiLevel, 1);
    EXPECT_EQ(user().networkDuelData.WeaponID(), 0);
}

TEST_F(UserData, ValuesThatNoPlayerReachesAreBroughtBack) {
    // Cyrillic letters take two bytes each in UTF-8. The kept name has 16 characters in 31 bytes,
    // so the limit counts characters; a cut at 16 bytes would leave 8 letters. The second name
    // tries the limit on a very long text.
    store.setString("USER_SETTING_SAVE_DATA_KEY",
                    R"({"name": "Шестнадцать букв и ещё", "playerName2": ")" + std::string(100'000, 'x') + "\"}");
    // 250 is kept while the largest int is dropped, so the limit for chapters lies somewhere
    // between them.
    store.setString("USER_LEVEL_SAVE_DATA_KEY", R"({"unlockChapterList": [1, 250, 2147483647]})");
    // The lowest int, which must come back as 0, since rank points do not go below that.
    store.setInt("USER_RANKPOINT_KEY", INT_MIN);

    EXPECT_EQ(user().settingSaveData.name, "Шестнадцать букв");
    EXPECT_EQ(user().settingSaveData.playerName2.size(), 16u);
    EXPECT_THAT(user().levelSaveData.unlockChapterList, ElementsAre(1, 250));
    EXPECT_EQ(user().rankPoint, 0);
}

TEST_F(UserData, ARefreshTakesUpWhatARestoreHasStored) {
    // Never saved, so the refresh must discard the 5 and not merge it with the stored list.
    user().UnlockSkins.push_back(5);
    store.setString("USER_UNLOCK_SKINS_KEY", "0@7");
    store.setString("USER_LEVEL_SAVE_DATA_KEY", R"({"unlockChapterList": [1, 2]})");
    user().Refresh();

    EXPECT_THAT(user().UnlockSkins, ElementsAre(0, 7));
    // Read through a new manager, which shows that the refresh did not write the old chapters over
    // the restored ones.
    EXPECT_THAT(UserDataManager().levelSaveData.unlockChapterList, ElementsAre(1, 2));
}

TEST_F(UserData, ScoresAreReportedWithTheLooksAndNeverWrap) {
    // Writes each report down as one line, so the order of the calls and all four arguments can be
    // compared at once.
    struct Boards : ProgressHooks {
        std::vector<std::string> reports;
        void reportScore(int overall, int weekly, const std::string& metadata, const std::string& kind) override {
            reports.push_back(engine::format("{0} {1} {2} {3}", kind, overall, weekly, metadata));
        }
    };
    const Boards& boards = device.provide<ProgressHooks, Boards>();
    user().settingSaveData._frameid = 5;
    user().FusionRankPoint = 10;
    // One below the largest int, so that adding 5 would overflow if the sum were not held at the
    // limit.
    user().TrophyNum = INT_MAX - 1;

    // From 10 points, +2 gives 12 with 2 for the week. Then -3 gives 9, while the week would be -1
    // and is held at 0. The cup ends at 2147483647 with 5 for the week.
    user().AddMedal(2);
    user().AddMedal(-3);
    user().AddCup(5);

    // The looks are packed into fixed places of three digits: the text begins with the icon 46 as
    // 046 and ends with the frame 5 as 005.
    EXPECT_THAT(boards.reports,
                ElementsAre("Medal 12 2 046000005", "Medal 9 0 046000005", "Trophy 2147483647 5 046000005"));
    // The career count only grows: the 2 medals won are in it, the 3 lost are not taken off.
    EXPECT_EQ(user().CareerMedalCount.get(), 2);
    EXPECT_TRUE(store.has("LASTCACHEDTIME_KEY"));
}

}  // namespace
