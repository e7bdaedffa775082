// Moon swords, dragon blade, dragon lance, magic cards, microphone and torch.
#include "support/weapon_test.h"

using namespace engine;
using testing::FloatNear;
using testing::Pointwise;
using weapons::Bullet;

namespace {

// Checks weapons that send out bullets, either in a skill or by themselves. Most tests use the
// weapon through the stick or a button and compare the times of the shots with a list, while some
// fire a bullet directly to study its flight apart from the skill. Damage is read from the live
// objects, so a value needed later is copied first.
class Shooters : public WeaponTest {
protected:
    static constexpr int moonSwords = 19, dragonBlade = 31, dragonLance = 32, cards = 33, microphone = 37, torch = 44;

    // Takes the bullets for which IsGameObjectDirty holds, which these tests treat as being in
    // flight, in the weapon's own order. The picture is matched by its ending, so "green" finds
    // "Weapon/33/green".
    std::vector<Bullet*> out(std::string_view picture = "") const {
        std::vector<Bullet*> found;
        for (Bullet* const bullet : weapon->bullets())
            if (bullet->IsGameObjectDirty() && bullet->object->below<Sprite>()->picture.ends_with(picture))
                found.push_back(bullet);
        return found;
    }

    /// The enemy is put against the weapon for a moment.
    void bump() {
        // The place is given in the weapon's own frame, so he lands before it however it is
        // turned.
        foe->teleport(body().object->pose().toWorld({1.5f, 0}));
        steps(2);
        // He must leave again, or the next bump would be no new contact.
        foe->teleport({15, 1.5f});
        steps(1);
    }
};

TEST_F(Shooters, BothCrescentsFlyAlongTheAimAndCutOnceEach) {
    ready(moonSwords, 12);
    flick(toRight, 2);
    ASSERT_EQ(bulletsOut(), 2);
    // Copied now, because the crescents are no longer out when the wound is checked.
    const float cut = out()[0]->object->need<weapons::Zone>().damage;
    EXPECT_NEAR(awaitPhase(Phase::Ready), 8, 0.05f);
    // A crescent that cut twice would make this at least three cuts.
    EXPECT_NEAR(1 - foe->health(), 2 * cut, 0.001f);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Shooters, EightSlowDragonsLeaveInASkillAndOutliveIt) {
    for (const int id : {dragonBlade, dragonLance}) {
        startAnew();
        ready(id);
        hold(toRight, 0.1f);
        // Letting go of the stick sets off the skill, so the first dragon leaves at second 0 of
        // the list below.
        push(*me, {});
        EXPECT_THAT(timesOfShotsWithin(4.1f),
                    Pointwise(FloatNear(0.03f), {0.f, 0.5f, 1.f, 1.5f, 2.f, 2.5f, 3.f, 3.5f}));
        EXPECT_EQ(weapon->phase(), Phase::Cooling);
        // The smallest age belongs to the dragon that left last, at 3.5 seconds. It is about 0.6
        // seconds old here, and covering 6 in the next two seconds means a speed of 3.
        const Bullet& last = *std::ranges::min(out(), {}, &Bullet::age);
        const Vec2 from = last.position();
        wait(2);
        EXPECT_NEAR(distance(last.position(), from), 6, 0.1f);
        wait(0.5f);
        EXPECT_EQ(bulletsOut(), 0);
    }
}

TEST_F(Shooters, TheBladesDragonsBiteAndThoseOfTheLanceOnlyShove) {
    for (const int id : {dragonBlade, dragonLance}) {
        startAnew();
        ready(id, 15);
        const Vec2 stood = foe->position();
        // Fired directly from 2.5 to the left at speed 3, it reaches him in under a second without
        // any use of the weapon.
        weapon->bullets()[0]->OnFire(stood + Vec2{-2.5f, 0.5f}, {3, 0});
        wait(2);
        // The comparison yields the expected answer for either weapon: wounds from the blade, none
        // from the lance.
        EXPECT_EQ(foe->health() < 1, id == dragonBlade);
        EXPECT_EQ(foe->position().x > stood.x + 2, id == dragonLance);
    }
}

TEST_F(Shooters, CardsComeBlueAndGreenByTurnsAtEveryPushAlsoWithButtons) {
    arm(cards, 30);
    useButtons();
    hold(upwards, 0.1f);
    EXPECT_EQ(out("blue").size(), 1u);
    hold({}, 1);
    hold(toRight, 0.44f);
    const std::vector<Bullet*> fan = out("green");
    // The test must stop here if the count is wrong, since the courses below index three cards.
    ASSERT_EQ(fan.size(), 3u);
    std::vector<Vec2> before;
    for (const Bullet* const card : fan) before.push_back(card->position());
    steps(1);
    // A card's course is the angle of its movement in one step. The first flies in the middle, the
    // others 10 degrees to either side.
    const auto course = [&](int i) { return (fan[i]->position() - before[i]).angle(); };
    EXPECT_NEAR(turnBetween(course(0), course(1)), 10, 0.1f);
    EXPECT_NEAR(turnBetween(course(0), course(2)), -10, 0.1f);
    EXPECT_EQ(part("Held/Weapon/Look/Top").need<Sprite>().picture, "Weapon/33/green");
}

TEST_F(Shooters, TheEnemysHairDryerBlowsCrescentsCardsNotesAndAThrownDryerOffTheirCourse) {
    constexpr int dryer = 29;
    for (const int id : {moonSwords, cards, microphone, dryer}) {
        startAnew();
        arm(id);
        Object& wind = *give(*foe, dryer).object->find("Held/Weapon/Look/Cold");
        wind.setActive(true);
        Bullet& bullet = *weapon->bullets()[0];
        // It starts 3 in front of the wind and flies towards it at speed 2. Undisturbed it would
        // be at 2.6 after 0.2 seconds, so a place beyond 3.3 proves that it was blown back.
        bullet.OnFire(wind.pose().toWorld({3, 0}), wind.right() * -2);
        wait(0.2f);
        EXPECT_GT(wind.pose().toLocal(bullet.position()).x, 3.3f) << id;
    }
}

TEST_F(Shooters, EverySkillThrowsTwoYellowCards) {
    ready(cards, 30);
    // The second round shows that the cooldown leaves the skill as it was. 0.7 and 4.3 seconds
    // make five from one release to the next readiness.
    for (int skill = 0; skill < 2; ++skill) {
        hold(upwards, 0.1f);
        push(*me, {});
        EXPECT_THAT(timesOfShotsWithin(0.7f), Pointwise(FloatNear(0.03f), {0.f, 0.3f}));
        EXPECT_NEAR(awaitPhase(Phase::Ready), 4.3f, 0.05f);
    }
}

TEST_F(Shooters, TheMicrophoneSingsUnaskedButNotDuringItsRing) {
    arm(microphone, 30);
    EXPECT_THAT(timesOfShotsWithin(3.5f), Pointwise(FloatNear(0.05f), {2.f, 3.f}));
    useButtons().TakeSkill();
    // The notes came at 2 and 3 seconds, so without the ring the next would follow 0.5 seconds
    // into this window. It comes after 1.5 instead.
    EXPECT_THAT(timesOfShotsWithin(2), Pointwise(FloatNear(0.05f), {1.5f}));
}

TEST_F(Shooters, TheRingMakesDizzyOnceWithoutHarmAndAPressDoesNotStartItAnew) {
    ready(microphone, 30);
    // The notes that come by themselves must not hurt him, or the check for full health would say
    // nothing about the ring.
    for (Bullet* const note : weapon->bullets()) note->object->need<CollisionWeapon>().DAMAGE = 0;
    foe->teleport(me->position() + Vec2{4, 0});
    useButtons().TakeSkill();
    const float reached = secondsUntil([&] { return foe->suffers(AbnormalType::Dizzy); }, 1);
    EXPECT_GT(reached, 0.1f);
    weapon->TakeSkill();
    const float rest = awaitPhase(Phase::Cooling);
    // Counted from the first press the ring lasts one second, so the second press has not begun it
    // again.
    EXPECT_NEAR(reached + rest, 1, 0.05f);
    // The dizziness began when the ring reached him, so the rest of the ring is part of its one
    // second.
    EXPECT_NEAR(rest + secondsUntil([&] { return !foe->suffers(AbnormalType::Dizzy); }, 2), 1, 0.05f);
    EXPECT_EQ(foe->health(), 1);
    EXPECT_FALSE(me->suffers(AbnormalType::Dizzy));
}

TEST_F(Shooters, BumpsThrowOffFiveFlamesAtMostAndNotMoreThanOneASecond) {
    // Repeated touches must not wear the enemy down.
    arm(torch)._collision->DAMAGE = 0;
    wait(3);
    EXPECT_NE(weapon->phase(), Phase::Ready);
    bump();
    // The two bumps are only a few steps apart, so the second yields no flame.
    bump();
    EXPECT_EQ(bulletsOut(), 1);
    EXPECT_EQ(weapon->phase(), Phase::Ready);
    // Six more bumps at sufficient intervals would make seven flames, but the number stops at
    // five.
    for (int i = 0; i < 6; ++i) {
        wait(2);
        bump();
    }
    EXPECT_EQ(bulletsOut(), 5);
}

TEST_F(Shooters, RecalledFlamesComeBackTwiceAsHotAndAResetCoolsThem) {
    arm(torch);
    Bullet& flame = *weapon->bullets()[0];
    // The reference follows the damage as it changes, while the next line keeps a copy of the
    // normal value.
    const float& heat = flame.object->need<CollisionWeapon>().DAMAGE;
    const float usual = heat;
    // The recall is broken off by a reset in the first round and runs its course in the second.
    // Both must restore the damage, and the second doubling starts from the normal value again.
    for (const bool reset : {true, false}) {
        flame.OnFire({10, 1}, {});
        wait(1);
        flick(toLeft, 1);
        EXPECT_EQ(heat, 2 * usual);
        if (reset) weapon->ResetWeapon();
        else EXPECT_NEAR(awaitPhase(Phase::Cooling), 1, 0.05f);
        EXPECT_EQ(heat, usual);
        EXPECT_EQ(bulletsOut(), 0);
    }
    EXPECT_LT(distance(flame.position(), body().position()), 2.5f);
}

TEST_F(Shooters, AFlameIsLostInAKillZoneAndTheSkillWithIt) {
    arm(torch);
    // The zone lies below the point from which the flame is let go.
    device.build(R"({ "at": [5, 2], "layer": 22,
        "components": [ { "type": "Collider", "size": [4, 1] }, { "type": "endgame" } ] })");
    weapon->bullets()[0]->OnFire({5, 6}, {});
    awaitPhase(Phase::Ready);
    wait(2);
    EXPECT_EQ(bulletsOut(), 0);
    // The flame made the weapon ready. Once it is lost the weapon goes back to cooling without
    // having been used.
    EXPECT_EQ(weapon->phase(), Phase::Cooling);
}

}  // namespace
