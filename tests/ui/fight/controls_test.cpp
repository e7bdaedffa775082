/*
 * Drives the fight's controls with simulated fingers and keys and checks what reaches the
 * fighters. Most tests start a fight, act on a control by its name and then read the stick values,
 * the fighter or the control's own look. The rest cover settings that outlive a fight: the chosen
 * hand and the places set in the editor, which are stored as preferences and read when the next
 * fight opens. A test that calls enter() instead of fight() acts before the go.
 */
#include "engine/input/keys.h"
#include "support/fight_screen_test.h"
#include "ui/settings/control_choice.h"

using namespace engine;
using Duel::DuelType;
using testing::Contains;
using testing::HasSubstr;

namespace {

struct Controls : FightScreenTest {
    // The offset stored in the control's Rect, with y pointing up. It is not the screen position
    // that middle() gives, where y points down.
    static Vec2 place(std::string_view control) { return component<Rect>(control).at; }

    static void dragBy(std::string_view control, Vec2 way) { hand::drag(middle(control), middle(control) + way); }

    // The editor is reached through the pause, so game time stands still while it is open.
    static void openEditor() {
        tap("PauseButton");
        tap("Edit");
    }
};

}  // namespace

TEST_F(Controls, TheStickCountsFromWhereTheFingerCameDown) {
    fight(DuelType::One);
    // The finger lands well away from the stick's centre. That point becomes the zero, so touching
    // alone gives no direction.
    const Vec2 down = middle("LeftJoystick") + Vec2{150, -100};
    hand::press(down);
    EXPECT_TRUE(input(0).touching);
    EXPECT_EQ(input(0).stick, Vec2{});

    hand::move(down + Vec2{30, 0});
    EXPECT_THAT(input(0).stick, IsNear(Vec2{0.125f, 0}, 0.001f));
    // Measured from where the finger came down, not from its last position, so x is 0 again. Up is
    // negative on the screen but positive for the stick. The long way is cut to 0.25, and the knob
    // stops 40 from its centre.
    hand::move(down + Vec2{0, -400});
    EXPECT_THAT(input(0).stick, IsNear(Vec2{0, 0.25f}, 0.001f));
    EXPECT_THAT(place("Knob"), IsNear(Vec2{0, 40}, 0.1f));

    hand::lift(down);
    EXPECT_FALSE(input(0).touching);
    EXPECT_EQ(input(0).stick, Vec2{});
}

TEST_F(Controls, AFingerThatWaitsOnTheStickMovesItsFighterAtGo) {
    enter(DuelType::One);
    const float start = fighter(0).position().x;
    // The finger is down before the go and does not move afterwards, so the fighter must follow a
    // stick that is already held, without a new touch.
    hand::press(middle("LeftJoystick"));
    hand::move(middle("LeftJoystick") + Vec2{-80, 0});
    awaitGo();
    EXPECT_LT(fighter(0).position().x, start - 1);
}

TEST_F(Controls, BothSetsOfKeysServeALonePlayerAndOneEachServesTwo) {
    struct Case {
        DuelType type;
        const char* key;
        float first, second;
    };
    // Alone, D and Left both steer the first fighter. With two players, D stays with the first and
    // Left moves the second, and the touch buttons are gone.
    for (const Case& each : {Case{DuelType::One, "D", 0.25f, 0}, Case{DuelType::One, "Left", -0.25f, 0},
                             Case{DuelType::Two, "D", 0.25f, 0}, Case{DuelType::Two, "Left", 0, -0.25f}}) {
        SCOPED_TRACE(each.key);
        enter(each.type);
        the<Keys>().press(each.key);
        wait();
        EXPECT_NEAR(input(0).stick.x, each.first, 0.001f);
        EXPECT_NEAR(input(1).stick.x, each.second, 0.001f);
        EXPECT_EQ(shown("Buttons"), each.type == DuelType::One);
        // Let go, or the key would still be held in the next case.
        the<Keys>().release(each.key);
    }
}

TEST_F(Controls, ButtonsActAsTheyArePressedAndShowTheirWait) {
    fight(DuelType::One);
    hand::press(middle("Shield"));
    wait(stepSeconds);
    EXPECT_TRUE(fighter(0).shieldUp());
    hand::lift(middle("Shield"));
    // Halfway through the cooldown the overlay must be about half filled.
    wait(fighter(0).playerDirection->ShieldCDTime() / 2);
    EXPECT_NEAR(component<Image>("Shield/Face/Wait").filled, 0.5f, 0.05f);
    EXPECT_NE(component<Image>("Shield/Face/Icon").colour, Colour{});

    const float standing = fighter(0).position().y;
    hand::key("Space", 0.3f);
    EXPECT_GT(fighter(0).position().y, standing + 1);
}

TEST_F(Controls, APressCountsIfItIsOnlyAMomentTooEarly) {
    fight(DuelType::One);
    tap("Shield");
    // The early press goes first on purpose: being lost, it does not restart the cooldown, so the
    // same wait runs on from 0.5 down to 0.1.
    for (const auto& [early, counts] : {std::pair{0.5f, false}, {0.1f, true}}) {
        waitUntil([&] { return fighter(0).playerDirection->shieldWait() <= early; });
        // With 0.5 seconds left, the 0.2 of the tap end before the shield is ready. With 0.1 left,
        // the press is remembered and the shield goes up within the tap.
        tap("Shield", 0.2f);
        EXPECT_EQ(fighter(0).shieldUp(), counts) << early;
    }
}

TEST_F(Controls, ChoosingTheRightHandInAFightHandsTheFighterToTheOtherStick) {
    fight(DuelType::One);
    hand::press(middle("LeftJoystick"));
    hand::move(middle("LeftJoystick") + Vec2{80, 0});

    settings().controllerType = ControllerType::RightHand;
    game().LeftUser = false;
    // Applies the two values set above in the running fight. The old finger is still down, and its
    // push must not stay behind in the input.
    GameBegin::GetInstance()->SetJoystick();
    EXPECT_EQ(input(0).stick, Vec2{});
    EXPECT_FALSE(shown("LeftJoystick"));
    EXPECT_FALSE(shown("Buttons"));

    // A second finger is used because the first was never lifted from the hidden stick.
    hand::press(middle("RightJoystick"), 1);
    hand::move(middle("RightJoystick") + Vec2{-80, 0}, 1);
    EXPECT_LT(input(0).stick.x, 0);
}

TEST_F(Controls, AHandChosenBeforeTheFirstFightIsKept) {
    ui::chooseControls(ControllerType::RightHand);
    fight(DuelType::One);
    EXPECT_TRUE(shown("RightJoystick"));
    EXPECT_FALSE(shown("LeftJoystick") || shown("Buttons"));
}

TEST_F(Controls, TheEditorMovesSavesAndResetsThem) {
    fight(DuelType::One);
    openEditor();
    dragBy("LeftJoystick", {100, -50});
    // Far more than the width of the screen: the control must be held at the edge, so that it can
    // still be reached in the next fight.
    dragBy("Shield", {-2000, 0});
    // A key pressed in the editor must not act on the fighter.
    hand::key("K");
    EXPECT_FALSE(fighter(0).shieldUp());
    tap("Save");
    // Stored as x@y with y up, so a drag of 50 upwards on the screen, -50, is saved as 50.
    EXPECT_EQ(preferences().getString("PlayerOneJoystickKey"), "100@50");
    EXPECT_THAT(phone.events(), Contains(HasSubstr("controller_move pk_num=pk_0 enter_type=e_4")));
    EXPECT_THAT(phone.events(), Contains(HasSubstr("controller_save pk_num=pk_0 level_id=1p_0 enter_type=e_0")));
    // Saving leads back to the pause, not into the fight.
    EXPECT_EQ(device.timeScale, 0);
    tap("Resume");

    // A new fight has to read the places back from the preferences.
    fight(DuelType::One);
    EXPECT_EQ(place("LeftJoystick"), (Vec2{100, 50}));
    EXPECT_LT(place("Shield").x, -300);
    EXPECT_TRUE(reachable("Shield"));

    openEditor();
    tap("Reset");
    EXPECT_EQ(place("LeftJoystick"), Vec2{});
    EXPECT_EQ(place("Shield"), (Vec2{46, 104}));
}

TEST_F(Controls, ASavedPlaceThatCannotBeReadIsIgnored) {
    // One number, three numbers, letters, and a "nan" that number parsers may accept: each must
    // leave the button at its usual place.
    for (const char* const saved : {"12", "1@2@3", "a@b", "nan@0"}) {
        preferences().setString("PlayerJumpButtonPosition", saved);
        enter(DuelType::One);
        EXPECT_EQ(place("Jump"), (Vec2{164, 112})) << saved;
    }
}

TEST_F(Controls, KeysMakeThemSmallAndATouchScreenTakesTheHintsAway) {
    fight(DuelType::One);
    const Vec2 underTheThumb = middle("LeftJoystick");
    hand::key("A", 0.5f);
    // Made small, the stick moves towards the left edge, so its middle shifts by more than 50.
    EXPECT_LT(middle("LeftJoystick").x, underTheThumb.x - 50);
    EXPECT_TRUE(shown("Jump/Key"));

    the<Keys>().touchScreenUsed = true;
    wait();
    // The place must come back exactly, without a remainder from the shrinking.
    EXPECT_EQ(middle("LeftJoystick"), underTheThumb);
    EXPECT_FALSE(shown("Jump/Key"));
}
