// An evening of somebody who has all modes open: everything that pays, by taps, against books that the test keeps.
#include "battle/round/game_begin.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "engine/services/parse.h"
#include "meta/friends/each_help_manager.h"
#include "session_test.h"
#include "ui/common/widgets/portrait.h"

using namespace engine;

namespace {
// Every audit checks that the level has stayed as it was. Of the gold, spinEachWheel later pays
// 300 for the second wheel.
constexpr int veteransLevel = 28, goldAtFirst = 1000;
constexpr int forAWin = 4, forALoss = 1;  // against easy computer players, and in the first divisions
constexpr int newPicture = 2, codeGold = 100;

// The same five figures serve as what the game holds and as what the test expects. Payments are
// checked as a whole, so a step that pays in a wrong kind, or in two kinds at once, fails too.
struct Books {
    int gold = 0;
    int things = 0;  // weapons, suits, maps, frames and pendants
    int trophies = 0;
    int rankPoints = 0;
    int friendPoints = 0;
    bool operator==(const Books&) const = default;
};

// GoogleTest finds this by argument-dependent lookup, so it has to stay in the namespace of Books.
// Without it a failed comparison would print the raw bytes of the struct.
void PrintTo(const Books& books, std::ostream* out) {
    *out << format("{0} gold, {1} things, {2} trophies, {3} rank points, {4} friend points", books.gold, books.things,
                   books.trophies, books.rankPoints, books.friendPoints);
}

// Each step method taps its way through one thing that pays and enters the expected pay in books.
// The test then calls audit, which compares books with what the game really holds.
struct Veteran : SessionTest {
    Veteran() {
        prepareVeteran(veteransLevel, goldAtFirst);
        launch();
        settleAtHome();
        // The opening balance is read from the game once it has settled, so whatever
        // prepareVeteran has unlocked is counted in, and later steps only need to enter the
        // changes.
        books = holdings();
    }

    // All five kinds of possession go into one number: weapons by asking for each configured row
    // whether it is locked, the rest by the length of the user's lists. A step therefore adds one
    // thing without having to know its kind.
    static Books holdings() {
        const auto& rows = ConfigsManager::getInstance().table<WeaponConfig>().weapons;
        const auto owned = std::ranges::count_if(rows, [](const auto& row) { return !weapons().isLocked(row.id); });
        const std::size_t things = owned + user().UnlockSkins.size() + user().unlockMapList.size() +
                                   user().Unlockframe.size() + user().Unlockpendant.size();
        return {gold(), int(things), user().TrophyNum, user().rankPoint,
                EachHelpManager::Instance().GetEachHelpScore()};
    }

    // The toolbar is compared as well, so gold that was booked but not redrawn fails. Books is
    // never set right from the holdings, which means that a difference found here shows again in
    // the audits that follow.
    void audit(const std::string& after) {
        EXPECT_EQ(holdings(), books) << "after " << after;
        EXPECT_EQ(grade().Level(), veteransLevel) << "a new grade would bring friend points";
        EXPECT_EQ(text("Toolbar/Right/Gold"), std::to_string(books.gold)) << "after " << after;
    }

    // The panel takes the tap only once it can be reached, hence the wait. Steps call this before
    // they go on to whatever the reward covers.
    static void closeReward(const std::string& name) {
        awaitReachable("LevelPassRewardView/Panel/Main");
        station(name);
        tap("LevelPassRewardView/Panel/Main");
    }

    static void leaveByTheToolbar() {
        tap("Toolbar/Left/Home", 1);
        settleAtHome();
    }

    // Wins all of the first chapter, then starts the second and leaves it in the middle of a
    // fight. That unfinished chapter is what the test resumes at its very end.
    void winAChapterAndBeginTheNext() {
        constexpr int fights = 3, itsGold = 40, itsTrophies = 5;
        tap("Second/Chapters");
        station("chapters");
        tap("Start");
        for (int fight = 0; fight < fights; ++fight) {
            pickAWeapon();
            // Bar 1 is the opponent's: emptying it wins the fight, as emptying bar 0 loses one in
            // the rank match.
            emptyBar(1);
            wait(1.5f);
            station("chapter-banner");
        }
        closeReward("chapter-reward");
        station("chapter-won");
        // Three fights at 4 gold each and the chapter's own 40 make 52.
        books.gold += fights * forAWin + itsGold;
        books.trophies += itsTrophies;
        ++books.things;  // its map
        tap("Buttons/Main", 1);
        EXPECT_THAT(text("Chapter/Number"), testing::HasSubstr("2"));
        tap("Start");
        pickAWeapon();
        tap("PauseButton");
        station("chapter-pause");
        tap("Home");
        // This way out has to keep the begun chapter, or there would be nothing to resume at the
        // end of the test.
        tap("Answers/No", 1);
        settleAtHome();
    }

    // Returns only after the fight has begun, so that the caller may empty a bar at once.
    static void pickAWeapon() {
        awaitReachable("Slot2");
        station("chapter-picker");
        tap("Slot2");
        awaitGo();
    }

    void winATeamBattle() {
        tap("First/Team");
        station("team");
        tap("Start", 1);
        tap("TwoPlayerControllerView/Panel/Main");
        station("team-versus");
        awaitGo();
        wait();
        station("team-fight");
        const Lineup& lineup = GameBegin::lineup();
        // An entrant's place in the lineup is also the number of his bar. Everybody whose team
        // differs from the first entrant's is emptied, so the loop holds for teams of any size.
        for (int index = 0; index < std::ssize(lineup.entrants); ++index)
            if (lineup.entrants[index].team != lineup.entrants.front().team) emptyBar(index);
        awaitReachable("EndMessage/Continue");
        wait();
        station("team-result");
        books.gold += forAWin;
        leaveByTheToolbar();
    }

    // The match earns gold for each battle and rank points at its end; the reward of the first
    // tier is then claimed in a second visit to the ranks.
    void playARankMatchAndClaimItsReward() {
        constexpr int firstTiersGold = 30;
        tap("Ranked");
        station("ranks");
        tap("Start");
        // Four wins and a loss bring 4 * 4 + 1 = 17 gold, and with the 30 claimed below the step
        // adds 47. The loss is there to check that it pays too, and less.
        for (const bool wins : {true, true, false, true, true}) {
            awaitGo();
            emptyBar(wins ? 1 : 0);
            books.gold += wins ? forAWin : forALoss;
            awaitReachable("EndMessage/Continue");
            wait();
            station("rank-battle");
            goOn();
        }
        awaitReachable("Buttons/Home");
        station("rank-result");
        // The points are taken from the result screen and not from a constant, so the audit checks
        // that what was shown is also what was booked. The check below keeps a gain of nothing
        // from passing.
        books.rankPoints += std::stoi(text("Gain/Score"));
        EXPECT_GT(books.rankPoints, 0);
        tap("Buttons/Home", 1);
        settleAtHome();
        tap("Ranked");
        tap("Tiles/Rewards");
        station("rank-rewards");
        tap(firstRankReward());
        closeReward("rank-reward");
        books.gold += firstTiersGold;
        tap("DivisionRewardDialog/Panel/Close");
        leaveByTheToolbar();
    }

    // Looked up anew at each call, because the test opens the dialog twice and needs the button as
    // it is then.
    static Object& firstRankReward() { return *object("Contents/Cells").children().front()->find("Claim"); }
    // Pass levels count from 1 and the children from 0, so level 1 is the child at 0.
    static Object& passButton(int passLevel, std::string_view path) {
        return *object("Levels").children().at(passLevel - 1)->find(path);
    }

    // One level pays twice: a thing from the free row, and 40 gold from the bonus row, which is
    // claimed after the bonus has been opened by watching.
    void claimAPassLevel() {
        constexpr int itsBonusGold = 40;
        tap("Grade/Pass");
        station("pass");
        tap(passButton(1, "Free/Claim"));
        closeReward("pass-reward");
        ++books.things;
        tap("BonusName/Watch");
        closeReward("pass-opened");
        tap(passButton(1, "Bonus/Claim"));
        closeReward("pass-bonus");
        books.gold += itsBonusGold;
        tap("LevelPassView/Safe/Back");
    }

    // The amount is the caller's to give, since it depends on the day: 20 for the first gift, 25
    // for the second, and 20 again on the next day.
    void takeAGift(int itsGold) {
        tap("Toolbar/Right/Shop");
        station("shop");
        // An ad that is closed early must pay nothing. Nothing is entered for it, so a gift given
        // here would show in the next audit as too much gold.
        phone().ads = Phone::Ad::closed;
        tap("Watch");
        phone().ads = Phone::Ad::watched;
        tap("Watch");
        closeReward("gift");
        books.gold += itsGold;
        tap("ShopMainView/Safe/Back");
    }

    /// Enters what the popup says has been won.
    void spin(const std::string& wheel, const std::string& button) {
        // A wheel whose button is out of reach is first brought forward by a tap near the right
        // edge, at that wheel's own height.
        if (!reachable(wheel + "/Buttons/" + button)) hand::tap(Vec2{1260, middle(wheel).y}, 1);
        station("wheel-" + wheel);
        tap(wheel + "/Buttons/" + button, 2);
        station("spin");
        awaitReachable("LevelPassRewardView/Panel/Main");
        // The card has to be read before the popup is closed. A card that says 50 adds 50 gold;
        // one whose text is no number counts as one thing.
        if (const auto amount = parseInt(trimmed(text("Shelf/Cards")))) books.gold += *amount;
        else ++books.things;
        closeReward("prize-" + wheel);
    }

    static void lookAtFriendsAndLeaders() {
        tap("Tools/Friends");
        station("friends");
        tap("Safe/Back");
        tap("Tools/Leaders", 1);
        station("leaders");
        tap("Safe/Back");
    }

    // The prizes are entered by spin and the prices here: nothing for the first wheel, 300 gold
    // for the second and 30 friend points for the third. Books is right again only after the last
    // line, so no audit may come in between.
    void spinEachWheel() {
        constexpr int secondWheelsGold = 300, friendsWheelsPoints = 30;
        tap("Tools/Wheel", 1);
        spin("Wheel1", "Free");
        spin("Wheel2", "Pay");
        books.gold -= secondWheelsGold;
        spin("Friends", "Pay");
        books.friendPoints -= friendsWheelsPoints;
        tap("TurnTableMainView/Safe/Back");
    }

    // What follows is left to the caller, because the first use of the code opens a reward and the
    // second must not pay.
    static void redeem() {
        write("Player/Code", "HELLOSTICK");
        tap("Redeem");
    }

    void redeemACodeAndWearANewPicture() {
        tap("Left/Profile");
        station("profile");
        redeem();
        tap("CommonRewardView/Panel/Main");
        books.gold += codeGold;
        tap("Player/Picture");
        tap(format("Pictures/Cards/{0}", newPicture));
        station("pictures");
        tap("Preview/Save");
        tap("PlayerDataView/Safe/Back");
    }

    // Taken from the portrait that is on display, so it tells whether a saved picture has reached
    // the screen, also after a restart.
    static std::string pictureInTheToolbar() { return component<Portrait>("Left/Profile").imgIcon->picture; }

    // Goes back to what has been paid already and enters nothing in books. The audit after it must
    // therefore find no gain but that of the next gift.
    void tryToBePaidAgain() {
        tap("Grade/Pass");
        EXPECT_FALSE(passButton(1, "Free/Claim").active() || passButton(1, "Bonus/Claim").active());
        tap("LevelPassView/Safe/Back");
        tap("Ranked");
        tap("Tiles/Rewards");
        EXPECT_FALSE(firstRankReward().active());
        tap("DivisionRewardDialog/Panel/Close");
        leaveByTheToolbar();
        tap("Tools/Wheel", 1);
        EXPECT_FALSE(shown("Wheel1/Buttons/Free"));
        tap("TurnTableMainView/Safe/Back");
        tap("Left/Profile");
        redeem();
        tap("PlayerDataView/Safe/Back");
    }

    // What the player ought to hold by now. After the constructor only the steps change it.
    Books books;
};
}  // namespace

// Up to the wheels the steps bring 52 + 4 + 47 + 40 + 20 = 163 gold. The order matters: the second
// tries need everything claimed before, and the last lines need the chapter that the first step
// left unfinished.
TEST_F(Veteran, IsPaidOnceForEverythingAndFindsItAllAfterARestart) {
    const std::string oldPicture = pictureInTheToolbar();
    winAChapterAndBeginTheNext();
    audit("the chapter");
    winATeamBattle();
    audit("the team battle");
    playARankMatchAndClaimItsReward();
    audit("the rank match");
    claimAPassLevel();
    audit("the pass");
    takeAGift(20);
    audit("the gift");
    lookAtFriendsAndLeaders();
    spinEachWheel();
    audit("the wheels");
    redeemACodeAndWearANewPicture();
    audit("the code");
    const std::string picture = pictureInTheToolbar();
    EXPECT_NE(picture, oldPicture);

    // From here on the game has only what it saved, while books lives on in the fixture. Anything
    // that was paid but not stored is missing in the audit.
    launch();
    settleAtHome();
    audit("the restart");
    EXPECT_EQ(pictureInTheToolbar(), picture);
    tryToBePaidAgain();
    takeAGift(25);
    audit("the second tries, and the day's second gift");

    // A full day later the count of gifts has begun again, so the amount falls from 25 back to 20.
    the<WallClock>().advance(TimeSpan::fromHours(24));
    takeAGift(20);
    audit("the next day's first gift");
    tap("Second/Chapters", 1.5f);
    station("resume");
    tap("Resume", 1);
    awaitGo();
    EXPECT_EQ(settings().levelDuelData.chapterId, 2);
}
