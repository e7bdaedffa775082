/*
 * Checks calls after a delay, repeated calls, coroutines, tweens, sequences and events, and how
 * they end. Components start them through after(), repeat(), run() and play(), and the device's
 * run() moves time on. A Bell writes down the number of the step in which it rings. A step lasts
 * 0.02 seconds here, so 0.1 seconds are 5 steps and run(1) is 50.
 */
#include "support/device_test.h"

namespace schedule_test {
using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Bell : Behaviour {
    std::vector<int> rung;  // in which steps
    float height = 0;

    void ring() { rung.push_back(int(engine::device().steps())); }
    void fall() { height = -1; }

    // Holds a reference to go, so the caller's flag must outlive the routine.
    Routine peal(const bool& go) {
        ring();
        co_await waitSeconds(0.1f);
        ring();
        co_await echo();
        co_await waitUntil([&] { return go; });
        ring();
    }
    Routine echo() {
        co_await nextFrame();
        ring();
    }
    Routine ringTwice() {
        ring();
        co_await nextStep();
        ring();
    }
    // The unnamed parameter lives in the coroutine's frame, so the pointer's count tells whether
    // that frame still exists.
    Routine hold(std::shared_ptr<int>) { co_await waitSeconds(100); }
};
// Makes ring reachable by its name for afterNamed() and cancelNamed().
BOOST_DESCRIBE_STRUCT(Bell, (), (ring))

class ScheduleTest : public DeviceTest {
protected:
    Object& tower = device.make("tower");
    Bell& bell = *device.make("bell", &tower).add<Bell>();

    Tween rise(float to, float seconds) { return tween::value(bell, &Bell::height, to, seconds).eased(Ease::linear); }
};

TEST_F(ScheduleTest, CallsComeOnTheStepAlsoWhileHidden) {
    bell.after(0.1f, &Bell::ring);
    // First at step 10, then 15 steps apart: 25 and 40; 55 lies beyond the run.
    bell.repeat(0.2f, 0.3f, &Bell::ring);
    tower.setActive(false);
    device.run(1);
    EXPECT_THAT(bell.rung, ElementsAre(5, 10, 25, 40));
}

TEST_F(ScheduleTest, WhatAStallHasMissedIsNotMadeUpForInARush) {
    bell.repeat(0.2f, 0.2f, &Bell::ring, Clock::real);
    device.frame(10);
    device.run(1);
    // The stall of 10 seconds alone would hold 50 rings; the second after it accounts for about 5.
    EXPECT_LE(bell.rung.size(), 7u);
}

TEST_F(ScheduleTest, CancellingByMethodOrNameLeavesTheOthers) {
    bell.after(0.1f, &Bell::ring);
    bell.after(0.2f, &Bell::ring);
    bell.after(0.1f, &Bell::fall);
    bell.cancel(&Bell::ring);
    bell.afterNamed(0.3f, "ring");
    bell.cancelNamed("ring");
    bell.afterNamed(0.4f, "ring");
    bell.afterNamed(0.1f, "crack");
    device.run(1);
    EXPECT_THAT(bell.rung, ElementsAre(20));
    EXPECT_EQ(bell.height, -1);
    EXPECT_THAT(device.takeErrors(), ElementsAre(HasSubstr("crack")));
}

TEST_F(ScheduleTest, OnlyRealTimeGoesOnInAPause) {
    device.timeScale = 0;
    bell.after(0.1f, &Bell::fall);
    bell.after(0.1f, &Bell::ring, Clock::real);
    device.run(1);
    EXPECT_EQ(bell.height, 0);
    EXPECT_EQ(bell.rung.size(), 1u);
}

TEST_F(ScheduleTest, CancelPendingEndsCallsAndTweensBelowButNotThoseOfOthers) {
    Bell& other = *device.make("other").add<Bell>();
    other.after(0.1f, &Bell::ring);
    bell.after(0.1f, &Bell::ring);
    bell.play(rise(1, 0.1f).then([&] { bell.ring(); }));
    tower.cancelPending();
    device.run(1);
    EXPECT_THAT(bell.rung, IsEmpty());
    EXPECT_EQ(bell.height, 0);
    EXPECT_THAT(other.rung, ElementsAre(5));
}

TEST_F(ScheduleTest, EverythingEndsSilentlyWithItsOwnerOrTarget) {
    bool called = false;
    const auto held = std::make_shared<int>();
    Bell& other = *device.make("other").add<Bell>();
    bell.after(0.1f, [&] { called = true; });
    bell.run(bell.hold(held));
    // other owns this tween, but it changes bell's height, so it must end with bell, its target.
    other.play(rise(1, 0.1f).then([&] { called = true; }));
    tower.destroy();
    device.run(1);
    EXPECT_FALSE(called);
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_EQ(the<Schedule>().size(), 0u);
}

TEST_F(ScheduleTest, ARoutineWaitsForTimeFramesOtherRoutinesAndConditions) {
    bool go = false;
    const Pending peal = bell.run(bell.peal(go));
    device.run(0.4f);
    go = true;
    device.run(0.4f);
    // Rings at once, after 5 steps, one frame later in echo(), and in the first step after go is
    // set at step 20.
    EXPECT_THAT(bell.rung, ElementsAre(0, 5, 6, 21));
    EXPECT_FALSE(peal.running());
}

TEST_F(ScheduleTest, ATweenStartsFromWhatItFindsAfterItsDelayAndEasesOutByDefault) {
    bell.play(tween::value(bell, &Bell::height, 6, 1).delayed(1).then([&] { bell.ring(); }));
    // Set after play() but within the delay, so the tween starts from 2. Halfway, easing out has
    // covered three quarters: 2 + 4 * 0.75 = 5.
    bell.height = 2;
    device.run(1.5f);
    EXPECT_NEAR(bell.height, 5, 1e-4);
    device.run(1);
    EXPECT_EQ(bell.height, 6);
    EXPECT_THAT(bell.rung, ElementsAre(100));
}

TEST_F(ScheduleTest, LoopsRestartTurnBackOrGoOn) {
    for (const auto& [loop, expected] :
         {std::pair{Loop::restart, 0.2f}, {Loop::yoyo, 0.8f}, {Loop::incremental, 1.2f}}) {
        bell.height = 0;
        Pending rising = bell.play(rise(1, 1).looped(Tween::forever, loop));
        // A fifth into the second round: 0.2 from the start again, 1 - 0.2 on the way back, or 1 +
        // 0.2 going on.
        device.run(1.2f);
        EXPECT_NEAR(bell.height, expected, 1e-4);
        rising.cancel();
    }
}

TEST_F(ScheduleTest, ASequenceRunsItsPiecesInOrderInEveryRound) {
    bell.play(
        Sequence().call([&] { bell.ring(); }).append(rise(1, 0.2f)).wait(0.2f).append(rise(0, 0.2f)).tween().looped(2));
    // A round takes 0.6 seconds: at 0.3 it is in the wait, at 0.7 halfway through the second
    // round's rise.
    device.run(0.3f);
    EXPECT_EQ(bell.height, 1);
    device.run(0.4f);
    EXPECT_NEAR(bell.height, 0.5f, 1e-3);
    device.run(1);
    EXPECT_EQ(bell.height, 0);
    EXPECT_EQ(bell.rung.size(), 2u);
}

TEST_F(ScheduleTest, EventsSkipListenersThatWentMeanwhileAndTakeNoNewOnes) {
    Event<int> event;
    Bell& doomed = *device.make("doomed").add<Bell>();
    std::vector<int> heard;
    event.add(&bell, [&](int value) {
        heard.push_back(value);
        // Changes the list while the event goes through it: both later listeners must be skipped
        // and the new one left out.
        doomed.object->destroy();
        event.remove(&bell, &Bell::fall);
        event.add(&bell, &Bell::ring);
    });
    event.add(&doomed, [&] { heard.push_back(-1); });
    event.add(&bell, &Bell::fall);
    event(4);
    EXPECT_THAT(heard, ElementsAre(4));
    EXPECT_EQ(bell.height, 0);
    EXPECT_THAT(bell.rung, IsEmpty());
}

TEST_F(ScheduleTest, AnEventThatIsMovedKeepsItsListeners) {
    std::vector<Event<>> events(2);
    events[1].add(&bell, &Bell::ring);
    // One more than the capacity forces the vector to move its events to new memory.
    events.resize(events.capacity() + 1);
    events.erase(events.begin());
    events[0]();
    EXPECT_EQ(bell.rung.size(), 1u);
}

TEST_F(ScheduleTest, TheNextStepIsNeverTheOneUnderWay) {
    device.onTick.add(&bell, [&] {
        if (device.steps() == 1) bell.run(bell.ringTwice());
    });
    device.run(0.1f);
    EXPECT_THAT(bell.rung, ElementsAre(1, 2));
}

TEST_F(ScheduleTest, ARoutineLetsGoOfWhatItHoldsWhileItsOwnerCanStillBeReached) {
    bool reached = false;
    // Runs as the deleter when the routine's frame goes. Were the owner gone by then, reading it
    // would fail and reached would stay false.
    const auto giveBack = [&reached, owner = Ref(&bell)](int*) {
        guarded(nullptr, "giving back", [&] { reached = owner->height == 0; });
    };
    bell.run(bell.hold(std::shared_ptr<int>(nullptr, giveBack)));
    device.onSend.add(&tower, [&] { tower.destroy(); });
    device.frame(0);
    device.frame(0);
    EXPECT_TRUE(reached);
}

TEST_F(ScheduleTest, ATweenMayCompleteItself) {
    Pending self;
    self = bell.play(Tween{.seconds = 1, .show = [&](float) { self.complete(); }}.then([&] { bell.ring(); }));
    device.run(2);
    EXPECT_THAT(bell.rung, ElementsAre(1));
}

TEST_F(ScheduleTest, ASequenceThatIsCancelledByOneOfItsCallsGoesNoFurther) {
    // Both calls fall due at the same moment, so the cancelling must take effect between them.
    bell.play(Sequence().wait(0.1f).call([&] { tower.cancelPending(); }).call([&] { bell.ring(); }).tween());
    device.run(1);
    EXPECT_THAT(bell.rung, IsEmpty());
}

TEST_F(ScheduleTest, ASequenceThatRunsBackRetracesItsWayWithoutCalling) {
    bell.play(Sequence()
                  .call([&] { bell.ring(); })
                  .append(rise(1, 0.2f))
                  .append(rise(5, 0.2f))
                  .tween()
                  .looped(2, Loop::yoyo));
    // The way forward takes 0.4 seconds. At 0.5 it is halfway back from 5 to 1, at 3; at 0.7 it is
    // halfway from 1 to 0.
    device.run(0.5f);
    EXPECT_NEAR(bell.height, 3, 1e-3);
    device.run(0.2f);
    EXPECT_NEAR(bell.height, 0.5f, 1e-3);
    device.run(1);
    EXPECT_EQ(bell.height, 0);
    EXPECT_THAT(bell.rung, ElementsAre(1));
}

TEST_F(ScheduleTest, ASequenceInsideAnotherFinishesEachOfItsRounds) {
    Tween inner = Sequence().wait(0.1f).call([&] { bell.ring(); }).tween().looped(3);
    // The calls fall due at 0.11, 0.21 and 0.31 seconds, thus in steps 6, 11 and 16.
    bell.play(Sequence().wait(0.01f).append(std::move(inner)).tween());
    device.run(1);
    EXPECT_THAT(bell.rung, ElementsAre(6, 11, 16));
}

TEST_F(ScheduleTest, TweensOnTwoAxesGoSideBySideAndAreCancelledByTheirTarget) {
    Object& cloud = device.make("cloud");
    bell.play(tween::move(cloud, &Vec2::x, 4, 1).eased(Ease::linear));
    bell.play(Sequence().append(tween::moveLocal(cloud, &Vec2::y, 2, 1).eased(Ease::linear)).tween());
    bell.play(rise(1, 1));
    device.run(0.5f);
    // Halfway, x is 2 and y is 1, and there they stay; the tween on bell's height goes on to 1.
    bell.cancelTweensOn(cloud);
    device.run(1);
    EXPECT_THAT(cloud.position(), IsNear(Vec2{2, 1}, 1e-3f));
    EXPECT_EQ(bell.height, 1);
}

}  // namespace schedule_test
