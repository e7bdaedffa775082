// Bodies of one bare device, and their copies on another.
#include "engine/network/line/memory_line.h"
#include "engine/network/link.h"
#include "engine/network/pose_sync.h"
#include "engine/physics.h"
#include "engine/services/random.h"
#include "support/device_test.h"

using namespace engine;

namespace {

/// A ball of each seat, far apart and without gravity.
struct World {
    // Both worlds build the same balls at the same addresses, so each ball has its counterpart on
    // the other device.
    World(net::MemoryLine& line, Link::Rule rule, int seat) {
        the<Physics>().gravity = {};
        the<Link>().open(line.end(seat), rule, seat);
        for (const int index : {0, 1}) {
            Object& ball = device.make("Ball");
            ball.setPosition({0, 10.f * float(index)});
            ball.setLayer(layers::body[std::size_t(index)]);
            ball.add<Collider>([](Collider& made) { made.radius = 0.5f; });
            // Without drag a spin keeps its speed, so the angular velocity of the copy can be
            // compared with a fixed number.
            balls.emplace_back(ball.add<Body>([](Body& made) { made.angularDrag = 0; }));
            Group::form(ball, {Address::fighter, index});
        }
    }

    TestDevice device;
    std::vector<Ref<Body>> balls;
};

class Poses : public testing::TestWithParam<Link::Rule> {
protected:
    // Time on the line passes for both, even while one world is stalled and gets no frames. The
    // deed runs on the host before his frame, so that frame already includes it.
    void steps(int count, const std::function<void()>& onHost = {}) {
        for (int i = 0; i < count; ++i) {
            line.advance(stepSeconds);
            if (onHost) in(host, onHost);
            if (stalled != &host) host.device.frame(stepSeconds);
            if (stalled != &guest) guest.device.frame(stepSeconds);
        }
    }
    static void in(World& world, const std::function<void()>& deed) {
        const Device::Use use(world.device);
        deed();
    }
    /// Of an original that goes along x at 1 m/s.
    float stepsBehind() const { return (original.position().x - copy.position().x) / stepSeconds; }

    net::MemoryLine line{{.delay = 0.06f}};
    World host{line, GetParam(), 0}, guest{line, GetParam(), 1};
    // Ball 0 is the host's under either rule, so this pair always has its original on the host.
    // The references need host and guest built first.
    Body &original = *host.balls[0], &copy = *guest.balls[0];
    const World* stalled = nullptr;
};

TEST_P(Poses, ACopyKeepsToTheOriginalsPathWithItsSpeedThoughPosesGetLost) {
    line.setConditions({.delay = 0.06f, .loss = 0.05f});
    const auto circle = [&] {
        const Vec2 arm = original.position() - Vec2{0, -3};
        // Turns 3 degrees a step round a centre 3 m away: 150 degrees a second, or 2.62 rad/s,
        // which times 3 m gives the 7.85 m/s expected below.
        original.moveTo(Vec2{0, -3} + arm.unit().turned(3) * 3);
        original.setAngularVelocity(400);
    };
    steps(50, circle);
    for (int i = 0; i < 200; ++i) {
        steps(1, circle);
        // A copy that cut corners between poses would come nearer to the centre than 3 m.
        ASSERT_NEAR(distance(copy.position(), {0, -3}), 3, 0.08f);
        ASSERT_NEAR(copy.velocity().length(), 7.85f, 2);
        ASSERT_NEAR(copy.angularVelocity(), 400, 90);
    }
    steps(30, [&] { original.stop(); });
    EXPECT_THAT(copy.position(), IsNear(original.position(), 0.01f));
    EXPECT_NEAR(turnBetween(copy.angle(), original.angle()), 0, 0.5f);
}

TEST_P(Poses, TheGameCannotPushACopyUntilTheLinkIsClosed) {
    steps(10);
    // While the link is open, the speed of a copy comes from the poses alone. After closing, the
    // same impulse works, since the body is then the device's own.
    in(guest, [&] { copy.impulse({5, 0}); });
    EXPECT_EQ(copy.velocity(), Vec2{});
    in(guest, [&] {
        the<Link>().close();
        copy.impulse({5, 0});
    });
    EXPECT_EQ(copy.velocity().x, 5);
}

TEST_P(Poses, ATeleportedBodyIsNotSweptThroughWhoStandsBetween) {
    // One jump is short enough to pass for a fast movement, the other is not. Both must show as
    // jumps.
    for (const float way : {1.9f, -30.f}) {
        steps(20);
        const Vec2 from = copy.position();
        in(host, [&] { original.place(original.position() + Vec2{way, 0}); });
        for (int i = 0; i < 10; ++i) {
            steps(1);
            // The old place or the new one, nothing between, and no speed with which the copy
            // could knock others away.
            ASSERT_THAT(copy.position(), testing::AnyOf(IsNear(from, 0.01f), IsNear(original.position(), 0.01f)));
            ASSERT_LT(copy.velocity().length(), 0.5f);
        }
        EXPECT_THAT(copy.position(), IsNear(original.position(), 0.01f));
    }
}

TEST_P(Poses, AFrozenOrStaticCopyFollowsAllTheSame) {
    for (const int frozen : {Freeze::all, Freeze::position, Freeze::rotation, Freeze::none}) {
        in(guest, [&] {
            copy.freeze(frozen);
            // An empty mask makes the copy static, so the last round tests the kind and the others
            // the freezing.
            copy.setKind(frozen ? BodyKind::Dynamic : BodyKind::Static);
        });
        steps(10, [&] { original.moveBy({0.1f, 0}), original.turnBy(5); });
        steps(30);
        EXPECT_THAT(copy.position(), IsNear(original.position(), 0.02f)) << frozen;
        EXPECT_NEAR(turnBetween(copy.angle(), original.angle()), 0, 0.5f) << frozen;
    }
}

TEST_P(Poses, ASecondAfterAStallTheCopyIsNoLaterThanBefore) {
    in(host, [&] { original.setVelocity({1, 0}); });
    steps(100);
    // The delay of 0.06 s alone is 3 steps, which leaves about one and a half for smoothing.
    const float usual = stepsBehind();
    EXPECT_LT(usual, 4.5f);
    for (const int length : {4, 15, 40, 200}) {
        for (const World* const who : {&host, &guest, static_cast<World*>(nullptr)}) {
            // With nobody stalled the line itself holds the messages back while both worlds go on,
            // so the poses arrive late and all at once.
            if (!who) line.stall(float(length) * stepSeconds);
            stalled = who;
            steps(length);
            stalled = nullptr;
            // One second to catch up, after which a lag that had stayed longer by the stall would
            // show.
            steps(50);
            EXPECT_NEAR(stepsBehind(), usual, 1.1f) << length << " steps of " << (who == &host ? "host" : "another");
        }
    }
}

TEST_P(Poses, ABodyThatACallShowsAnewIsNotTakenBackToItsLastFlight) {
    steps(20);
    // Switches the body off, places it and switches it on again, as when an object is used for a
    // new shot.
    const auto fireAnew = [](Body& body) {
        body.object->setActive(false);
        body.place({8, 0});
        body.object->setActive(true);
    };
    in(host, [&] { fireAnew(original); });
    // Three steps are the 0.06 s a call needs to arrive. Poses from before the shot may still be
    // with the copy then and must not pull it back.
    steps(3);
    in(guest, [&] { fireAnew(copy); });
    for (int i = 0; i < 5; ++i) {
        steps(1);
        ASSERT_THAT(copy.position(), IsNear(Vec2{8, 0}, 0.01f));
    }
}

TEST_P(Poses, WhatEachDeviceMovesByItselfIsLeftAlone) {
    original.sameEverywhere = copy.sameEverywhere = true;
    steps(10);
    in(host, [&] { original.setVelocity({1, 0}); });
    in(guest, [&] { copy.setVelocity({-1, 0}); });
    steps(50);
    // One second at -1 m/s; following the original would have led to the other side.
    EXPECT_NEAR(copy.position().x, -1, 0.01f);
}

TEST_P(Poses, ASecondAfterForgedPosesAllIsWellAgain) {
    in(guest, [&] { the<Log>().printFrom = LogLevel::error; });
    Random random(3);
    steps(2000, [&] {
        net::Bytes entry{PoseSync::entryMark, std::uint8_t(random.range(2, 14))};
        // The second byte tells how many follow, so the length is true and just the contents are
        // noise.
        for (int i = 0; i < entry[1]; ++i) entry.push_back(std::uint8_t(random.range(0, 256)));
        // Often of a real group with one body, so that some get through.
        if (entry[1] > 4 && random.chance(0.8f)) entry[4] = Address{Address::fighter}.byte() | 1 << 5, entry[5] &= ~3;
        the<Link>().post(net::Lane::quick, entry);
    });
    // The host's genuine poses go on and have to win over what the forged ones left behind.
    steps(110);
    EXPECT_THAT(copy.position(), IsNear(original.position(), 0.01f));
}

INSTANTIATE_TEST_SUITE_P(Rules, Poses, testing::Values(Link::Rule::hostDecides, Link::Rule::ownersDecide));

// Cases in which the guest decides over his own ball, so they run under ownersDecide alone.
class SteeredPoses : public Poses {};

TEST_P(SteeredPoses, ABlowThatHasEndedOnTheStrikersDeviceStillLandsInFull) {
    Body& struck = *guest.balls[1];
    steps(20);
    // The balls touch when their centres are 1 m apart, so 9 m at 12 m/s take 0.75 s, about 38 of
    // the 80 steps.
    in(host, [&] { original.setVelocity({0, 12}); });
    float fastest = 0;
    // The deed runs in the host's device, so the guest's is put in use to read his ball; the
    // temporary lasts until the end of the whole expression.
    steps(80, [&] { fastest = std::max(fastest, (Device::Use(guest.device), struck.velocity().y)); });
    EXPECT_GT(fastest, 5);  // 6 in one world
    // More than this would mean that the blow was counted twice.
    EXPECT_LT(fastest, 13);
}

TEST_P(SteeredPoses, AHailOfShotsIsToldLessOftenAndStillFliesEvenly) {
    std::vector<Ref<Body>> shots[2];
    for (World* const world : {&host, &guest})
        in(*world, [&] {
            Object& weapon = world->device.make("Weapon");
            for (int i = 0; i < 24; ++i) {
                Object& shot = world->device.make("Shot", &weapon);
                shot.setPosition({-20, 3.f * float(i)});
                // Index 0 holds the host's shots and 1 the guest's, in the same order, so the last
                // of each are original and copy.
                shots[world == &guest].emplace_back(shot.add<Body>())->setVelocity({10, 0});
            }
            Group::form(weapon, {Address::weapon, 0});
        });
    steps(30);
    const std::size_t before = line.bytesSent(0);
    for (int i = 0; i < 50; ++i) {
        steps(1);
        const Device::Use use(guest.device);
        ASSERT_NEAR(shots[1].back()->velocity().x, 10, 1);
    }
    // Leaves 120 bytes a step, 5 for each of the 24 shots, headers included.
    EXPECT_LT(line.bytesSent(0) - before, 6000u);
    // A sudden stop must still be told soon, though poses are sent less often.
    steps(20, [&] { shots[0].back()->stop(); });
    EXPECT_THAT(shots[1].back()->position(), IsNear(shots[0].back()->position(), 0.01f));
}

INSTANTIATE_TEST_SUITE_P(Online, SteeredPoses, testing::Values(Link::Rule::ownersDecide));

}  // namespace
