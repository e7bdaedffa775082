/*
 * Runs particle systems for known times and compares how many are alive, what they hit and what is
 * seen. Counting works because bursts, rates and lives are fixed in the fields. Hits are noted by
 * Wetted, which may sit on the thing that is struck or on the system itself. Where looks matter, a
 * Shot of the scene is read. The last test goes through the finished effects instead of building
 * its own.
 */
#include "engine/visual/particles.h"

#include "engine/services/random.h"
#include "support/device_test.h"
#include "support/shot.h"

namespace {

using namespace engine;

struct Wetted : Behaviour {
    std::vector<ParticleHit> hits;
    bool vanishes = false;
    void particleHit(const ParticleHit& hit) override {
        hits.push_back(hit);
        // Hides the object while the system is still dealing with its hits.
        if (vanishes) object->setActive(false);
    }
};

class ParticlesTest : public DeviceTest {
protected:
    // The fields are put last in the component, so they must not end with a comma. With a parent
    // the system becomes its child.
    Particles& build(const std::string& fields, Object* parent = nullptr) {
        return *device
                    .build(R"({"components": [{"type": "Particles", "picture": "Effect/dust", )" + fields + "}]}",
                           parent)
                    ->get<Particles>();
    }
    Wetted& plate(int layer, float y) {
        // 0.2 thick, so the upper face lies 0.1 above y.
        const auto object = device.build(R"({"components": [{"type": "Collider", "size": [20, 0.2]}]})");
        object->setLayer(layer);
        object->setPosition({0, y});
        return *object->add<Wetted>();
    }
};

TEST_F(ParticlesTest, AreBornInBurstsAndAtTheirRate) {
    // The looping burst is born at 0, 0.2 and 0.4, which makes 6. Without a loop, a rate of 10
    // stops at 10 although 3 seconds pass; with one, 30 would be born but "most" holds them at 25.
    const struct {
        const char* fields;
        float seconds;
        int count;
        bool playing;
    } cases[] = {
        {R"("burst": 5)", 0.5f, 5, true},
        {R"("burst": 5)", 1.1f, 0, false},
        {R"("burst": 5, "delay": 0.6)", 0.5f, 0, true},
        {R"("burst": 5, "playsOnShow": false)", 0.5f, 0, false},
        {R"("burst": 2, "duration": 0.2, "loop": true, "life": 9)", 0.5f, 6, true},
        {R"("rate": 10, "life": 9)", 0.5f, 5, true},
        {R"("rate": 10, "life": 9)", 3, 10, true},
        {R"("rate": 10, "life": 9, "loop": true, "most": 25)", 3, 25, true},
    };
    for (const auto& [fields, seconds, count, playing] : cases) {
        const Particles& particles = build(fields);
        device.run(seconds);
        EXPECT_EQ(particles.count(), count) << fields << " after " << seconds;
        // A system counts as playing while it waits for its delay or still has living particles.
        EXPECT_EQ(particles.isPlaying(), playing) << fields << " after " << seconds;
    }
}

TEST_F(ParticlesTest, PlayAndStopReachChildrenAndHidingEndsAll) {
    const std::string fields = R"("burst": 1, "rate": 50, "loop": true, "life": 9, "playsOnShow": false)";
    Particles &parent = build(fields), &child = build(fields, parent.object);
    parent.play(Particles::With::itself);
    EXPECT_FALSE(child.isPlaying());
    for (int i = 0; i < 10; ++i) {
        // Called before each step to show that it changes nothing while the system runs. One from
        // the burst and ten steps of 0.02 seconds at 50 a second make 11.
        parent.play();
        device.step();
    }
    EXPECT_EQ(child.count(), 11) << "playing what plays starts no new round";
    parent.stop();
    // emit() works on a stopped system as well: 11 and 3 are 14, and with a life of 9 none has
    // died a second later.
    child.emit(3);
    device.run(1);
    EXPECT_TRUE(child.isStopped());
    EXPECT_EQ(child.count(), 14);

    child.playsOnShow = true;
    parent.object->restart();
    EXPECT_EQ(child.count(), 0);
    device.step();
    // A new round: one from the burst and one from the rate.
    EXPECT_EQ(child.count(), 2);
}

TEST_F(ParticlesTest, AnEffectHidesItselfAfterItsChildrenAndPlaysAgain) {
    Particles& effect = build(R"("burst": 1, "life": 0.1, "hides": true)");
    build(R"("burst": 1, "life": 0.5)", effect.object);
    for (int round = 0; round < 2; ++round) {
        device.run(0.4f);
        // At 0.4 its own particle is long gone, but the child's lives until 0.5.
        EXPECT_TRUE(effect.object->active());
        device.run(0.2f);
        EXPECT_FALSE(effect.object->active());
        // Playing also shows the hidden object again, or the second round would fail at once.
        effect.play();
    }
}

TEST_F(ParticlesTest, StayBehindOrRideAlongAndChangeOverTheirLife) {
    const std::string fields = R"("burst": 1, "speed": 10, "spread": 0, "sizeOverLife": [[0, 0], [0.5, 3]],
                                  "colourOverLife": [[0, "#FFFFFF"], [0.4, "#FF0000"]], "local": )";
    for (const bool local : {false, true}) {
        Object& object = *build(fields + (local ? "true" : "false")).object;
        // Turned before the first step, so the particle flies upwards: 5 units in half a second at
        // speed 10.
        object.setAngle(90);
        device.run(0.5f);
        // Moved after the flight. A local particle comes along to x = 10, the other stays at 0.
        object.setPosition({10, 0});
        const Shot shot;
        EXPECT_EQ(shot.at({local ? 10.6f : 0.6f, 5}), 0xff0000u);
        EXPECT_NE(shot.at({local ? 0.f : 10.f, 5}), 0xff0000u);
        object.destroy();
    }
}

TEST_F(ParticlesTest, HitOnlyTheirLayersAndTellBothSides) {
    const Wetted &passed = plate(11, -1), &ground = plate(10, -3);
    // 1024 is 1 shifted left by 10, so the mask holds layer 10 alone. The plate on layer 11 is in
    // the way but is passed.
    Particles& rain = build(R"("burst": 4, "direction": -90, "spread": 30, "speed": 40, "hitMask": 1024)");
    const Wetted& cloud = *rain.object->add<Wetted>();
    device.run(0.5f);
    EXPECT_TRUE(passed.hits.empty());
    EXPECT_EQ(ground.hits.size(), 4u);
    ASSERT_EQ(cloud.hits.size(), 4u);
    EXPECT_EQ(cloud.hits[0].object.get(), ground.object);
    // The upper face of the plate: -3 + 0.1.
    EXPECT_NEAR(cloud.hits[0].point.y, -2.9f, 0.03f);
    EXPECT_EQ(rain.count(), 0);
}

TEST_F(ParticlesTest, WhatIsHiddenByAHitIsHitNoMore) {
    Wetted& ground = plate(10, -3);
    ground.vanishes = true;
    const Wetted& cloud =
        *build(R"("burst": 4, "direction": -90, "spread": 0, "speed": 40, "hitMask": 1024)").object->add<Wetted>();
    device.run(0.5f);
    // With no spread the four arrive together. The first hides the plate, so the other three find
    // nothing.
    EXPECT_EQ(cloud.hits.size(), 1u);
}

TEST_F(ParticlesTest, OnlyThoseThatHitDrawFromTheGamesChance) {
    // A copy that goes on from the same state. Both give the same value as long as nobody else has
    // drawn from the game's.
    Random untouched = the<Random>();
    build(R"("burst": 9, "life": [1, 2])");
    device.run(0.1f);
    // Draws once from both, so they are still level for the second half.
    EXPECT_EQ(the<Random>().value(), untouched.value());
    build(R"("burst": 9, "life": [1, 2], "hitMask": 1)");
    device.run(0.1f);
    EXPECT_NE(the<Random>().value(), untouched.value());
}

TEST_F(ParticlesTest, EveryCommonEffectIsSoundAndShowsAtOnce) {
    // The picture of the scene without an effect. Each effect is destroyed after its turn so that
    // the next is compared with the same scene.
    const Shot empty;
    const auto effects = the<Templates>().list("Effect/");
    ASSERT_FALSE(effects.empty());
    for (const Template& effect : effects) {
        if (effect == "Effect/CFX2_EnemyDeathSkull") continue;  // Defeat with a class of the game, which is not linked
        EXPECT_THAT(the<Templates>().problems(effect), testing::IsEmpty());
        const auto object = device.copy(effect);
        device.run(effect.name.starts_with("Effect/Suit") ? 1 : 0.06f);  // those of suits trickle
        EXPECT_TRUE(Shot().pixels != empty.pixels) << effect.name;
        object->destroy();
    }
}

}  // namespace
