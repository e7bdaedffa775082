/*
 * Checks which contact reports colliders give, to whom and in what order. The ear on each object
 * writes down what it hears as short lines, and a test compares these lines with the expected
 * list. take() empties the list and heard leaves it as it is, so a later check sees only what came
 * after the last take(). Reports about movement come out of a step, while hiding or switching off
 * ends a contact inside the call itself. Contacts that go on are only counted, in stays.
 */
#include "physics_test.h"

namespace physics_test {

class ContactTest : public PhysicsTest {
protected:
    /// A box that has lain on the ground for a while; both ears are empty.
    Box resting(const Box& floor) {
        // Gravity stays on for the rest of the test, so a test that wants none must clear it after
        // this call.
        letThingsFall();
        const Box made = box("Box", {0, 0.51f}, layers::body[0]);
        step(20);
        // Checks that there was one begin and no flicker while the box settled, and empties the
        // list as well.
        EXPECT_THAT(made.ear.take(), ElementsAre("begin Ground"));
        floor.ear.take();
        return made;
    }
};

TEST_F(ContactTest, BeginsOnceStaysFromTheNextStepForEverAndEnds) {
    letThingsFall();
    ground();
    const Box lying = box("Box", {0, 0.51f});
    step();
    EXPECT_THAT(lying.ear.take(), ElementsAre("begin Ground"));
    // The step that tells the begin does not count as a stay, so the next 200 steps give exactly
    // 200, even though the box lies still.
    EXPECT_EQ(lying.ear.stays, 0);
    step(200);
    EXPECT_EQ(lying.ear.stays, 200);
    lying.body->impulse({0, 5});
    step();
    EXPECT_THAT(lying.ear.take(), ElementsAre("end Ground"));
    EXPECT_THAT(lying.collider.touching(), IsEmpty());
}

TEST_F(ContactTest, NewShapesAndKindsAreNoNewContact) {
    const Box floor = ground();
    const Box lying = resting(floor);
    // The changes are not undone: each one starts from what the earlier ones left behind.
    const std::function<void()> changes[] = {
        [&] { lying.collider.size.x = 2; },
        [&] {
            lying.object.setScale({1.5f, 1.01f});
        },
        [&] { lying.body->setKind(BodyKind::Static); },
        [&] { lying.body->setKind(BodyKind::Kinematic); },
        [&] { lying.body->setKind(BodyKind::Dynamic); },
        [&] { lying.body->freeze(Freeze::all); },
        [&] { lying.body->freeze(Freeze::position); },
        [&] { lying.body->freeze(Freeze::none); },
        [&] { lying.object.setLayer(layers::invincible); },
        [&] { lying.object.setParent(&device.make("Elsewhere")); },
    };
    for (const auto& change : changes) {
        lying.ear.stays = 0;
        change();
        step(3);
        EXPECT_THAT(lying.ear.take(), IsEmpty()) << &change - changes;
        // One stay for each of the three steps means that the contact was not lost for a single
        // one.
        EXPECT_EQ(lying.ear.stays, 3) << &change - changes;
        EXPECT_THAT(lying.collider.touching(), ElementsAre(&floor.collider));
    }
}

TEST_F(ContactTest, SwitchingSolidAndTriggerIsAnEndAndABegin) {
    const Box lying = resting(ground());
    lying.collider.trigger = true;
    step();
    // One step tells both: the end in the old manner first, then the begin in the new one.
    EXPECT_THAT(lying.ear.take(), ElementsAre("end Ground", "trigger begin Ground"));
    lying.collider.trigger = false;
    step();
    EXPECT_THAT(lying.ear.take(), ElementsAre("trigger end Ground", "begin Ground"));
}

TEST_F(ContactTest, LayerScaleZeroAndSimulationEndAContactUntilTheyComeBack) {
    const Box lying = resting(ground());
    // Without gravity the box stays where it is while nothing holds it, so the contact can come
    // back in the same place.
    the<Physics>().gravity = {};
    const std::function<void(bool)> switches[] = {
        [&](bool on) { lying.object.setLayer(on ? layers::body[0] : layers::weapon[0]); },
        [&](bool on) {
            lying.object.setScale(on ? Vec2{1, 1} : Vec2{});
        },
        [&](bool on) { lying.body->simulated = on; },
    };
    for (const auto& turn : switches) {
        turn(false);
        step();
        turn(true);
        step();
        EXPECT_THAT(lying.ear.take(), ElementsAre("end Ground", "begin Ground")) << &turn - switches;
    }
}

TEST_F(ContactTest, BodiesThatTheSolverDoesNotMoveMeetAllTheSame) {
    ground();
    float x = -18;
    for (const bool trigger : {false, true}) {
        for (const BodyKind kind : {BodyKind::Kinematic, BodyKind::Static, BodyKind::Dynamic}) {
            // The ground's upper edge is at 0, so each box is sunk in by half. The six run from x
            // = -15 to 0, all above the ground, which reaches from -20 to 20.
            const Box stuck = box("Stuck", {x += 3, 0}, layers::bullet[0]);
            stuck.body->kind = kind;
            // A dynamic body is moved by the solver unless it is frozen, so it needs this to
            // belong here.
            stuck.body->frozen = kind == BodyKind::Dynamic ? Freeze::all : Freeze::none;
            stuck.collider.trigger = trigger;
            step();
            EXPECT_THAT(stuck.ear.take(), ElementsAre(trigger ? "trigger begin Ground" : "begin Ground")) << x;
        }
    }
}

TEST_F(ContactTest, TriggersMeetTriggersButPiecesOfTheMapDoNotMeetEachOther) {
    const Box floor = ground();
    // Reaches from y = -3 to -1 and so overlaps the ground, which must still hear nothing of it.
    const Box pit = zone("Pit", {0, -2}, {50, 2});
    const Box block = box("Block", {10, 0.5f}, layers::map);
    block.body->kind = BodyKind::Kinematic;
    step();
    EXPECT_THAT(floor.ear.heard, IsEmpty());

    // Covers x from 21 to 23: beyond the ground, which ends at 20, but within the pit, which ends
    // at 25.
    const Box blast = zone("Blast", {22, -2});
    blast.object.setLayer(layers::bullet[0]);
    step();
    EXPECT_THAT(pit.ear.heard, ElementsAre("trigger begin Blast"));
}

TEST_F(ContactTest, ATouchInsideOneStepIsToldWithTheVelocityBeforeTheBounce) {
    shape("Wall", {1.5f, 0}, {1, 10});
    const Box ball = box("Ball", {});
    ball.collider.radius = 0.5f;
    ball.body->bounce = 1;
    // One unit in a step, while the wall is only 0.5 away from the ball's edge. The ball touches,
    // turns back and has left again before the step is over.
    ball.body->setVelocity({50, 0});
    ball.ear.onBegin = [&](const Contact& contact) {
        EXPECT_EQ(contact.own, &ball.collider);
        EXPECT_EQ(contact.body, nullptr);
        EXPECT_THAT(contact.ownVelocity, IsNear(Vec2{50, 0}, 1e-3));
        // The other side's velocity minus the own: 0 - 50. The normal points from the own collider
        // to the other.
        EXPECT_THAT(contact.relativeVelocity, IsNear(Vec2{-50, 0}, 1e-3));
        EXPECT_THAT(contact.normal, IsNear(Vec2{1, 0}, 1e-3));
        EXPECT_THAT(contact.points, ElementsAre(IsNear(Vec2{1, 0}, 0.02)));
    };
    step();
    EXPECT_LT(ball.body->velocity().x, -49);
    EXPECT_THAT(ball.ear.take(), ElementsAre("begin Wall"));
    // The end comes a step after the begin, even though the ball had already left.
    step();
    EXPECT_THAT(ball.ear.take(), ElementsAre("end Wall"));
}

TEST_F(ContactTest, WhatIsFastMeetsEverythingThinOnItsWay) {
    enum Target { scenery, body, trigger };
    float y = 0;
    for (const Target target : {scenery, body, trigger}) {
        for (const bool asTrigger : {false, true}) {
            for (const bool byMove : {false, true}) {
                SCOPED_TRACE(y += 10);
                const Vec2 thin{0.04f, 2};
                // The bullet goes from 0 to 2 in one step and is clear of the wall at both ends.
                // Looking only at where it starts and stops would miss the wall.
                const Box wall = target == body ? box("Wall", {1.12f, y}, 0, thin) : shape("Wall", {1.12f, y}, thin);
                wall.collider.trigger = target == trigger;
                const Box bullet = box("Bullet", {0, y}, layers::bullet[0], {0.04f, 0.04f});
                bullet.collider.trigger = asTrigger;
                // The force would give 1e5 * 0.02 = 2000 units per second, which the limit for a
                // step cuts to 2 units. Both ways cover the same distance.
                byMove ? bullet.body->moveBy({2, 0}) : bullet.body->force({1e5f, 0});
                step();
                const bool passes = asTrigger || target == trigger;
                EXPECT_THAT(wall.ear.heard, ElementsAre(passes ? "trigger begin Bullet" : "begin Bullet"));
                bullet.object.destroy();
            }
        }
    }
}

TEST_F(ContactTest, HidingEndsContactsForBothSidesInsideTheCallBeforeTheDisabledHook) {
    const Box area = zone("Area", {});
    const Box inside = box("Inside", {});
    step();
    area.object.setActive(false);
    // No step lies between hiding and this check, so the end was told inside setActive(), ahead of
    // the disabled hook.
    EXPECT_THAT(area.ear.take(), ElementsAre("trigger begin Inside", "trigger end Inside", "disabled"));
    EXPECT_THAT(inside.ear.take(), ElementsAre("trigger begin Area", "trigger end Area"));

    area.object.setActive(true);
    step();
    inside.collider.setOn(false);
    EXPECT_THAT(area.ear.take(), ElementsAre("trigger begin Inside", "trigger end Inside"));
}

TEST_F(ContactTest, AReportReachesBothSidesBeforeWhatItCausesAndAHiddenPairIsSkipped) {
    const Box bullet = zone("Bullet", {});
    const Box first = box("First", {-0.7f, 0});
    const Box second = box("Second", {0.7f, 0});
    // Destroys the bullet in the middle of the reports. First still hears its begin before the end
    // that this causes, and the pair with Second is dropped before either side is told.
    bullet.ear.onBegin = [&](const Contact&) { bullet.object.destroy(); };
    step();
    EXPECT_THAT(first.ear.heard, ElementsAre("trigger begin Bullet", "trigger end Bullet"));
    EXPECT_THAT(second.ear.heard, IsEmpty());
}

TEST_F(ContactTest, EndsComeBeforeBeginsAndFightersBeforeScenery) {
    const Box area = zone("Area", {}, {10, 4});
    area.object.setLayer(layers::bullet[1]);
    const Box leaving = box("Leaving", {4, 1});
    step();
    area.ear.take();
    ground();
    box("Sword", {-3, 1}, layers::weapon[0]);
    // Made after the ground and the sword but heard before them, so the order does not come from
    // the order of making.
    box("Torso", {0, 1}, layers::body[0]);
    leaving.body->place({20, 5});
    step();
    EXPECT_THAT(area.ear.heard, ElementsAre("trigger end Leaving", "trigger begin Torso", "trigger begin Sword",
                                            "trigger begin Ground"));
}

TEST_F(ContactTest, ReportsGoToTheCollidersObjectAndItsBodysButNotToWhatIsOff) {
    const Box bird = box("Bird", {0, 5});
    // Has no body of its own and lies in the area, while the bird's own box is far above. The bird
    // can hear of the area only through the beak.
    const Box beak = shape("Beak", {}, {1, 1}, &bird.object);
    Ear& deaf = *beak.object.add<Ear>();
    deaf.setOn(false);
    const Box area = zone("Area", {});
    area.ear.onBegin = [&](const Contact& contact) { EXPECT_EQ(contact.body, bird.body); };
    step();
    EXPECT_THAT(beak.ear.take(), ElementsAre("trigger begin Area"));
    EXPECT_THAT(bird.ear.take(), ElementsAre("trigger begin Area"));
    EXPECT_THAT(deaf.heard, ElementsAre("disabled"));

    // The check above expects the bird's body, which would be wrong for the begin that follows.
    area.ear.onBegin = {};
    const Box other = box("Other", {0, -5});
    beak.object.setParent(&other.object);
    step();
    EXPECT_EQ(beak.collider.body(), other.body);
    // The end goes to the body the collider belonged to when the contact began, the new begin to
    // its new one.
    EXPECT_THAT(bird.ear.take(), ElementsAre("trigger end Area"));
    EXPECT_THAT(other.ear.take(), ElementsAre("trigger begin Area"));
}

TEST_F(ContactTest, BodiesThatFindThemselvesInsideEachOtherPassUntilTheyHaveParted) {
    struct Case {
        // The first puts the pair into a state in which the two do not collide although they
        // overlap by 0.4, the second ends that state.
        std::function<void(const Box&sword, const Box&torso)> before, then;
    };
    const Case cases[] = {
        {[](auto& s, auto&) { s.object.setActive(false); }, [](auto& s, auto&) { s.object.setActive(true); }},
        {[](auto& s, auto&) { s.collider.trigger = true; }, [](auto& s, auto&) { s.collider.trigger = false; }},
        {[](auto& s, auto&) { s.object.setScale({}); },
         [](auto& s, auto&) {
             s.object.setScale({1, 1});
         }},
        {[](auto& s, auto& t) { hinge(s, t.body); },
         [](auto& s, auto&) { s.object.template get<Hinge>()->partner = {}; }},
    };
    float y = 0;
    for (const Case& one : cases) {
        SCOPED_TRACE(y += 10);
        const Box torso = box("Torso", {0, y}, layers::body[0]);
        const Box sword = box("Sword", {0.6f, y}, layers::weapon[1]);
        one.before(sword, torso);
        step(2);
        one.then(sword, torso);
        step(5);
        EXPECT_THAT(torso.ear.heard, testing::Contains("begin Sword"));
        // In half a second the sword goes from 0.6 to -1.9, right through the torso, which must
        // not move. Now they are apart, so on the way back it pushes.
        sword.body->setVelocity({-5, 0});
        step(25);
        EXPECT_THAT(torso.object.position(), IsNear(Vec2{0, y}, 1e-4));
        sword.body->setVelocity({5, 0});
        step(25);
        EXPECT_GT(torso.object.position().x, 0.3);
    }
}

TEST_F(ContactTest, SceneryPushesOutWhatIsShownInsideIt) {
    letThingsFall();
    const Box deck = box("Deck", {0, -1}, layers::map, {10, 2});
    deck.body->kind = BodyKind::Kinematic;
    // Sunk in by 0.3. Unlike two fighters, the deck does not let it pass but lifts it to 0.5.
    const Box foot = box("Foot", {0, 0.2f}, layers::body[0]);
    step(50);
    EXPECT_NEAR(foot.object.position().y, 0.5, 0.03);
}

}  // namespace physics_test
