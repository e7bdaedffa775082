/*
 * Plays one duel on two linked devices and checks that both end up with the same fighter. A blow,
 * state or button press is put in on one side or on both, the link runs for a while, and then both
 * sides are read. For each seat one device decides, and the other holds a copy that has to follow
 * it. Most tests run for both families and both seats, over a link that delays and loses messages.
 * The last three pin down what differs between the families.
 */
#include "support/two_devices.h"

#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/harm/hit_rule.h"
#include "battle/fighter/status/abnormal_state.h"
#include "engine/sound/sound.h"
#include "engine/visual/sprite.h"

using namespace engine;
using test::TwoDevices;

namespace {

// Asks that side's own sound player, so the two devices are counted apart.
int heard(TwoDevices::Side& side, std::string_view clip) { return side.device.the<Sound>().timesPlayed(clip); }

/// A family, and the seat of the player whom the test is about.
class FighterOnTwoDevices : public testing::TestWithParam<std::tuple<Family, int>> {
protected:
    FighterOnTwoDevices() {
        devices.waitForGo();
        devices.run(0.5f);
    }

    /// As a trap does, which touches him on both devices.
    void onBoth(const std::function<void(Fighter&)>& deed) {
        for (TwoDevices::Side* const side : sides) {
            // Makes this device the current one for as long as the variable lives, so the deed
            // acts on its game and not on the other's.
            const auto use = side->use();
            deed(side->fighter(seat));
        }
    }

    // Must stay first: sides, own and copy are worked out from seat and devices, and members are
    // initialised in this order.
    const int seat = std::get<1>(GetParam());
    TwoDevices devices{std::get<0>(GetParam()), test::duelOf(), {.delay = 0.06f, .loss = 0.05f}};
    const std::array<TwoDevices::Side*, 2> sides{&devices.host, &devices.guest};
    TwoDevices::Side& own = devices.side(seat);
    // The device that does not decide about this seat. It can be the player's own device, so own
    // and copy may be the same.
    TwoDevices::Side& copy = devices.otherThan(devices.deciderOf(seat));
};
INSTANTIATE_TEST_SUITE_P(, FighterOnTwoDevices,
                         testing::Combine(testing::Values(Family::Lan, Family::Online), testing::Values(0, 1)));

TEST_P(FighterOnTwoDevices, HarmCountsOnceAndItsBlowIsHeardOnceOnEach) {
    onBoth([](Fighter& fighter) {
        hurt(fighter, 0.25f);
        // A negative harm must not heal, so 0.75 is left and not a full bar.
        hurt(fighter, -5);
        fighter.showBlow({.struck = &fighter, .at = fighter.position(), .sound = "hurt_blade"});
    });
    devices.run(1);
    for (TwoDevices::Side* const side : sides) {
        // Both sides reported the same harm. Counted twice, it would leave 0.5.
        EXPECT_FLOAT_EQ(side->fighter(seat).health(), 0.75f);
        EXPECT_FLOAT_EQ(side->fighter(seat).barre->TexteVert->fill, 0.75f);
        EXPECT_EQ(heard(*side, "hurt_blade"), 1);
    }
}

TEST_P(FighterOnTwoDevices, WhatOnlyTheCopyMeetsDoesNothing) {
    {
        const auto use = copy.use();
        Fighter& fighter = copy.fighter(seat);
        // Harm, state and death are all met by the copy alone, and after a second even the copy
        // must show no trace of them.
        hurt(fighter, 0.25f);
        fighter.abnormalState->EnterAbnormalState(AbnormalType::Dizzy, 5);
        fighter.die();
    }
    devices.run(1);
    for (TwoDevices::Side* const side : sides) {
        EXPECT_EQ(side->fighter(seat).health(), 1);
        EXPECT_FALSE(side->fighter(seat).suffers(AbnormalType::Dizzy));
        EXPECT_TRUE(side->fighter(seat).alive());
    }
}

TEST_P(FighterOnTwoDevices, AStatusBeginsAndEndsOnBoth) {
    onBoth([](Fighter& fighter) { fighter.abnormalState->EnterAbnormalState(AbnormalType::BigHead, 2); });
    // Halfway through the two seconds, so the state must have arrived and not yet ended.
    devices.run(1);
    for (TwoDevices::Side* const side : sides) EXPECT_EQ(side->fighter(seat).tranHead->scale().x, 2);
    devices.run(2);
    for (TwoDevices::Side* const side : sides) {
        EXPECT_EQ(side->fighter(seat).tranHead->scale().x, 1);
        EXPECT_EQ(heard(*side, "grown"), 1);
    }
}

TEST_P(FighterOnTwoDevices, TheStickTurnsHisFaceFillsTheBarAndRaisesTheShield) {
    // With two hands the stick would raise no shield.
    own.fighter(seat).playerDirection->input.twoHand = false;
    // The side he does not face yet, so the turn has to come from the stick.
    const bool turnsRight = !own.fighter(seat).facesRight();
    devices.push(seat, {turnsRight ? 1.0f : -1.0f, 0});
    devices.run(0.4f);
    for (TwoDevices::Side* const side : sides) EXPECT_EQ(side->fighter(seat).facesRight(), turnsRight);

    devices.push(seat, {0, -1});
    // Less than the 0.6 seconds a shield needs, so the bar is still filling.
    devices.run(0.4f);
    for (TwoDevices::Side* const side : sides) EXPECT_TRUE(side->fighter(seat).playerDirection->AbilityBarre->live());
    EXPECT_TRUE(devices.runUntil([&] { return copy.fighter(seat).shieldUp(); }, 1));

    devices.push(seat, {});
    devices.run(1.5f);
    for (TwoDevices::Side* const side : sides) {
        const PlayerDirection& steering = *side->fighter(seat).playerDirection;
        EXPECT_EQ(heard(*side, "shield_up"), 1);
        EXPECT_FALSE(side->fighter(seat).shieldUp() || steering.AbilityBarre->live());
        // About 1.5 of the seven seconds have passed; the tolerance takes in the delay of the
        // link.
        EXPECT_NEAR(steering.shieldWait(), 5.5f, 0.5f);
    }
}

TEST_P(FighterOnTwoDevices, HisButtonsAreHeededAndTheOtherPlayersAreNot) {
    const auto press = [&](TwoDevices::Side& side) {
        const auto use = side.use();
        side.fighter(seat).playerDirection->TakeJump();
        side.fighter(seat).playerDirection->TakeShiled();
        devices.run(1);
    };
    // Skipped when the copy is on the player's own device, where his buttons do count.
    if (&own != &copy) press(copy);
    press(own);
    for (TwoDevices::Side* const side : sides) {
        // If the other player's press had been heeded as well, the jump would be heard twice.
        EXPECT_EQ(heard(*side, "jump"), 1);
        EXPECT_EQ(heard(*side, "shield_up"), 1);
    }
}

TEST(LanGuest, HisStickIsCutToItsLengthAndItsReleaseOutlivesLoss) {
    TwoDevices devices(Family::Lan, test::duelOf(), {.delay = 0.06f, .loss = 0.3f});
    devices.waitForGo();
    // References into the two devices: what the guest writes here reaches the host over the link
    // alone.
    StickInput& sent = devices.guest.fighter(1).playerDirection->input;
    const StickInput& taken = devices.host.fighter(1).playerDirection->input;

    sent = {.stick = {-900, 0}, .touching = true, .twoHand = true};
    devices.run(0.3f);
    // The direction is kept and the length cut to 0.25, however far the stick was sent.
    EXPECT_THAT(taken.stick, IsNear(Vec2{-0.25f, 0}, 1e-4f));
    EXPECT_TRUE(taken.touching && taken.twoHand);

    sent.stick = {std::numeric_limits<float>::quiet_NaN(), 0};
    devices.run(0.2f);
    // A stick that is not a number is dropped, and the last good one stays in force.
    EXPECT_THAT(taken.stick, IsNear(Vec2{-0.25f, 0}, 1e-4f));

    sent = {};
    devices.run(0.3f);
    // Nearly a third of the messages are lost, yet the release arrives. If it were lost for good,
    // he would go on running.
    EXPECT_TRUE(taken.stick.isZero() && !taken.touching && !taken.twoHand);
}

TEST(OnlineStriker, HearsHisBlowAtOnceAndOnlyOnce) {
    TwoDevices devices(Family::Online, test::duelOf(), {.delay = 0.1f});
    devices.waitForGo();
    const auto landsOn = [](TwoDevices::Side& side) {
        const auto use = side.use();
        // The striker is the host's fighter and the struck one the guest's, so the host shows a
        // blow that the guest decides about.
        side.fighter(1).showBlow({.struck = &side.fighter(1), .by = &side.fighter(0), .sound = "hurt_blade"});
    };
    landsOn(devices.host);
    // Checked before the link has run at all, so the striker does not wait for an answer.
    EXPECT_EQ(heard(devices.host, "hurt_blade"), 1);
    devices.run(0.1f);
    landsOn(devices.guest);
    devices.run(1);
    // Word of the guest's blow has reached the host by now, and must be known as the one already
    // heard.
    EXPECT_EQ(heard(devices.host, "hurt_blade"), 1);
    EXPECT_EQ(heard(devices.guest, "hurt_blade"), 1);

    landsOn(devices.guest);  // and this one he has not seen land
    devices.run(1);
    EXPECT_EQ(heard(devices.host, "hurt_blade"), 2);
}

TEST(HoldsOfTheStick, AddUpOnlyOnline) {
    for (const Family family : {Family::Lan, Family::Online}) {
        TwoDevices devices(family, test::duelOf());
        devices.waitForGo();
        devices.host.fighter(0).playerDirection->input.twoHand = false;
        // Two holds of 20 steps with a break of 20 between them. Neither reaches the 30 steps a
        // shield needs, but together they make 40, which is enough where holds add up.
        for (const Vec2 way : {Vec2{}, Vec2{0, -1}, Vec2{}, Vec2{0, -1}}) {
            devices.push(0, way);
            devices.step(20);
        }
        EXPECT_EQ(devices.host.fighter(0).shieldUp(), family == Family::Online);
    }
}

}  // namespace
