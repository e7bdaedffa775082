// Redeem codes and the points that friends earn.
#include "data/player/aes_manager.h"
#include "data/player/player_data_base.h"
#include "data/player/player_data_manager.h"
#include "engine/services/desktop.h"
#include "meta/account/reload.h"
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;

namespace {

struct Codes : ProgressTest {
    Codes() {
        // GIFT pays 100 once, care pays 5 up to twice and only in its personal form, and ALL gives
        // reward 9 once.
        Edit<RedeemConfig>([](RedeemConfig& table) {
            table.redeemInfos = {{"GIFT", 1, 100, 1, false}, {"care", 1, 5, 2, true}, {"ALL", 9, 0, 1, false}};
        });
    }
    static std::string Personal(const std::string& player, const std::string& rest) {
        // A personal code is the player's id, the code and a tail, joined by commas and encrypted.
        // The tail tells two codes for the same reward apart.
        return AESManager::GetInstance().AESEncrypt(player + "," + rest).value();
    }
};

TEST_F(Codes, PayOnlyTheRightPlayerAndOnlySoOften) {
    const std::string me = PlayerDataManager::GetInstance().PlayerDataID;
    struct Case {
        std::string typed;
        int pays;
        std::string notice;
    };
    // The order matters, since each use counts for the lines after it. For care, the plain word,
    // another player's id and a code without a tail are refused. Tail a pays once and b pays
    // again, which reaches the limit of two, so c is turned down.
    const Case cases[] = {{"", 0, "DC/CodeEmpty"},
                          {"gift", 0, "DC/CodeErrer"},
                          {"GIFT", 100, ""},
                          {"GIFT", 0, "DC/CodeMax"},
                          {"USER_GOLD_KEY", 0, "DC/CodeMax"},
                          {"care", 0, "DC/CodeErrer"},
                          {Personal("Player1", "care,a"), 0, "DC/CodeErrer"},
                          {Personal(me, "care"), 0, "DC/CodeErrer"},
                          {Personal(me, "care,a"), 5, ""},
                          {Personal(me, "care,a"), 0, "DC/CodeMax"},
                          {Personal(me, "care,b"), 5, ""},
                          {Personal(me, "care,c"), 0, "DC/CodeMax"}};
    EXPECT_EQ(codes().GetEventStr(), "0");
    for (const Case& entry : cases) {
        // Gives the index of the case, which works because entry is a reference into the array and
        // not a copy.
        SCOPED_TRACE(&entry - cases);
        // Restarting before each code means that earlier uses have to come from the save.
        Restart();
        const int before = gold().getGold();
        codes().RedeemCDK(entry.typed);
        EXPECT_EQ(gold().getGold() - before, entry.pays);
        EXPECT_EQ(screens().notices.empty() ? "" : screens().notices.back(), entry.notice);
        EXPECT_EQ(screens().rewardViews.empty(), entry.pays == 0);
    }
    EXPECT_EQ(codes().GetEventStr(), "GIFT_1,care_2,");
}

TEST_F(Codes, EverythingIsUnlockedForGoodAndNoGradeIsLowered) {
    // Makes room for grades above the 40 that the code grants, so that 45 can be reached below.
    Edit<GradeConfig>([](GradeConfig& table) { table.list.resize(50, table.list.back()); });
    codes().RedeemCDK("ALL");
    Restart();
    EXPECT_EQ(grade().Level(), 40);
    EXPECT_TRUE(user().banAds.get());
    EXPECT_THAT(weapons().getLockedWeaponList(), ElementsAre(0));
    EXPECT_THAT(skins().getLockSkinList(), IsEmpty());
    EXPECT_EQ(user().unlockMapList.size(), tables().GetMapConfig().maps.size());

    grade().SetLevel(45);
    // The same reward again, at a grade that is already higher: it may raise a player to 40 but
    // not pull him down to it.
    codes().GetReward({9}, {0});
    EXPECT_EQ(grade().Level(), 45);
}

TEST_F(Codes, TheSmallRewardsReachTheirOwners) {
    // The two lists go together by position: 6 gives frame 11, 7 gives pendant 12, 8 gives 3
    // experience, 10 gives 4 tickets and 11 gives 60 points. There is no reward 77, and it must
    // not disturb the others.
    codes().GetReward({6, 7, 8, 10, 11, 77}, {11, 12, 3, 4, 60, 1});
    Restart();
    EXPECT_TRUE(skins().checkFrameIsUnlock(11) && skins().checkPendantIsUnlock(12));
    EXPECT_EQ(grade().Exp(), 3);
    EXPECT_EQ(user().settingSaveData.ticketNum, 3 + 4);
    EXPECT_EQ(friends().GetEachHelpScore(), 60);
}

TEST_F(Codes, AfterASignInTheManagersFollowTheRestoredSave) {
    codes().RedeemCDK("GIFT");
    // Nothing of this is owned yet, otherwise the checks after the sign-in would prove nothing.
    EXPECT_FALSE(weapons().IsUnlock(10) || maps().isUnlock(3) || pass().CanReceive || ranks().getCurrRank() > 1);
    // Written straight into the preferences, past the managers, which still hold the old state
    // until the reload.
    preferences().setString("player.weapons", "8,10");
    preferences().setString("USER_UNLOCK_MAP_KEY", "3");
    preferences().setString("USER_UNLOCK_SKINS_KEY", "0@11");
    preferences().setInt("PlayerGrade_Level", 7);
    preferences().setInt("USER_RANKPOINT_KEY", 400);
    PlayerDataBase::Instance().record.emplace();

    reloadAfterSignIn();
    EXPECT_TRUE(weapons().IsUnlock(10) && maps().isUnlock(3) && skins().checkSkinIsUnlock(11));
    // Neither is in the restored lists, so the reload has to add them.
    EXPECT_TRUE(maps().isUnlock(1) && skins().checkSkinIsUnlock(46)) << "what everybody has";
    EXPECT_TRUE(pass().CanReceive);
    EXPECT_GT(ranks().getCurrRank(), 1);
    EXPECT_EQ(codes().GetEventStr(), "0");
    // The event string began afresh with the new record, yet the code still counts as used.
    codes().RedeemCDK("GIFT");
    EXPECT_THAT(screens().notices, ElementsAre("DC/CodeMax"));
}

using Friends = ProgressTest;

TEST_F(Friends, EarlierGradesCountAndTheBalanceNeverShowsADebt) {
    Edit<EachHelpConfig>([](EachHelpConfig& config) { config.selfUpPoint = 5; });
    // Seven grades at five points each make 35, worked out without anything being stored.
    grade().SetLevel(7);
    EXPECT_EQ(friends().GetEachHelpScore(), 35);
    EXPECT_FALSE(preferences().has("PlayerEachHelpScoreKey"));
    // 35 less 50 is a debt of 15, shown as 0 but still kept. The 20 added next leave 5, and the
    // upgrade's 5 make the 10 expected below; had the debt been dropped, it would be 25.
    friends().SetCostScore(50);
    EXPECT_EQ(friends().GetEachHelpScore(), 0);
    friends().AddEachHelpScore(20);
    friends().SetIsBindAcount(true);
    grade().OnUpgrade(grade().UpradeExp());
    EXPECT_EQ(friends().GetEachHelpScore(), 10);
    EXPECT_EQ(friends().BindAccountLevel(), 1);
}

TEST_F(Friends, WithoutAServiceRequestsFailAtOnceAndSaySo) {
    int failures = 0;
    // Reaching this callback at all fails the test.
    const auto succeed = [] { ADD_FAILURE(); };
    const auto fail = [&] { ++failures; };
    friends().SetPlayerEachHelpID("me");
    friends().BindAccount("me", succeed, fail);
    friends().BindAccount("you", succeed, fail);
    friends().CreateAccount(succeed, fail);
    // No time has passed since the calls, so all three must have failed on the spot. One's own id
    // gets a notice of its own.
    EXPECT_EQ(failures, 3);
    EXPECT_FALSE(friends().isBindAcount());
    EXPECT_THAT(screens().notices,
                ElementsAre("EachHelpEvent/IDSelfError", "EachHelpEvent/NoService", "EachHelpEvent/NoService"));
}

TEST_F(Friends, IdsAreCopiedOnceThereIsOne) {
    friends().CopyAccount();
    // The id ends in the last eight digits of this time, here 00000042, after eight others that
    // the pattern leaves open.
    wallClock().set(engine::DateTime::fromUnixMilliseconds(1'900'000'000'042));
    friends().SetPlayerEachHelpID(friends().GetRandomId());
    friends().CopyAccount();
    EXPECT_THAT(engine::the<engine::Clipboard>().text(), MatchesRegex("a_[0-9]{8}00000042"));
    EXPECT_THAT(screens().notices, ElementsAre("EachHelpEvent/NoService", "EachHelpEvent/CopySucceeded"));
}

TEST_F(Friends, ABindingHoldsForSevenDays) {
    EXPECT_TRUE(friends().CheckCanUnBind());
    // At the test's clock this is just short of seven days ago, and one more hour completes them.
    // With no time stored, as above, nothing holds the player.
    preferences().setString("BINDEACHHELPIDTIMEKEY", "2031-03-03 12:00:00");
    EXPECT_FALSE(friends().CheckCanUnBind());
    wallClock().advance(engine::TimeSpan::fromHours(1));
    EXPECT_TRUE(friends().CheckCanUnBind());
}

}  // namespace
