/*
 * Tests blows from both ends. Some tests hand made-up contacts straight to a Striker and read what
 * it returns, so that zones, pauses and repeat rules are checked without any collision. Others let
 * a ball owned by the attacker really hit the victim and then look at health, speed, sounds and
 * limpness. The last ones call the health bar or die() directly. The game manager's flags and the
 * fighters' events are shared state that several tests set or listen to.
 */
#include "engine/sound/sound.h"
#include "engine/visual/sprite.h"
#include "support/fighter_test.h"

using namespace engine;

namespace {

class Harm : public FighterTest {
protected:
    // Both fighters and the club already exist here, since member initialisers run before this
    // body. The 100 steps let them settle in the hall, so that later speeds come from the blow.
    Harm() {
        hall();
        steps(100);
    }

    /// A touch of that part, as physics would report it.
    Contact touchOf(BodyPart part, const Fighter& struck) const {
        Object& touched = *struck.part(part).object;
        return {.own = club.object->get<Collider>(),
                .other = touched.get<Collider>(),
                .object = &touched,
                .body = &struck.part(part)};
    }

    /// A ball of the attacker's, flying to the right.
    CollisionWeapon& shoot(Vec2 from, float speed, const char* tag = "arme") {
        // Building it under the attacker's object is what makes the blow his: the blow test
        // expects to find him as its author. Without gravity the ball flies level, and
        // oncePerShowing keeps a ball that goes on touching from hurting again.
        const Ref<Object> ball =
            device.build(R"({ "layer": 18, "components": [ { "type": "Body", "mass": 0.7, "gravityScale": 0 },
            { "type": "Collider", "radius": 0.25 }, { "type": "CollisionWeapon", "DAMAGE": 0.12, "rule": { "oncePerShowing": true } } ] })",
                         attacker.object);
        ball->tag = tag;
        ball->setPosition(from);
        ball->need<Body>().setVelocity({speed, 0});
        return ball->need<CollisionWeapon>();
    }
    CollisionWeapon& shootAtHead(float speed, const char* tag = "arme") {
        return shoot(victim.tranHead->position() - Vec2{1.2f, 0}, speed, tag);
    }

    // The order of these members matters: the club needs the attacker to exist, and touchOf()
    // needs the club.
    PlayerRoot& attacker = fighterAt({-15, 0}, 0);
    PlayerRoot& victim = fighterAt({0, 0}, 1);
    CollisionWeapon& club = giveClub(attacker);
    GameManager& game = GameManager::Instance();
    Striker striker;
};

TEST_F(Harm, DamageGoesByZoneAndByTheRulesClauses) {
    struct Case {
        BodyPart part;
        HitRule rule;
        bool noHurt, shield;
        float lost;
    };
    // With 0.3 dealt, the trunk and torso lose 0.2, a foot 0.15 and the head 0.25. Without byZone
    // the head loses the full 0.3. The shield brings the loss to nothing unless the rule's
    // shieldSpares is off.
    const Case cases[] = {{BodyPart::Torso, {}, false, false, 0.2f},
                          {BodyPart::Trunk, {}, false, false, 0.2f},
                          {BodyPart::FootLeft, {}, false, false, 0.15f},
                          {BodyPart::Head, {}, false, false, 0.25f},
                          {BodyPart::Head, {.byZone = false}, false, false, 0.3f},
                          {BodyPart::Head, {}, true, false, 0},
                          {BodyPart::Head, {}, false, true, 0},
                          {BodyPart::Head, {.shieldSpares = false}, false, true, 0.25f}};
    for (const Case& one : cases) {
        // Health is put back for each case, and the striker forgets its last hit; otherwise its
        // pause would swallow the next strike.
        victim.barre->OnGameReset();
        victim.objShield->setActive(one.shield);
        game.isNotHurtSetting = one.noHurt;
        striker.reset();
        striker.strike(touchOf(one.part, victim), 0.3f, one.rule);
        EXPECT_NEAR(1 - victim.health(), one.lost, 1e-5f) << "case " << &one - cases;
    }
}

TEST_F(Harm, AfterAHitItIsDeafForFiveSteps) {
    std::vector<int> hits;
    for (int i = 0; i < 13; ++i) {
        if (striker.strike(touchOf(BodyPart::Torso, victim), 0.01f, {})) hits.push_back(i);
        steps(1);
    }
    // The hit at step 0 makes steps 1 to 5 deaf, so step 6 is the next to land, and then step 12.
    EXPECT_THAT(hits, testing::ElementsAre(0, 6, 12));
}

TEST_F(Harm, OnceMeansOnceUntilItIsShownAgain) {
    const PlayerRoot& third = fighterAt({10, 0}, 2);
    const auto hits = [&](const HitRule& rule) {
        // Forgets the previous rule's hits, so that the three counts do not depend on their order.
        striker.reset();
        int count = 0;
        for (const Fighter* const struck : std::array<const Fighter*, 4>{&victim, &victim, &third, &third})
            count += striker.strike(touchOf(BodyPart::Head, *struck), 0.01f, rule).has_value();
        return count;
    };
    // Four touches, two on each fighter. Without a pause all four land; once per fighter leaves
    // one for each of the two; once per showing leaves the very first.
    EXPECT_EQ(hits({.pause = 0}), 4);
    EXPECT_EQ(hits({.pause = 0, .oncePerFighter = true}), 2);
    EXPECT_EQ(hits({.pause = 0, .oncePerShowing = true}), 1);
}

TEST_F(Harm, TheRuleSaysWhichTouchesUseUpAHit) {
    Contact ground = touchOf(BodyPart::Head, victim);
    Contact weapon = ground;
    // Only the object is exchanged, while collider and body still belong to the victim's head. No
    // harm may follow, so the object decides what was touched.
    ground.object = &block({0, -9}, {1, 1});
    weapon.object = giveClub(victim).object;
    const auto pausedBy = [&](const Contact& touch, PauseAfter when) {
        striker.reset();
        // None of these touches is a hit. What differs is whether the striker is paused
        // afterwards, which would make it miss a real hit that follows at once.
        EXPECT_FALSE(striker.strike(touch, 0.1f, {.pauseAfter = when}));
        return striker.paused();
    };
    EXPECT_FALSE(pausedBy(ground, PauseAfter::Hit));
    EXPECT_TRUE(pausedBy(ground, PauseAfter::AnyButWeapon));
    EXPECT_FALSE(pausedBy(weapon, PauseAfter::AnyButWeapon));
    EXPECT_TRUE(pausedBy(weapon, PauseAfter::AnyTouch));
    EXPECT_EQ(victim.health(), 1);
}

TEST_F(Harm, ABlowIsSeenHeardAndFelt) {
    const Fighter* by = nullptr;
    Fighters::Instance().onBlow.add(&victim, [&](const Blow& blow) { by = blow.by; });
    shootAtHead(20);
    // The ball starts 1.2 away and flies at 20, so it arrives after 0.06 seconds at the latest if
    // nothing is in its way.
    ASSERT_LT(secondsUntil([&] { return victim.health() < 1; }), 0.2f);
    // The ball's 0.12 is cut for the head in the same proportion as 0.3 to 0.25, which gives 0.1.
    EXPECT_NEAR(victim.health(), 0.9f, 1e-5f);
    EXPECT_EQ(by, &attacker);
    EXPECT_TRUE(victim.limp());
    EXPECT_TRUE(victim.weaponEff->activeInScene());
    EXPECT_EQ(the<Sound>().timesPlayed("hurt_blunt"), 1);
    steps(2);
    // Twice what the ball's own momentum could give, so the push must come mainly from the blow
    // itself.
    EXPECT_GT(victim.velocity().x, 1.3f);  // the ball alone has 14 of momentum, for 0.65
}

TEST_F(Harm, WithoutDamageABlowStillPushesButTheShieldWardsOffEverything) {
    game.isNotHurtSetting = true;
    shootAtHead(20);
    steps(6);
    EXPECT_GT(victim.velocity().x, 1.3f);
    EXPECT_EQ(victim.health(), 1);

    game.isNotHurtSetting = false;
    // Moves him away from the first ball and clears speed and limpness, so that the second half
    // measures the shield alone.
    victim.OnResetGame({10, 0}, false);
    victim.RigbodyReset();
    victim.objShield->setActive(true);
    shootAtHead(20);
    steps(6);
    EXPECT_LT(victim.velocity().x, 1);
    EXPECT_EQ(victim.health(), 1);
    EXPECT_FALSE(victim.limp());
    EXPECT_EQ(the<Sound>().timesPlayed("shield_hit"), 1);
    EXPECT_EQ(the<Sound>().timesPlayed("shield_break"), 0);
    // The blow does not end the shield. It runs out in its own time of about a second, and that
    // end is what makes the breaking sound.
    EXPECT_LT(secondsUntil([&] { return !victim.shieldUp(); }), 1.1f);
    EXPECT_EQ(the<Sound>().timesPlayed("shield_break"), 1);
}

TEST_F(Harm, OnlyWhatCountsAsAWeaponMakesLimp) {
    // An empty tag in place of "arme": the damage stays, but he keeps his footing.
    shootAtHead(10, "");
    steps(8);
    EXPECT_LT(victim.health(), 1);
    EXPECT_FALSE(victim.limp());
}

TEST_F(Harm, ABlastThrowsAwayFromItsMiddle) {
    CollisionWeapon& bomb = shoot(victim.position() + Vec2{1.5f, 0}, 0);
    bomb.blast = true;
    // No step has run since the ball was built, so the physics first meets it as a trigger of
    // radius 2. That reaches the victim, whose middle is 1.5 away. As the bomb rests on his right,
    // a throw to the left can only come from the blast.
    bomb.object->need<Collider>().trigger = true;
    bomb.object->need<Collider>().radius = 2;
    steps(4);
    EXPECT_LT(victim.health(), 1);
    EXPECT_TRUE(victim.limp());
    EXPECT_LT(victim.velocity().x, -0.5f);
}

TEST_F(Harm, AClashNumbsTheArmAndHurtsNobody) {
    const Object& guard = *giveClub(victim).object;
    steps(2);
    // The ball is aimed at a point in the club's own frame, so it meets the weapon and not the
    // body, however the club is held. The numbness then goes to the arm of the ball's owner.
    shoot(guard.pose().toWorld({2.6f, 0}), 15);
    ASSERT_LT(secondsUntil([&] { return attacker.playerDirection->stunBras > 1; }), 0.2f);
    EXPECT_NEAR(attacker.playerDirection->stunBras, 75, 1);
    // Exactly one of the two fighters shows the clash, whichever it is.
    EXPECT_NE(attacker.clashEff->active(), victim.clashEff->active());
    EXPECT_GE(the<Sound>().timesPlayed("clash_wood"), 1);
    EXPECT_EQ(victim.health(), 1);
}

TEST_F(Harm, TheBarScalesDamageAndShowsItselfForTwoSeconds) {
    game.damageMultiplier = 0.5f;
    victim.barre->SetPercentageDamage(4);
    victim.barre->TakeDamage(0.3f);
    victim.barre->TakeHealing(0.1f);
    // The loss is 0.3 * 0.5 * 4 = 0.6, which leaves 0.4. Healing is not scaled, so 0.1 brings it
    // to 0.5; scaled alike it would have been 0.6.
    EXPECT_NEAR(victim.health(), 0.5f, 1e-5f);
    const auto shown = [&] { return victim.barre->TexteVert->live(); };
    EXPECT_LT(secondsUntil(shown), 0.03f);
    EXPECT_NEAR(secondsUntil([&] { return !shown(); }), 2, 0.01f);
}

TEST_F(Harm, OfTwoDeathsInOneStepOnlyTheFirstIsToldOnceTheRoundHasEnded) {
    std::vector<Fighter*> dead;
    Fighters::Instance().onDeath.add(&victim, [&](Fighter* fighter) {
        dead.push_back(fighter);
        // Ending the round inside the handler is the point: the other death, due in the same step,
        // must then go untold.
        game.IsGameEnd = true;
        fighter->deadAnimation();
    });
    victim.barre->TakeDamage(2);
    attacker.barre->TakeDamage(2);
    steps(5);
    // A death asked for after the end must not be told either.
    victim.die();
    ASSERT_EQ(dead.size(), 1u);
    // Which of the two dies first is left open; just one of them may be dead.
    EXPECT_NE(attacker.alive(), victim.alive());
    EXPECT_FALSE(dead[0]->object->active());
    EXPECT_TRUE(the<Scenes>().findActive("DeathSkull"));
    steps(100);
    EXPECT_FALSE(the<Scenes>().find("DeathSkull"));
}

TEST_F(Harm, NobodyIsHurtOrDiesOutsideTheRound) {
    // Either flag alone must be enough, so they are raised one at a time and lowered again before
    // the checks.
    for (bool* const flag : {&game.IsGameReadying, &game.IsGameEnd}) {
        *flag = true;
        hurt(victim, 0.5f);
        victim.die();
        *flag = false;
        EXPECT_EQ(victim.health(), 1);
        EXPECT_TRUE(victim.alive());
    }
}

}  // namespace
