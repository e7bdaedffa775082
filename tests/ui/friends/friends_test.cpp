/*
 * Drives the panel on which friends team up and earn points, and the wheel on which those points
 * are spent. The tests run against three kinds of service: none, where the panel leaves out the
 * IDs; IdleGateway, which is connected but grants nothing; and ScriptedGateway, which notes
 * requests and answers when told to. A gateway has to be provided before the panel opens. State
 * passes through preferences, EachHelpManager and the config tables, which tests change before
 * they open a screen.
 */
#include <gmock/gmock.h>

#include "data/configs/configs_manager.h"
#include "data/configs/each_help_config.h"
#include "data/configs/weapon_config.h"
#include "engine/services/language.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "meta/friends/each_help_gateway.h"
#include "meta/friends/each_help_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "platform/account/comment_manager.h"
#include "support/home_test.h"
#include "ui/rewards/card.h"
#include "ui/wheels/openers.h"

using namespace engine;
using namespace testing;

namespace {

struct Friends : HomeTest {
    void open() {
        goHome();
        tap("Tools/Friends");
    }
    // The IDs lie further down the panel. The extra second lets the list scroll there before a
    // test touches them.
    void openIds() {
        open();
        tap("MorePoints", 1);
    }
    static EachHelpManager& friends() { return EachHelpManager::Instance(); }
    static ConfigsManager& tables() { return ConfigsManager::getInstance(); }
    static std::string said(const std::string& key) { return the<Language>().text(key); }
    // Counts the spins of turntable 3, the first of the friends' wheels.
    static int spins() { return VyrTurnTableManager::GetInstance().GetTurnTableTotalRewardCount(3); }
};

/// Connected, but beyond the checks that need no service it grants nothing.
struct IdleGateway : FirebaseEachHelpManager {
    bool HasService() const override { return true; }
};

struct FriendsWithIdleService : Friends {
    FriendsWithIdleService() {
        // This gateway would not answer a request for an account, so the preference says that
        // there is one already, and MorePoints can scroll at once.
        device.provide<FirebaseEachHelpManager, IdleGateway>();
        the<Preferences>().setInt("isCreateAcountKey", 1);
    }
};

/// Notes what is asked of it, and grants the last request when the test says so.
struct ScriptedGateway : IdleGateway {
    std::vector<std::string> requests;
    Callback pending;

    // Empties pending before it calls, because the callback may ask for the next thing at once.
    // Cleared afterwards, that new request would be lost.
    void grant() { std::exchange(pending, {})(); }
    // Keeps every request in the list but just the latest callback, so a second request before a
    // grant replaces the first one's answer.
    void ask(std::string request, const Callback& granted) {
        requests.push_back(std::move(request));
        pending = granted;
    }

    // The callbacks for a refusal are left unnamed here and below: this gateway can grant or stay
    // silent, but not refuse.
    void CheckPlayerId(const std::string&, const Callback& isFree, const Callback&) override { ask("id", isFree); }
    void CreateAccount(const Callback& done, const Callback&) override { ask("account", done); }
    void BindAccount(const std::string& id, const Callback& done, const Callback&) override { ask("bind " + id, done); }
    void DownLoadScore(const Callback& done) override { ask("score", done); }
    void UnBindAccount(const Callback& done, const Callback&) override { ask("unbind", done); }
};

struct FriendsWithService : Friends {
    // The gateway is a member with an initialiser, so it is in place before this body calls
    // friends().
    FriendsWithService() { friends().isFirstOpen = false; }

    // Goes on until nothing is pending, as one answer can lead to the next request: "id" granted
    // leads to "account". The second at the end leaves time for the scroll.
    void grantAll() {
        while (service.pending) service.grant();
        wait(1);
    }

    ScriptedGateway& service = device.provide<FirebaseEachHelpManager, ScriptedGateway>();
};

}  // namespace

TEST_F(FriendsWithService, MorePointsScrollsOnOnceThereIsAnAccount) {
    const struct {
        const char* friendId;
        bool hasAccount;
        // A newcomer has an ID checked and then an account made. With a friend stored the check
        // falls away, and with an account just the score is fetched.
        std::vector<std::string> requests;
    } cases[] = {{"", false, {"id", "account"}}, {"a_2", false, {"account"}}, {"", true, {"score"}}};
    for (const auto& [friendId, hasAccount, requests] : cases) {
        the<Preferences>().setString("BindingEachHelpIDKey", friendId);
        the<Preferences>().setInt("isCreateAcountKey", hasAccount);
        // Forgets the events of the previous case, so that each case can expect exactly one.
        phone.forget();
        openIds();
        EXPECT_TRUE(reachable("MorePoints"));
        // As long as the service has not answered, the panel neither scrolls nor reports that it
        // did.
        EXPECT_EQ(sent("EachHelp_morepoint"), 0);

        grantAll();
        // Takes the list and leaves it empty for the next case.
        EXPECT_EQ(std::exchange(service.requests, {}), requests);
        EXPECT_TRUE(reachable("Copy"));
        EXPECT_THAT(component<TextField>("Own/Id").text, StartsWith("a_"));
        EXPECT_EQ(sent("EachHelp_morepoint"), 1);
    }
}

TEST_F(FriendsWithService, TeamingUpLocksTheFriendsIdUntilTheySplitUp) {
    const auto storeFriend = [](const std::string& id) {  // as a service does before it answers
        the<Preferences>().setString("BindingEachHelpIDKey", id);
        friends().SetIsBindAcount(!id.empty());
    };
    open();
    write("Friend/Id", "a_2");
    tap("Link");
    tap("Answers/Yes");
    storeFriend("a_2");
    grantAll();
    EXPECT_TRUE(component<TextField>("Friend/Id").locked);
    EXPECT_FALSE(component<Button>("Link").interactable);

    tap("Unlink");
    // Stored before the answer, since the panel fills its fields from here once the answer
    // arrives.
    storeFriend("");
    grantAll();
    EXPECT_THAT(service.requests, ElementsAre("bind a_2", "unbind", "score"));
    EXPECT_EQ(component<TextField>("Friend/Id").text, "");
    EXPECT_TRUE(component<Button>("Link").interactable);
}

TEST_F(FriendsWithService, AnAnswerMayComeAfterThePanelHasClosed) {
    openIds();
    // Leaves while the first request is still open. Its answer must still lead to the account, but
    // without the panel there is nothing to scroll and no event to send.
    goHome();
    grantAll();
    EXPECT_THAT(service.requests, ElementsAre("id", "account"));
    EXPECT_EQ(sent("EachHelp_morepoint"), 0);
}

TEST_F(Friends, WithoutAServiceTheWheelIsLeftAndThePointsOfNewLevels) {
    open();
    EXPECT_THAT(text("Season/Alone"), HasSubstr("30 friend points"));
    EXPECT_FALSE(shown("Ids") || shown("MorePoints") || shown("Help"));
    EXPECT_THAT(look::problems(object("PlayerEachHelpView")), IsEmpty());
    tap("ToWheel");
    EXPECT_TRUE(shown("TurnTableMainView"));
}

TEST_F(FriendsWithIdleService, MorePointsScrollsOnAndTheArrowLeadsBack) {
    openIds();
    EXPECT_TRUE(reachable("Link"));
    EXPECT_EQ(sent("EachHelp_morepoint"), 1);
    EXPECT_THAT(look::problems(object("PlayerEachHelpView")), IsEmpty());
    tap("Up", 1);
    EXPECT_TRUE(reachable("MorePoints"));

    // Scrolls by finger, past the button, so that the arrow has to find the top (1) from a place
    // to which no button led.
    hand::drag({640, 520}, {640, 140});
    wait(2);
    tap("Up", 1);
    EXPECT_NEAR(component<ScrollView>("Panel/List").position().y, 1, 0.001f) << "also after a finger has scrolled";
}

TEST_F(FriendsWithIdleService, TeamingUpNeedsAnIdAndAYes) {
    friends().SetPlayerEachHelpID("a_1");
    openIds();
    tap("Copy");
    EXPECT_EQ(the<Clipboard>().text(), "a_1");
    tap("Link");
    EXPECT_EQ(toast(), said("EachHelpEvent/IDEmpty"));

    // Clears away the toast from above, or the check for an empty toast after "No" would find the
    // old one.
    ui::dialogLayer()->destroyChildren();
    write("Friend/Id", "a_1");
    tap("Link");
    tap("Answers/No");
    EXPECT_EQ(toast(), "");
    // The yes goes through to the check of the ID, which is refused because it is the player's
    // own.
    tap("Link");
    tap("Answers/Yes");
    EXPECT_EQ(toast(), said("EachHelpEvent/IDSelfError"));
}

TEST_F(FriendsWithIdleService, AFreshFriendCanBeNeitherChangedNorLeft) {
    the<Preferences>().setString("BindingEachHelpIDKey", "a_2");
    // Dates the bond to this moment. While it is so fresh neither button may work: Link because
    // there is a friend, Unlink because it is too early to leave.
    the<Preferences>().setString("BINDEACHHELPIDTIMEKEY", the<WallClock>().now().toText("yyyy-MM-dd HH:mm:ss"));
    openIds();
    EXPECT_EQ(component<TextField>("Friend/Id").text, "a_2");
    EXPECT_TRUE(component<TextField>("Friend/Id").locked);
    EXPECT_FALSE(component<Button>("Link").interactable);
    EXPECT_FALSE(component<Button>("Unlink").interactable);
    EXPECT_TRUE(friends().isBindAcount());
}

TEST_F(FriendsWithIdleService, RefreshesAtMostEveryFiveSeconds) {
    friends().SetPlayerEachHelpID("a_1");
    open();
    // Tells by a planted number whether a tap refreshed: one that goes through turns the 4 into 0,
    // one that comes too early leaves the 4.
    const auto refreshes = [] {  // this service finds nobody
        friends().SetBindPlayerCount(4);
        tap("Refresh");
        return friends().bindPlayerCount() == 0;
    };
    wait(5);
    EXPECT_TRUE(refreshes());
    // Follows at once on a refresh that worked, so it must be refused.
    EXPECT_FALSE(refreshes());
    wait(5);
    EXPECT_TRUE(refreshes());
}

TEST_F(FriendsWithIdleService, TheFilmNeedsALinkAndTheHelpCloses) {
    open();
    EXPECT_FALSE(shown("Film"));
    tap("Help");
    tap("PlayerEachHelpTipView/Panel/Main");
    EXPECT_FALSE(shown("PlayerEachHelpTipView"));

    deliver("EachHelpYtbUrl", "https://example.org/film");
    // Opened anew, as the link arrived after the panel was built and the button shows only with a
    // link.
    open();
    tap("Film");
    EXPECT_THAT(openedLinks(), ElementsAre("https://example.org/film"));
}

TEST_F(Friends, TheShowcaseLeavesOutWeaponsThatAreSwitchedOff) {
    auto& weapons = tables().table<WeaponConfig>().weapons;
    // Sets both flags whatever the table says: 64 has to be left out, and 55 has to appear.
    weapons[64].isDisable = true;
    weapons[55].isDisable = false;
    open();
    std::vector<std::string> names;
    for (const ui::Card* const card : object("Showcase").allBelow<ui::Card>()) names.push_back(card->caption->shown());
    EXPECT_THAT(names, ElementsAre(said("WEAPON/Weapon55"), said("Hero/Hero34"), said("Hero/Hero45")));
}

TEST_F(Friends, ASpinCostsItsPointsAndNoGold) {
    Common::CommentManager::finishedComment();  // or a weapon as the prize would bring up the rating
    // A spin costs 30, so 59 pay for one and leave 29, one too few for another.
    friends().SetPlayerEachHelpScore(59);
    const int before = gold();
    open();
    tap("ToWheel", 1.5f);
    tap("Friends/Buttons/Pay");
    EXPECT_TRUE(shown("TurnTableView"));
    EXPECT_EQ(text("Friends/Points"), "29");
    EXPECT_EQ(text("Season/Points/Count"), "29");
    // Fatal on failure, because the next step taps a button of this view.
    ASSERT_TRUE(waitUntil([] { return shown("LevelPassRewardView"); }));
    wait();
    tap("LevelPassRewardView/Panel/Main");
    // Not an equality, since the prize may itself be gold. The balance just must not fall.
    EXPECT_GE(gold(), before);

    tap("Friends/Buttons/Pay");
    EXPECT_EQ(toast(), said("EachHelpEvent/NoPoint"));
    EXPECT_EQ(spins(), 1);

    friends().SetPlayerEachHelpScore(60);
    tap("Friends/Buttons/Pay");
    EXPECT_EQ(text("Friends/Points"), "0");
    EXPECT_EQ(spins(), 2);
}

TEST_F(Friends, ASeasonPastTheLastWheelShowsTheLastAndTheArrowsPageThroughThem) {
    auto& wheels = tables().table<TurnTableConfig>().turnTableDataConfigs;
    wheels.resize(3);
    // Makes a second friends' wheel from a copy of the third turntable, with an ID and a price of
    // its own. The price, 45 against 30, shows which of the two is on screen.
    wheels.push_back(wheels.back());
    wheels.back().turnTableID = 4;
    wheels.back().price = 45;
    // Far beyond the wheels there are, so the last one has to stand in, and Next has nowhere to
    // go.
    tables().table<EachHelpConfig>().currentSession = 9;
    UIHandler::ShowTurnTableMainView(3);
    wait(1.5f);
    EXPECT_EQ(text("Friends/Title"), "Friends' Wheel 2");
    EXPECT_EQ(text("Friends/Buttons/Pay/Label/Price"), "45");
    EXPECT_FALSE(component<Button>("Seasons/Next").interactable);

    tap("Seasons/Previous");
    EXPECT_EQ(text("Seasons/Page"), "1");
    EXPECT_EQ(text("Friends/Buttons/Pay/Label/Price"), "30");
    EXPECT_EQ(sent("spin_seasonchange"), 1);
    tap("Friends/Chances");
    EXPECT_TRUE(shown("ProbabilityShowView"));
}
