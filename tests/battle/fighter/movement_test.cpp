/*
 * Tests how a fighter stands, runs, jumps, shields, falls and recovers, in the running physics. A
 * test places him, pushes the stick, lets steps pass and measures position, speed or the number of
 * jumps. A step is a fiftieth of a second, so 3000 of them make a minute. The bounds are loose
 * where the physics decides and tight where a timer does. The fixture counts jumps through the
 * onJump event, and that count runs on through a whole test.
 */
#include "battle/fighter/body/fling.h"
#include "battle/fighter/body/gait.h"
#include "engine/sound/sound.h"
#include "engine/visual/sprite.h"
#include "support/fighter_test.h"

using namespace engine;
using testing::AllOf;
using testing::Gt;
using testing::Lt;

namespace {

class Movement : public FighterTest {
protected:
    Movement() {
        hall();
        giveClub(fighter);
        Fighters::Instance().onJump.add(&fighter, [this] { ++jumps; });
        // Three seconds to come to rest with the club in hand, before a test measures anything.
        steps(150);
    }

    float highestRise(int stepCount) {
        const float start = fighter.position().y;
        // Starting from 0 means that a fighter who merely sinks has a rise of 0, never a negative
        // one.
        float highest = 0;
        for (int i = 0; i < stepCount; ++i) {
            steps(1);
            highest = std::max(highest, fighter.position().y - start);
        }
        return highest;
    }

    /// From there to the right, for so many steps.
    void run(Vec2 feet, int stepCount) {
        fighter.OnResetGame(feet, true);
        fighter.RigbodyReset();
        // He stands for a second first, so that the run starts from rest and stepCount covers the
        // run alone.
        steps(50);
        push(fighter, {1, 0});
        steps(stepCount);
    }

    PlayerRoot& fighter = fighterAt({0, 0});
    PlayerDirection& steering = *fighter.playerDirection;
    int jumps = 0;
};

TEST_F(Movement, StandsStillForAMinuteAndCanJumpAtAnyMoment) {
    const Vec2 head = fighter.tranHead->position();
    for (int i = 0; i < 3000; ++i) {
        steps(1);
        // An assertion, so that the first bad step ends the test instead of being reported
        // thousands of times.
        ASSERT_TRUE(upright(fighter) && steering.mayJump()) << "step " << i;
        ASSERT_LT(fighter.velocity().length(), 0.4f);
    }
    EXPECT_THAT(fighter.tranHead->position(), IsNear(head, 1));
}

TEST_F(Movement, CrossesTheMapEitherWayOnSwingingLegs) {
    const Jambe& leg = fighter.tranLeftCuisse->need<Jambe>();
    for (const float side : {1.0f, -1.0f}) {
        // He starts with his back to where he is going, so he has to turn as well.
        fighter.OnResetGame({-17.5f * side, 0}, side < 0);
        fighter.RigbodyReset();
        steps(100);
        push(fighter, {side, 0});
        int swings = 0;
        int phase = leg.state;
        const float seconds = secondsUntil([&] {
            // exchange() stores the new phase and hands back the old one, so this adds one
            // whenever the leg's state has changed since the last look.
            swings += std::exchange(phase, leg.state) != leg.state;
            return fighter.position().x * side > 17.5f;
        });
        // The way is 35 long, so this asks for a mean speed between about 6.4 and 11.7.
        EXPECT_THAT(seconds, AllOf(Gt(3), Lt(5.5f)));
        EXPECT_GE(swings, 8);
        EXPECT_EQ(fighter.facesRight(), side > 0);
    }
}

TEST_F(Movement, ARunnerStopsAndTurnsSoonAndWhoIsThrownSlidesOn) {
    const auto slide = [&] {
        const float from = fighter.position().x;
        secondsUntil([&] { return fighter.velocity().x < 0.5f; });
        return fighter.position().x - from;
    };
    // Five lengths of run, four steps apart, so that braking begins at different moments of the
    // stride.
    for (int strideSteps = 0; strideSteps < 20; strideSteps += 4) {
        for (const Vec2 stick : {Vec2{}, Vec2{-1, 0}}) {
            run({-15, 0}, 70 + strideSteps);
            push(fighter, stick);
            EXPECT_LT(slide(), 1.6f);
        }
        push(fighter, {});
        // Brings him to rest, so that the slide measured next comes from the fling alone.
        steps(100);
        fling(fighter, {9, 0});
        // Longer than the runner's 1.6 at most: the brake that stops a runner must not catch
        // somebody who was thrown.
        EXPECT_GT(slide(), 2.5f);
    }
}

TEST_F(Movement, NobodyIsBrakedPastAnEdgeOrBeforeAJump) {
    block({-15, 6}, {14, 1});
    run({-20, 6}, 0);
    // The block is 14 wide around -15 and so ends at -8. At -7.9 he has just left it when the
    // stick is let go.
    secondsUntil([&] { return fighter.position().x > -7.9f; });
    const float speed = fighter.velocity().x;
    push(fighter, {});
    steps(20);
    EXPECT_GT(fighter.velocity().x, speed * 0.9f);

    run({-18, 0}, 70);
    const float run = fighter.velocity().x;
    // Straight up, with no sideways push left. Preparing the jump must not count as stopping, or
    // the run-up would be lost.
    push(fighter, {0, 1});
    secondsUntil([&] { return jumps > 0; });
    steps(10);
    EXPECT_GT(fighter.velocity().x, run / 2);
}

TEST_F(Movement, WhoPressesAgainstAWallInTheAirSlidesDown) {
    block({0, 20}, {10, 1});
    for (const float side : {1.0f, -1.0f}) {
        for (const float depth : {0.0f, 0.5f, 1.0f}) {
            fighter.OnResetGame({-10 * side, 0}, side > 0);
            fighter.RigbodyReset();
            push(fighter, {});
            steps(50);
            // The wall's sides are at -5 and 5, so he starts close beside it. The three depths
            // change which part of him meets its end.
            fighter.teleport({-5.7f * side, 20 - depth});
            push(fighter, {side, 0});
            // Pushing against the wall must not hold him up: he has to sink by about ten within
            // the time.
            EXPECT_LT(secondsUntil([&] { return fighter.position().y < 10; }), 6) << side << " " << depth;
        }
    }
}

TEST_F(Movement, OnlyAFallOnTrunkOrHeadThuds) {
    fighter.teleport({0, 5});
    steps(100);
    EXPECT_EQ(the<Sound>().timesPlayed("fall_heavy"), 0) << "he landed on his feet";
    // Keeps him limp far beyond the test, so that he cannot catch himself on his feet.
    fighter.stun(1e6f);
    for (Body* const part : fighter.parts()) {  // head over heels
        const Vec2 arm = part->position() - fighter.position();
        // At right angles to the arm from the hips, which turns the whole figure clockwise at 4
        // radians a second, while 8 upwards gives it room to turn.
        part->setVelocity(Vec2{arm.y, -arm.x} * 4 + Vec2{0, 8});
    }
    steps(120);
    EXPECT_GE(the<Sound>().timesPlayed("fall_heavy"), 1);
}

TEST_F(Movement, WhoStumblesAtTheStartDoesNotSlideOnHisKnees) {
    fighter.OnResetGame({-10, 0}, true);
    fighter.RigbodyReset();
    // Pushed at once, without the usual wait, so he starts running before he has found his
    // balance.
    push(fighter, {1, 0});
    int stepsDown = 0;
    const float seconds = secondsUntil([&] {
        // Standing hips are at about 1.55, so below 1.05 he is down on his knees. Fewer than 30
        // such steps means less than 0.6 seconds.
        stepsDown += fighter.position().y < 1.05f;
        return fighter.position().x > 5;
    });
    EXPECT_LT(seconds, 2.9f);
    EXPECT_LT(stepsDown, 30);
}

TEST_F(Movement, ANearlyVerticalStickLeavesTheKneesAsAtRest) {
    const auto knees = [&](Vec2 stick) {
        push(fighter, stick);
        steps(1);
        const Hinge& left = fighter.hinge(BodyPart::FootLeft);
        const Hinge& right = fighter.hinge(BodyPart::FootRight);
        return std::array{left.lower, left.upper, right.lower, right.upper};
    };
    const auto atRest = knees({});
    // A sideways part of 0.09 still counts as none, while 0.2 bends both knees the way he is to
    // go.
    EXPECT_EQ(knees({0.09f, 1}), atRest);
    EXPECT_EQ(knees({-0.09f, 1}), atRest);
    EXPECT_EQ(knees({0.2f, 1}), (std::array<float, 4>{0, 90, 0, 90}));
    EXPECT_EQ(knees({-0.2f, 1}), (std::array<float, 4>{-90, 0, -90, 0}));
}

TEST_F(Movement, AJumpNeedsTheStickHeldUpWithoutABreak) {
    push(fighter, {0, 1});
    steps(29);
    push(fighter, {1, 0});
    // One step away from upright is enough to lose the 29 gathered before.
    steps(1);
    push(fighter, {0, 1});
    steps(29);
    EXPECT_EQ(jumps, 0);
    EXPECT_TRUE(steering.AbilityBarre->live());
    // The thirtieth step in a row, 0.6 seconds, is the one that jumps.
    steps(1);
    EXPECT_EQ(jumps, 1);
    push(fighter, {});
    EXPECT_THAT(highestRise(100), AllOf(Gt(2.8f), Lt(5)));
}

TEST_F(Movement, NobodyFliesAwayWithTheStickHeldUp) {
    push(fighter, {0, 1});
    EXPECT_LT(secondsUntil([&] { return steering.ColTime == 0; }), 4);
    EXPECT_LE(jumps, 3);
    steps(1);
    // Once ColTime has run out, the stick is no longer passed on, and the button below may not
    // take him past three jumps either.
    EXPECT_EQ(steering.direction, Vec2{});
    steering.TakeJump();
    EXPECT_LE(jumps, 3);
}

TEST_F(Movement, NeitherTheTopOfALeapNorOnesOwnLegsAreAFoothold) {
    PlayerRoot& second = PlayerRoot::make(1, 0);  // of the first team
    for (const Vec2 gravity : {Physics::usualGravity, {}}) {
        the<Physics>().gravity = gravity;
        second.OnResetGame({18.5f, 0}, true);
        second.RigbodyReset();
        int chances = 0;
        for (int i = 0; i < 1500; ++i) {
            // Without gravity the stick changes sides every 25 steps; with gravity it stays at 0.3
            // to the right.
            push(second, {gravity.isZero() && i / 25 % 2 ? -1.0f : 0.3f, 1});
            if (i % 45 == 0) second.playerDirection->TakeJump();
            steps(1);
            chances +=
                second.position().y > 5 && second.playerDirection->ColTime == 0 && second.playerDirection->mayJump();
        }
        EXPECT_EQ(chances, 0) << gravity.y;
    }
}

TEST_F(Movement, WithTwoHandsOnlyTheButtonsJumpAndShield) {
    steering.input.twoHand = true;
    for (const float y : {1.0f, -1.0f}) {
        push(fighter, {0, y});
        // Longer than the 30 steps that set off a jump or the shield with one hand.
        steps(40);
    }
    EXPECT_EQ(jumps, 0);
    EXPECT_FALSE(fighter.shieldUp());
    steering.TakeJump();
    steering.TakeShiled();
    // Buttons act at once: no step has passed since they were pressed.
    EXPECT_EQ(jumps, 1);
    EXPECT_TRUE(fighter.shieldUp());
}

TEST_F(Movement, TheShieldLastsASecondAndComesBackAfterSeven) {
    push(fighter, {0, -1});
    EXPECT_NEAR(secondsUntil([&] { return fighter.shieldUp(); }), 0.6f, 0.01f);
    EXPECT_NEAR(secondsUntil([&] { return !fighter.shieldUp(); }), 1, 0.03f);
    steering.TakeShiled();
    EXPECT_FALSE(fighter.shieldUp());
    // The wait of seven seconds runs from the raising, and one of them has gone while the shield
    // was up.
    EXPECT_NEAR(steering.shieldWait(), 6, 0.05f);
    // The stick is still held down, so it comes back by itself, after the remaining six seconds
    // and at most a fresh hold of 0.6.
    EXPECT_THAT(secondsUntil([&] { return fighter.shieldUp(); }), AllOf(Gt(5.9f), Lt(6.7f)));
}

TEST_F(Movement, GetsUpFromEveryFall) {
    for (const float turn : {60.0f, -60.0f, 90.0f, -90.0f, 150.0f, -150.0f}) {
        // Read before any part is moved, because placing the parts shifts the hips that the others
        // are measured from.
        const Vec2 hips = fighter.position();
        for (Body* const body : fighter.figure())
            body->place(Vec2{0, 2.4f} + (body->position() - hips).turned(turn), body->angle() + turn);
        fighter.stun(130);
        EXPECT_NEAR(secondsUntil([&] { return !fighter.limp(); }), 0.55f, 0.06f);
        int uprightSteps = 0;
        const float seconds =
            secondsUntil([&] { return (uprightSteps = upright(fighter) ? uprightSteps + 1 : 0) == 25; });
        // The 25 steps of proof take half a second, which is not part of getting up.
        EXPECT_LT(seconds - 0.5f, 2) << "turned by " << turn;
    }
}

TEST_F(Movement, NothingSteersAFighterThatIsHeldOrDizzyOrNotYetCalled) {
    // The readying flag comes last, since the test does not lower it again.
    const std::function<void()> hindrances[] = {
        [&] { fighter.hold(); }, [&] { fighter.abnormalState->EnterAbnormalState(AbnormalType::Dizzy, 5); },
        [&] { GameManager::Instance().IsGameReadying = true; }};
    for (const auto& hinder : hindrances) {
        fighter.OnResetGame({0, 0}, true);
        fighter.RigbodyReset();
        steps(50);
        hinder();
        // Sideways and up together, so that both a run and a jump would show.
        push(fighter, {1, 1.1f});
        steering.TakeJump();
        steering.TakeShiled();
        EXPECT_FALSE(fighter.shieldUp());
        steps(75);
        EXPECT_EQ(jumps, 0);
        EXPECT_NEAR(fighter.position().x, 0, 0.5f);
    }
}

TEST_F(Movement, BouncingGroundThrowsUp) {
    block({10, 0.5f}, {6, 0.5f}, "rebond");
    fighter.teleport({10, 2.5f});
    EXPECT_NEAR(highestRise(150), 4.5f, 1);
}

TEST_F(Movement, AFighterPressedIntoTheGroundComesBackToItsStart) {
    fighter.teleport({10, -2});
    Loan ghost;
    // Touching nothing and without gravity, he can neither be pushed out nor fall, so only the
    // rescue can bring him up.
    fighter.lendLayer(ghost, layers::nothing);
    the<Physics>().gravity = {};
    EXPECT_LT(secondsUntil([&] { return fighter.position().y > 0; }), 2.5f);
    EXPECT_THAT(fighter.position(), IsNear(Vec2{0, 1.55f}, 0.2f));
    // The weapon has to come along, or its joint would be torn across the map.
    EXPECT_THAT(fighter.object->find("Club")->position(), IsNear(fighter.transBout->position(), 0.1f));
}

TEST_F(Movement, WhoIsProppedUpWithNoGroundUnderHisFeetJumpsOut) {
    block({10, 1}, {4, 1}, "mur");
    fighter.teleport({10, 2.5f});
    steps(150);
    // Makes sure that he really lacks a foothold; otherwise the jump below would be an ordinary
    // one.
    ASSERT_EQ(steering.ColTime, 0);
    push(fighter, {0, 1});
    EXPECT_GT(highestRise(100), 2);
    // The stick stays up for two seconds, long enough for further jumps if they were allowed.
    EXPECT_EQ(jumps, 1) << "not again in the air";
}

TEST_F(Movement, WhoHangsByHisCaughtWeaponMayJumpOffIt) {
    block({10, 10}, {4, 0.6f}, "mur");
    fighter.teleport({7, 8.9f});
    // A kinematic body is not moved by his weight, so the club stays in the air and he hangs from
    // it.
    fighter.object->find("Club")->need<Body>().setKind(BodyKind::Kinematic);
    push(fighter, {1, 0});
    EXPECT_LT(secondsUntil([&] { return steering.ColTime == 0 && steering.mayJump(); }), 4);
}

TEST_F(Movement, AHeadThatIsKeptOffItsNeckPassesThroughWhateverDoesItAndIsSolidAgain) {
    for (const int layer : {layers::body[1], layers::map}) {
        const Vec2 neck = fighter.tranBodyUpper->pose().toWorld({0, 0.74f});
        // Lies between neck and head and would keep them apart if the head stayed solid.
        Object& obstacle = block(neck + Vec2{0, 0.8f}, {6, 0.8f});
        obstacle.setLayer(layer);
        fighter.headRigibody->place(neck + Vec2{0, 1.4f});
        const auto gap = [&] { return fighter.hinge(BodyPart::Head).gap().length(); };
        steps(2);
        // Proves that the head really is kept off, so that the closing measured next means
        // something.
        EXPECT_GT(gap(), 0.35f);
        EXPECT_LT(secondsUntil([&] { return gap() < 0.1f; }), 0.35f) << layer;
        obstacle.destroy();
        steps(50);
        // While it passes through, the head is not on the body's layer; left there, it could not
        // be hit.
        EXPECT_EQ(fighter.tranHead->layer(), fighter.bodyLayer()) << "blows count again";
    }
}

}  // namespace
