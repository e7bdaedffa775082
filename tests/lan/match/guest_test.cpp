/*
 * Plays a match between two phones from the guest's side and measures what he sees on his own
 * screen. The fixture starts the fight and lets it run for 2.5 seconds, after which the tests work
 * his stick and buttons by touch. Pushes are timed in steps, and the buttons are checked on both
 * phones.
 */
#include "battle/controls/two_hand_controller.h"
#include "engine/sound/sound.h"
#include "match_test.h"

using namespace engine;

namespace {

class Guest : public MatchTest {
protected:
    Guest() : MatchTest({.delay = 0}) {
        fight();
        both(2.5f);
    }

    // The finger stays down, so the caller has to lift it.
    void pushStick(Vec2 way) {
        const Vec2 knob = middle("LeftJoystick");
        hand::press(knob);
        hand::move(knob + way * 80);
    }
    /// Until, on his own screen, the fist that the stick pulls leaves its path.
    int stepsToObey() {
        at(guest);
        const Object& fist = *fighter(1).transBout;
        const float before = fist.position().x;
        // Pulls the fist towards the other side of the body, where it has room to move.
        const float way = before > fighter(1).position().x ? -1 : 1;
        pushStick({way, 0});
        const int steps = stepsUntil([&] { return (fist.position().x - before) * way > 0.03f; });
        hand::lift(middle("LeftJoystick"));
        return steps;
    }
};

TEST_F(Guest, HisFigureObeysWithinFourStepsAlsoASecondAfterAStall) {
    EXPECT_LE(stepsToObey(), 4);
    for (Player* const stalled : {&host, &guest}) {
        both(3);
        for (int step = 0; step < 25; ++step) {
            network.advance(stepSeconds);
            otherThan(*stalled).device.frame(stepSeconds);
        }
        // The stalled phone gets all the missed time in a single frame, while the other has gone
        // on step by step.
        stalled->device.frame(25 * stepSeconds);
        both(1);
        EXPECT_LE(stepsToObey(), 4) << "after a stall of the " << (stalled == &host ? "host" : "guest");
    }
}

TEST_F(Guest, HisThreeButtonsWorkAndShowTheirWaits) {
    pushStick({-1, 0});
    both(0.1f);
    hand::lift(middle("LeftJoystick"));
    for (const char* const button : {"Buttons/Jump", "Buttons/Shield", "Buttons/Skill"}) tap(button);

    const TwoHandController& buttons = TwoHandController::GetInstance();
    EXPECT_FALSE(buttons.mayShield());
    EXPECT_FALSE(buttons.maySkill());
    // Once on each phone: the host has heard of the taps, and the guest does not play them twice.
    for (Player* const player : {&host, &guest})
        for (const char* const clip : {"jump", "shield_up"})
            EXPECT_EQ(player->device.the<Sound>().timesPlayed(clip), 1);
    at(host);
    // The guest's waits are his own and leave the host's skill ready.
    EXPECT_TRUE(TwoHandController::GetInstance().maySkill());

    at(guest);
    both(15);
    EXPECT_TRUE(buttons.mayJump() && buttons.mayShield() && buttons.maySkill());
}

}  // namespace
