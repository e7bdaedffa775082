/*
 * Plays clips written as JSON and checks what they change, when they call and how they end. The
 * fixture builds an object with a Dial, a Clips and a child called Hand. Tracks reach them by
 * path, and Dial notes the calls it receives. Time passes only through the device, whose steps
 * decide the order of events and delayed calls. The figure test stands apart: it dresses a ready
 * template in skins.
 */
#include "engine/visual/clips.h"

#include "engine/visual/figure.h"
#include "engine/visual/sprite.h"
#include "support/device_test.h"

namespace clockwork {
struct Dial : engine::Behaviour {
    float turn = 0;
    std::vector<int> rung;
    // The order of the calls is what the tests compare.
    void Ring(int bell) { rung.push_back(bell); }
    void End() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(Dial, (), (turn, Ring, End))
static const engine::Registered<Dial> registered("Clock.Dial");
}  // namespace clockwork

namespace {

using namespace engine;
using testing::ElementsAre;

class ClipsTest : public DeviceTest {
protected:
    // The clip text goes inside the braces of the clip "go". What is in more stands before "clips"
    // and so has to end with a comma.
    static std::string text(const std::string& clip, const std::string& more = "") {
        return R"({"children": [{"name": "Hand", "components": [{"type": "Sprite"}]}],
                   "components": [{"type": "Clock.Dial"}, {"type": "Clips", )" +
               more + R"("clips": {"go": {)" + clip + "}}}]}";
    }
    void build(const std::string& clip, const std::string& more = "") {
        // A second call replaces all three references, while the object built before stays in the
        // device.
        clips = device.build(text(clip, more))->get<Clips>();
        dial = clips->object->get<clockwork::Dial>();
        hand = clips->object->find("Hand");
    }

    Ref<Clips> clips;
    Ref<clockwork::Dial> dial;
    Ref<Object> hand;
};

TEST_F(ClipsTest, DrivesPosesFieldsAndFlagsAndRestsAtItsEnd) {
    // A path names a child, then after a colon a component, then the field. An empty child means
    // the clip's own object, and a lone value such as 7 holds for the whole clip.
    build(R"("tracks": {":Clock.Dial.turn": [[0, 0], [1, 1800]], "Hand.at": [[0, [2, 0]], [1, [4, 2]]],
        "Hand.active": [[0, false], [0.4, true]], "Hand:Sprite.colour.a": [[0, 1], [1, 0]], "Hand:Sprite.order": 7,
        "Hand:Sprite.picture": [[0, "Effect/hit"], [0.6, "Effect/dust"]]})");
    int ends = 0;
    clips->onEnd.add(nullptr, [&] { ++ends; });
    EXPECT_FALSE(clips->play("none"));
    ASSERT_TRUE(clips->play("go"));
    // Playing sets the first pose at once, before any step.
    EXPECT_FALSE(hand->active());

    const Sprite& sprite = *hand->get<Sprite>();
    device.run(0.5f);
    EXPECT_NEAR(dial->turn, 900, 0.5f);
    EXPECT_THAT(hand->localPosition(), IsNear(Vec2{3, 1}, 0.01f));
    EXPECT_TRUE(hand->active());
    EXPECT_NEAR(sprite.colour.a, 0.5f, 0.01f);
    // Pictures switch at their key instead of blending: the next one comes at 0.6.
    EXPECT_EQ(sprite.picture, "Effect/hit");
    EXPECT_EQ(sprite.order, 7);
    device.run(0.5f);
    EXPECT_EQ(dial->turn, 1800);
    EXPECT_EQ(sprite.picture, "Effect/dust");
    dial->turn = 5;
    device.run(0.5f);
    // A clip that has ended writes no more, so the value set from outside stays.
    EXPECT_EQ(dial->turn, 5);
    EXPECT_EQ(ends, 1);
}

TEST_F(ClipsTest, TellsEachEventOnceARoundAndStartsAnewWhenShown) {
    // The longer delimiter is needed because the calls contain a bracket followed by a quote,
    // which would end a plain raw string.
    build(
        R"x("loop": true, "length": 0.5, "events": [{"at": 0, "call": ".Ring(1)"}, {"at": 0.3, "call": ".Ring(2)"}])x",
        R"("first": "go",)");
    device.run(0.9f);
    // Rounds of 0.5 seconds put the calls at 0, 0.3, 0.5 and 0.8.
    EXPECT_THAT(dial->rung, ElementsAre(1, 2, 1, 2));
    clips->object->setActive(false);
    device.run(1);
    clips->object->setActive(true);
    // The clip that starts on show must not depend on the pending calls of its object.
    clips->object->cancelPending();
    device.run(0.2f);
    EXPECT_THAT(dial->rung, ElementsAre(1, 2, 1, 2, 1));
}

TEST_F(ClipsTest, OnlyRealTimeGoesOnInAPause) {
    device.timeScale = 0;
    for (const bool real : {false, true}) {
        build(R"("tracks": {"Hand.angle": [[0, 0], [1, 100]]})");
        clips->realTime = real;
        clips->play("go");
        device.run(0.5f);
        // Half a second of real time is half the way to 100; game time stands still.
        EXPECT_NEAR(hand->localAngle(), real ? 50 : 0, 0.1f);
    }
}

TEST_F(ClipsTest, MayLoseItsTargetsAndItsOwnObject) {
    build(R"("tracks": {"Hand.x": [[0, 0], [1, 1]]}, "events": {"at": 0.5, "call": ".End"})", R"("first": "go",)");
    // The track now has no target, and at 0.5 the event destroys the object that is playing the
    // clip.
    hand->destroy();
    device.run(1);
    EXPECT_FALSE(clips);
}

TEST_F(ClipsTest, TheCheckNamesTracksThatCannotWork) {
    // In turn: no such child, no such property, no such field, a number for a flag, a number among
    // pictures, and keys that run backwards.
    for (const std::string track :
         {R"("Foot.x": 1)", R"("Hand.z": 1)", R"("Hand:Sprite.nothing": 1)", R"("Hand.active": 3)",
          R"("Hand:Sprite.picture": [[0, "a"], [1, 2]])", R"("Hand.x": [[1, 0], [0, 1]])"}) {
        the<Templates>().define(track, text(R"("tracks": {)" + track + "}"));
        EXPECT_THAT(the<Templates>().problems(track), testing::SizeIs(1)) << track;
    }
}

TEST_F(ClipsTest, AFigureWearsSkinsOverEachOtherAndTakesColoursBySlot) {
    const auto object = device.copy("Figure/Fighter");
    Figure& figure = *object->get<Figure>();
    const auto slot = [&](const std::string& path) -> Sprite& {
        return *object->find("Hips/Waist/" + path)->get<Sprite>();
    };
    EXPECT_TRUE(figure.hasSkin("Hero/Hero72"));
    EXPECT_FALSE(figure.hasSkin("Hero/Hero73"));

    // Later skins cover earlier ones, and an unknown name is passed over.
    figure.wear({"Hero/Tolvaner-skin", "Head/Tolvaner-head", "Hero/Hero1", "unknown", "weapon/weapon8"});
    EXPECT_EQ(slot("Head/head").picture, "Suit/hero1/head_1");
    EXPECT_EQ(slot("cloak").picture, "Suit/hero1/Suit_1_7");
    EXPECT_EQ(slot("Arm/Hand/weapon").picture, "Weapon/8/weapon");
    figure.wear({"Hero/Tolvaner-skin", "Hero/Hero4"});
    // wear() replaces the whole outfit, so slots that the new skins leave out become empty.
    EXPECT_EQ(slot("cloak").picture, "");
    EXPECT_EQ(slot("Arm/Hand/weapon").picture, "");

    figure.colourSlots("man-", Colour::hex(0xff0000));
    EXPECT_EQ(slot("man-body").colour, Colour::hex(0xff0000));
    // Slots are chosen by the start of their name, which "body" does not share.
    EXPECT_EQ(slot("body").colour, Colour{});
    EXPECT_THAT(the<Templates>().problems("Figure/Fighter"), testing::IsEmpty());
}

TEST_F(ClipsTest, TheFirstClipOfADeviceComesBeforeTheDelayedCallsOfItsStepLikeAnyLaterOne) {
    for (int round = 0; round < 2; ++round) {
        build(R"x("events": [{"at": 0.1, "call": ":Clock.Dial.Ring(1)"}])x");
        // Due in the same step as the clip's event and asked for earlier, yet it must come second.
        // The first round has the device's first clip, the second a later one.
        dial->after(0.1f, [&] { dial->Ring(2); });
        clips->play("go");
        device.run(0.2f);
        EXPECT_THAT(dial->rung, ElementsAre(1, 2)) << round;
    }
}

TEST_F(ClipsTest, TheFirstClipOfADeviceLosesNoStepWhenAContactStartsIt) {
    build(R"("length": 1)");
    device.onPhysics.add(clips, [&] {
        // Without this check a later step could start the clip again once it had ended.
        if (!clips->isPlaying()) clips->play("go");
    });
    device.run(2 * stepSeconds);
    // The step in which the contact started the clip counts in full.
    EXPECT_FLOAT_EQ(clips->time(), 2 * stepSeconds);
}

}  // namespace
