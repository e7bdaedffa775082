/*
 * Plays the tutorial with hand input, from the scene "Guide" to the main menu. The lessons come in
 * the order Move, Jump, Shield, Skill, Win, Done, and the fixture's helpers build on one another:
 * learnAllButTheSkill stops as the skill comes up, and learnTheControls adds that and stops at
 * Win. A test calls begin first, because lesson() asks the GameBegin of the loaded scene.
 */
#include "battle/modes/tutorial.h"

#include "support/fight_screen_test.h"

using namespace engine;
using Guide::Lesson;

namespace {

struct Tutorial : FightScreenTest {
    void begin() {
        // Cleared before the scene is loaded, so that it meets a player who has not finished the
        // guide.
        UserDataManager::GetInstance().isGuideFinished = false;
        the<Scenes>().loadNow("Guide");
    }

    static Lesson lesson() { return Guide::GameBegin::GetInstance()->lesson(); }

    // Waits for the lesson, gives the hint a moment to follow, then compares its words and
    // requires the pointing hand to be within 90 of the control. A failed ASSERT leaves this
    // helper but not the test that called it.
    void expectHint(Lesson wanted, const char* words, std::string_view control) {
        ASSERT_TRUE(waitUntil([wanted] { return lesson() == wanted; })) << words;
        wait();
        EXPECT_EQ(text("Hint"), words);
        EXPECT_LT(distance(component<Rect>("Hand").world(), component<Rect>(control).world()), 90) << words;
    }

    void learnAllButTheSkill() {
        expectHint(Lesson::Move, "The stick moves you and swings your weapon.", "LeftJoystick");
        const Vec2 stick = middle("LeftJoystick");
        hand::press(stick);
        hand::move(stick + Vec2{80, 0});
        // The stick is held until the lesson ends, however long that takes. This push stays
        // unspent and later pays for the first use of the skill.
        waitUntil([] { return lesson() != Lesson::Move; });
        hand::lift(stick);

        expectHint(Lesson::Jump, "Tap to jump. You can jump again in the air.", "Jump");
        tap("Jump");
        expectHint(Lesson::Shield, "Tap to raise your shield.", "Shield");
        tap("Shield", 0.1f);
    }

    void learnTheControls() {
        learnAllButTheSkill();
        expectHint(Lesson::Skill, "Push the stick, then tap to use your weapon's skill. Each use needs a new push.",
                   "Skill");
        tap("Skill");
        ASSERT_TRUE(waitUntil([] { return lesson() == Lesson::Win; }));
    }

    /// As a newcomer would: at the opponent, up and down, and the buttons now and then.
    void flail(int beat) {
        const Vec2 stick = middle("LeftJoystick");
        // Heads for the opponent on whichever side he is. Odd and even beats differ in the height
        // of the push; J comes on beats 0, 4, 8 and L on 2, 6, 10.
        const float towards = fighter(1).position().x > fighter(0).position().x ? 80 : -80;
        hand::press(stick);
        hand::move(stick + Vec2{towards, beat % 2 ? 40.f : -60.f});
        wait(0.3f);
        if (beat % 4 == 0) hand::key("J");
        if (beat % 4 == 2) hand::key("L");
        hand::lift(stick);
    }
};

}  // namespace

TEST_F(Tutorial, IsPlayedThroughToTheMenus) {
    begin();
    learnTheControls();
    EXPECT_FALSE(shown("Controls/Hand"));
    // Bounds the loop if the fight is never won. Beats without a running round just wait.
    constexpr int patience = 900;
    for (int beat = 0; beat < patience && lesson() != Lesson::Done; ++beat) {
        if (Fighters::roundRuns()) flail(beat);
        else wait();
    }
    ASSERT_TRUE(waitUntil([] { return shown("Farewell"); }));
    wait(1.5f);
    EXPECT_EQ(text("Farewell"), "You have beaten the tutorial. Well fought!") << "there is time to read it";
    EXPECT_FALSE(shown("EndMessage/Continue"));
    EXPECT_TRUE(waitUntil([] { return scene() == "Main"; }));
}

TEST_F(Tutorial, TeachesTheButtonsAlsoToWhoeverHasChosenOneHand) {
    // Chosen before begin, so that the scene starts with one-handed control and still has to show
    // the buttons it teaches.
    settings().controllerType = ControllerType::RightHand;
    settings().isLeftCtrl = false;
    begin();
    learnTheControls();
}

TEST_F(Tutorial, ATapWithoutAPushTeachesNoSkill) {
    begin();
    learnAllButTheSkill();
    tap("Skill");  // spends the push of the first lesson
    // Waits until the skill could be used again, so that the missing push is the one reason left
    // for the next tap to teach nothing.
    const auto isReady = [] { return lesson() == Lesson::Skill && TwoHandController::GetInstance().maySkill(); };
    ASSERT_TRUE(waitUntil(isReady, 30));
    tap("Skill");
    EXPECT_EQ(lesson(), Lesson::Skill);
    const Vec2 stick = middle("LeftJoystick");
    hand::drag(stick, stick + Vec2{80, 0});
    tap("Skill");
    EXPECT_NE(lesson(), Lesson::Skill);
}

TEST_F(Tutorial, WaitsForWhoeverMinimisesItsWindow) {
    begin();
    ASSERT_TRUE(waitUntil([] { return lesson() == Lesson::Move; }));
    // Goes away and comes back. The return alone must not resume the game, so the step count
    // stands still until Resume is tapped.
    for (const bool away : {true, false}) device.pause(away);
    const std::int64_t steps = device.steps();
    wait();
    EXPECT_EQ(device.steps(), steps);
    EXPECT_FALSE(shown("Hint")) << "it would shine through the pause";
    tap("Column/Resume");
    learnTheControls();
}
