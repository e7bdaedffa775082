// A new player's first day, from the very first launch, by taps and the fight's real controls alone.
#include "battle/modes/tutorial.h"
#include "battle/round/game_begin.h"
#include "session_test.h"

using namespace engine;
using Guide::Lesson;

namespace {
constexpr int firstMap = 1, bat = 8, weaponOnSale = 10, salePrice = 30, startingGold = 15, videoChannelGold = 20;

struct FirstDay : SessionTest {
    static Lesson lesson() { return Guide::GameBegin::GetInstance()->lesson(); }

    // Uses finger 1, which leaves the buttons to another finger. The stick is pressed in its
    // middle, pulled by the given way, held there and let go where it was pulled to.
    static void pushStick(Vec2 way, float seconds) {
        const Vec2 stick = middle("LeftJoystick");
        hand::press(stick, 1);
        hand::move(stick + way, 1);
        wait(seconds);
        hand::lift(stick + way, 1);
    }

    /// As a newcomer would: at the opponent, up and down, and the buttons now and then.
    static void flailUntilTheRoundEnds() {
        // A limit for a round that never ends: 1000 beats of 0.3 s are at least 300 s of play.
        constexpr int patience = 1000;
        awaitGo();
        for (int beat = 0; beat < patience && Fighters::roundRuns(); ++beat) {
            // Asked anew on every beat, because the fighters may have passed each other.
            const float towards = fighter(1).position().x > fighter(0).position().x ? 80 : -80;
            pushStick({towards, beat % 2 ? 40.f : -60.f}, 0.3f);
            // Beats 0, 4, 8 jump, beats 2, 6, 10 use the skill, and odd beats only move.
            if (beat % 2 == 0) tap(beat % 4 ? "Skill" : "Jump", 0);
        }
    }

    static void passTheTutorial() {
        ASSERT_EQ(scene(), "Guide");
        await("the first lesson", [] { return lesson() == Lesson::Move; });
        wait();
        station("tutorial");
        pushStick({80, 0}, 1.5f);
        for (const auto& [wanted, button] :
             {std::pair{Lesson::Jump, "Jump"}, {Lesson::Shield, "Shield"}, {Lesson::Skill, "Skill"}}) {
            // A button is tapped only after its lesson has begun, so the lessons have to come in
            // this very order.
            await(button, [&] { return lesson() == wanted; });
            wait();
            tap(button);
        }
        // Flailing may lose, so up to ten rounds are fought. If none brings the last lesson to its
        // end, the wait for the name page fails.
        for (int tries = 0; tries < 10 && lesson() != Lesson::Done; ++tries) flailUntilTheRoundEnds();
        wait(1.5f);
        station("tutorial-won");
        awaitReachable("PlayerNameView/Panel/Main");
    }

    static void giveName() {
        write("Contents/Name", "Ada");
        station("name");
        tap("PlayerNameView/Panel/Main");
        station("first-home");
        tap("Tip/Close");
    }

    static void setUpAFight() {
        tap("Modes/Fight");
        tap("MapPicker");
        tap(format("Map{0}", firstMap));
        station("maps");
        tap("MapSelectView/Panel/Main");
        tap("LeftPickers/Weapons", 3.5f);  // the list shows itself off once
        tap(format("Weapon{0}", bat));
        station("board");
        tap("LeftBoard/Sheet/Close", 1);
        station("fun");
    }

    /// Ends on the result page. Answers with the gold that the result pages have promised.
    static int fightUntilWon() {
        // Lost rounds count too, since their result pages also promise gold.
        int promised = 0;
        tap("Start");
        station("versus");
        for (int tries = 0; tries < 10; ++tries) {
            flailUntilTheRoundEnds();
            awaitReachable("EndMessage/Continue");
            wait(1);
            // Read before going on, which leaves the page.
            promised += std::stoi(text("Middle/Panel/Gold/Amount"));
            // Leaving the loop here keeps the winning result page open for the caller.
            if (fighter(0).alive()) break;
            goOn();
        }
        EXPECT_TRUE(fighter(0).alive());
        station("result");
        return promised;
    }

    static void leaveTheFight() {
        tap("Toolbar/Left/Home");
        station("quit");
        tap("Answers/No", 1);
        station("back");
        settleAtHome();
    }

    static void buyAWeapon() {
        // The gift comes before the purchase: 15 + 20 = 35 gold cover the price of 30 whatever the
        // fights have paid.
        tap("Tools/Videos");
        station("video-channel");
        tap("CommonRewardView/Panel/Main");
        tap("Modes/Fight");
        tap("LeftPickers/Weapons");
        tap(format("Weapon{0}", weaponOnSale));
        station("unlock");
        tap("Ways/Buy", 1);
        station("bought");
        tap("GetItemDialog/Panel/Main");
        station("after-buying");
        tap("Toolbar/Left/Home");
    }

    // Returns right after the restart is accepted; where the game comes up again is left to the
    // caller.
    static void changeLanguage(const std::string& language) {
        tap("Toolbar/Right/Settings");
        station("settings");
        tap("Tabs/Language");
        tap("Language/" + language);
        tap("Setting Layer/Panel/Main");
        station("restart-question");
        tap("Answers/Yes");
    }
};
}  // namespace

// The change of language restarts the game in the tutorial with its first lesson. After leaving by
// Home, the next launch must reach the home page, which settleAtHome would wait for in vain if the
// tutorial came back.
TEST_F(FirstDay, WhoeverLeavesTheTutorialHasHadItAndWhoeverChangesTheLanguageHasNot) {
    launch();
    ASSERT_EQ(scene(), "Guide");
    await("the first lesson", [] { return lesson() == Lesson::Move; });
    tap("PauseButton");
    changeLanguage("Portuguese");
    await("the first lesson again", [] { return scene() == "Guide" && lesson() == Lesson::Move; });
    tap("PauseButton");
    tap("Home", 1);
    giveName();

    launch();
    settleAtHome();
}

// Plays the whole day, notes what the player then has, launches again and compares. Nothing is
// prepared in the save, so whatever is found afterwards was stored by the game itself.
TEST_F(FirstDay, IsAllThereAfterARestart) {
    launch();
    passTheTutorial();
    giveName();
    setUpAFight();
    const int won = fightUntilWon();
    leaveTheFight();
    buyAWeapon();
    changeLanguage("Portuguese");
    const std::string fightInPortuguese = text("Modes/Fight");
    const int experience = grade().Exp(), level = grade().Level();
    // Without some progress, the comparison after the restart would hold even for a lost save.
    EXPECT_GT(level + experience, 0);

    launch();
    settleAtHome();  // neither the tutorial nor the question for the name comes again
    EXPECT_EQ(the<Language>().name(), "Portuguese");
    EXPECT_EQ(text("Modes/Fight"), fightInPortuguese);
    // If the fights paid 12 gold, this is 15 + 12 + 20 - 30 = 17.
    EXPECT_EQ(text("Toolbar/Right/Gold"), std::to_string(startingGold + won + videoChannelGold - salePrice));
    EXPECT_EQ(std::pair(grade().Level(), grade().Exp()), std::pair(level, experience));
    tap("Modes/Fight");
    EXPECT_EQ(component<TextField>("Left/Player/Plate/Name").text, "Ada");
    tap("Start");
    awaitGo();
    EXPECT_EQ(GameBegin::lineup().map, firstMap);
    // The bought weapon has taken the place of the bat chosen earlier, and the restart must keep
    // it so.
    EXPECT_EQ(GameBegin::lineup().entrants.front().weapon, weaponOnSale);
}
