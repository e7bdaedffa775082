// The tools that move, hide and harm fighters, and those that advise the computer player.
#include "battle/fighter/look/fighter_look.h"
#include "rig.h"
#include "support/two_devices.h"

using namespace engine;
using test::Rig;

namespace {

class FighterTools : public test::RigTest {
protected:
    /// A zone of 2.5 m round the enemy, not yet shown.
    Object& zoneOnFoe(const std::string& fields) {
        // `fields` is put behind the damage inside the zone's own object, so it has to begin with
        // a comma.
        rig("", R"(, "Loose": { "children": [ { "name": "Zone", "template": "Duel/Shapes/Zone", "change": {
            ":Collider": { "radius": 2.5 }, ":weapons.Zone": { "damage": 0.01)" +
                    fields + "} } } ] }");
        foe->hold();
        part("Loose/Zone").setPosition(foe->position() - Vec2{0.5f, 0});
        return part("Loose/Zone");
    }
    // Each hit of the zone costs 0.01, so a health of 0.96 means 4 hits. Rounding keeps small
    // floating-point errors from losing one.
    int hitsTaken() const { return int(std::lround((1 - foe->health()) / 0.01f)); }

    // A fighter is whole when the two anchors of each of his hinges, taken to world space, lie
    // less than 0.1 apart. Limbs torn from each other by too strong a pull show up as a wider gap.
    static bool isWhole(const Fighter& fighter) {
        return std::ranges::all_of(fighter.object->allBelow<Hinge>(), [](const Hinge* hinge) {
            return distance(hinge->object->pose().toWorld(hinge->anchor),
                            hinge->partner->object->pose().toWorld(hinge->partnerAnchor)) < 0.1f;
        });
    }
};

TEST_F(FighterTools, ACarriedFighterGoesExactlySoFarHangsStillAndIsStoppedWhole) {
    Rig& it = rig();
    arenaUpTo(12);
    Vec2 velocity{4, 3};
    // carry works for one step at a time and so is called in each. It reads `velocity` by
    // reference, which lets the test change the course later: {4, 3} for 2 seconds gives the {8,
    // 6} expected below.
    it.onStep = [&] { weapons::carry(*me, velocity); };
    const Vec2 start = me->position();
    wait(2);
    EXPECT_THAT(me->position(), IsNear(start + Vec2{8, 6}, 0.3f));
    // Still carried, but at no speed: he has to hang where he is and not fall.
    velocity = {};
    wait(2);
    EXPECT_THAT(me->position(), IsNear(start + Vec2{8, 6}, 0.3f));

    // At this speed he would go 90 to the left within the second. The arena's wall has to stop him
    // near -19, and the jolt must not pull his limbs apart.
    velocity = {-90, 20};
    wait(1);
    EXPECT_NEAR(me->position().x, -19, 1);
    EXPECT_LT(me->position().y, 10.5f);
    EXPECT_TRUE(isWhole(*me));
}

TEST_F(FighterTools, AReeledFighterArrivesAndDoesNotOvershoot) {
    Rig& it = rig();
    bool arrived = false;
    // reel too is called in each step, and its result says whether he has arrived. It goes on
    // after that, so the short wait below would reveal a fighter who shoots past the point and
    // swings back.
    it.onStep = [&] { arrived = weapons::reel(*me, {5, 8}, 90); };
    EXPECT_LT(secondsUntil([&] { return arrived; }), 0.3f);
    wait(0.1f);
    EXPECT_THAT(me->position(), IsNear(Vec2{5, 8}, 0.5f));
}

TEST_F(FighterTools, ALeapEndsAtTheNearestFreePlace) {
    rig();
    // The block covers x from 3.5 to 6.5 and y from 3 to 9.
    block({5, 6}, {3, 6});
    // Each pair holds the place wished for and the place reached. The first is free and is taken
    // as it is. On the ground he has to be raised to make room for his body. Below the block, at
    // 5.5, he comes out on its nearer side, at about 7.7.
    const std::pair<Vec2, Vec2> leaps[] = {{{0, 5}, {0, 5}}, {{0, 0}, {0, 1.5f}}, {{5.5f, 2}, {7.7f, 2.5f}}};
    for (const auto& [wanted, reached] : leaps) {
        EXPECT_TRUE(weapons::leap(*me, wanted));
        EXPECT_THAT(me->position(), IsNear(reached, 1.5f));
        // The position alone would not show a limb left inside the block, so the middle of each
        // collider is tested against the scenery.
        for (const Collider* const collider : me->GetColliderList())
            EXPECT_TRUE(
                the<Physics>().overlapCircle(collider->body()->centreOfMass(), 0.1f, {layers::scenery}).empty());
    }
    // This block reaches from x = 50 to 150, with no free place near the goal. The leap then has
    // to report failure and leave the fighter exactly where he was.
    block({100, 50}, {100, 100});
    const Vec2 before = me->position();
    EXPECT_FALSE(weapons::leap(*me, {100, 0}));
    EXPECT_EQ(me->position(), before);
}

TEST_F(FighterTools, WhoIsPinnedHangsThereUntilAPlatformCarriesHimAlongWhole) {
    Rig& it = rig();
    me->teleport({0, 10});
    // Compared again after the release, to show that the loan gives back what it changed.
    const std::string before = fingerprint(*me);
    weapons::lendStandstill(it.roundLoan, *me);
    push(*me, toRight);
    wait(3);
    EXPECT_THAT(me->position(), IsNear(Vec2{0, 10}, 0.3f));
    // Kinematic, so the platform keeps its 2 a second whatever rests on it. It starts below the
    // pinned fighter and has to take him along.
    block({0, 7}, {6, 0.4f}).add<Body>([](Body& body) { body.kind = BodyKind::Kinematic; })->setVelocity({0, 2});
    for (int i = 0; i < 100; ++i) {
        steps(1);
        // Checked in each step, as a gap between limbs could close again before the end.
        ASSERT_TRUE(isWhole(*me));
    }
    EXPECT_GT(me->position().y, 11);
    it.roundLoan.release();
    EXPECT_EQ(fingerprint(*me), before);
}

TEST_F(FighterTools, OutOfSightTheSkillGoesOnAndAllIsBackAtItsEnd) {
    struct Case {
        void (*lend)(Loan&, const weapons::Logic&);
        bool seen, weaponSeen, struck;
    };
    // What stays true under each loan: whether the fighter is seen, whether his weapon is seen,
    // and whether he can still be struck. Putting away hides just the weapon, while lendAbsence
    // takes away all three.
    const Case cases[] = {{weapons::putAway, true, false, true},
                          {weapons::lendUnseen, false, false, true},
                          {weapons::lendUntouchable, true, true, false},
                          {weapons::lendAbsence, false, false, false}};
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        startAnew();
        // Only 7 apart, so that the enemy's club reaches him while the skill runs.
        Rig& it = rig("", "", 7);
        giveClub(*foe);
        const std::string before = fingerprint(*me);
        const Sprite &head = *me->look->parts.at(10), &club = part("Held/Weapon/Look").need<Sprite>();
        decide([&] { it.runSkill(2, 1); });
        // Lent to the skill's loan, which gives it back when the skill ends; the test itself
        // releases nothing.
        one.lend(it.skillLoan, it);
        EXPECT_EQ(head.live(), one.seen);
        EXPECT_EQ(club.live(), one.weaponSeen);
        push(*foe, toLeft);
        // The skill lasts 2 seconds. At 1.9 the loan still holds, and 0.2 later it must be over.
        wait(1.9f);
        EXPECT_EQ(me->health() < 1, one.struck);
        // Whoever cannot be touched must still stand on the ground and not sink through it.
        EXPECT_GT(me->position().y, 0);
        wait(0.2f);
        EXPECT_EQ(it.phase(), Phase::Cooling);
        EXPECT_TRUE(head.live() && club.live());
        EXPECT_EQ(fingerprint(*me), before);
    }
}

TEST_F(FighterTools, WhoBecomesTouchableInsideAnEnemyStepsOut) {
    Rig& it = rig();
    decide([&] { it.runSkill(0.5f, 1); });
    weapons::lendUntouchable(it.skillLoan, it);
    // The two bodies now share one place, which works as long as they do not touch each other.
    me->teleport(foe->position());
    wait(0.4f);
    EXPECT_THAT(me->position(), IsNear(foe->position(), 0.3f));
    // With the skill ends the loan, and the bodies would suddenly overlap. He has to be clear of
    // the enemy by more than 0.9, yet closer than 3: he steps out and is not flung away.
    awaitPhase(Phase::Cooling);
    EXPECT_GT(distance(me->position(), foe->position()), 0.9f);
    EXPECT_LT(distance(me->position(), foe->position()), 3);
}

TEST_F(FighterTools, AZoneHitsWhoIsInsideAsOftenAsItsFieldsSay) {
    // Fields of the zone and the hits they give in 1.9 seconds. A pace of 0.1 makes 19. Without
    // "stays" just the entering counts, which is 1 hit under the usual pace, but with a pace of 0
    // each part that enters counts for itself.
    const std::pair<std::string, int> cases[] = {{"", 4},
                                                 {R"(, "pace": 0.1)", 19},
                                                 {R"(, "stays": false)", 1},
                                                 {R"(, "stays": false, "pace": 0)", bodyPartCount - 1},
                                                 {R"(, "rule": { "byZone": false, "oncePerFighter": true })", 1}};
    for (const auto& [fields, hits] : cases)
        for (const bool bySwitch : {false, true}) {
            startAnew();
            Object& zone = zoneOnFoe(fields);
            // A zone may begin to strike by being activated while on, or by being switched on
            // while already active with the enemy inside. Both have to give the same number of
            // hits, though in the second case nobody enters any more.
            zone.need<weapons::Zone>().setOn(!bySwitch);
            zone.setActive(true);
            if (bySwitch) steps(3);
            zone.need<weapons::Zone>().setOn(true);
            wait(1.9f);
            EXPECT_EQ(hitsTaken(), hits) << fields << (bySwitch ? ", switched on" : "");
            EXPECT_FALSE(foe->limp());
        }
}

TEST_F(FighterTools, AZoneMayReachThroughWhatIsHeldAndThenCostsNoHealth) {
    for (const bool through : {false, true}) {
        startAnew();
        Object& zone =
            zoneOnFoe(R"(, "status": "Dizzy", "throughWeapons": )" + std::string(through ? "true" : "false"));
        const CollisionWeapon& club = giveClub(*foe);
        steps(1);
        // Four along the club's own axis, where the zone meets the club and not its holder. The
        // status therefore reaches him just when the zone may work through weapons, and even then
        // without harm.
        zone.setPosition(club.object->position() + club.object->right() * 4);
        zone.setActive(true);
        steps(2);
        EXPECT_EQ(foe->suffers(AbnormalType::Dizzy), through);
        EXPECT_EQ(hitsTaken(), 0);
    }
}

TEST_F(FighterTools, AShieldSparesAZonesDamageStatusAndShove) {
    Object& zone = zoneOnFoe(R"(, "status": "Lessen", "shove": 9, "shovesAlong": true)");
    foe->RigbodyReset();
    foe->playerDirection->TakeShiled();
    // The shove goes along the zone's own direction. Turned by 90 degrees it points upwards, so it
    // can be told from a push away from the centre.
    zone.setAngle(90);
    zone.setActive(true);
    wait(0.8f);
    EXPECT_EQ(hitsTaken(), 0);
    EXPECT_FALSE(foe->suffers(AbnormalType::Lessen));
    // The zone stays in place, so it strikes as soon as the shield is gone, and with the damage
    // come the status and the shove.
    EXPECT_LT(secondsUntil([&] { return hitsTaken() == 1; }), 1);
    EXPECT_TRUE(foe->suffers(AbnormalType::Lessen));
    EXPECT_GT(foe->velocity().y, 8);
}

TEST_F(FighterTools, TheTouchOfAShieldDoesNotDelayTheNext) {
    // With a pace of 9 seconds, a touch that the shield caught would block the following ones for
    // the rest of the test if it counted.
    Object& zone = zoneOnFoe(R"(, "stays": false, "pace": 9)");
    foe->RigbodyReset();
    foe->playerDirection->TakeShiled();
    zone.setActive(true);
    steps(2);
    secondsUntil([&] { return !foe->shieldUp(); }, 2);
    // The shield is down and the enemy still inside, but he entered behind the shield, and staying
    // does not count here.
    EXPECT_EQ(hitsTaken(), 0);
    for (int touches = 0; touches < 2; ++touches) {
        // Out and in again, because such a zone strikes on entering. The first round makes the one
        // hit; the second falls within the pace of 9 and adds none.
        zone.setPosition({0, 20});
        steps(2);
        zone.setPosition(foe->position());
        steps(2);
        EXPECT_EQ(hitsTaken(), 1);
    }
}

TEST_F(FighterTools, ACutPassesThroughAndCostsTheSameOnce) {
    Rig& it = rig("", R"(, "Loose": { "children": [ { "name": "Cut", "template": "Duel/Shapes/Cut", "change": {
        ":Collider": { "radius": 1 }, ":weapons.Zone": { "damage": 0.01 } } } ] })");
    // Starts 2 to the left of the enemy at 2 a second. In 2.5 seconds it covers 5 and so has gone
    // right through him.
    decide([&] { it.shoot(*it.bullets()[0], foe->position() - Vec2{2, 1}, {2, 0}); });
    wait(2.5f);
    EXPECT_EQ(hitsTaken(), 1);
    // He began at 15 and must not have been pushed.
    EXPECT_NEAR(foe->position().x, 15, 0.5f);
}

TEST_F(FighterTools, StatusesEndWithSkillOrWeaponAndTimedLoansOutlastADisarm) {
    Rig& it = rig();
    // Three ways to end: Palsy is tied to the skill and goes after 1 second, although 10 were
    // asked for; BigHead lasts until the weapon's reset; the loan of the speed has its own 2
    // seconds.
    decide([&] {
        it.runSkill(1, 5);
        it.afflict(*foe, AbnormalType::Palsy, 10, weapons::Lasts::WhileSkillRuns);
        it.afflict(*foe, AbnormalType::BigHead, 10);
        it.loanFor(2).set(*foe->playerDirection, &PlayerDirection::speed, 2);
    });
    EXPECT_TRUE(foe->suffers(AbnormalType::Palsy));
    wait(1.1f);
    EXPECT_FALSE(foe->suffers(AbnormalType::Palsy));
    me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 5);
    // 1.1 and 0.8 make 1.9 seconds, just before the timed loan ends, and the next 0.2 lead past
    // it. Its clock therefore runs on in the disarm, unlike that of a skill.
    wait(0.8f);
    EXPECT_EQ(foe->playerDirection->speed, 2);
    wait(0.2f);
    EXPECT_EQ(foe->playerDirection->speed, 20);
    EXPECT_TRUE(foe->suffers(AbnormalType::BigHead));
    it.ResetWeapon();
    EXPECT_FALSE(foe->suffers(AbnormalType::BigHead));
}

TEST_F(FighterTools, ABlastStrikesOneFighterAndAnExplosionEachOnce) {
    for (const auto& [shape, struck] : {std::pair("Blast", 1), {"Explosion", 2}}) {
        startAnew();
        const Rig& it = rig("", R"(, "Loose": { "children": [ { "name": "Shot", "template": "Duel/Shapes/)" +
                                    std::string(shape) + R"(", "change": { ":Collider": { "radius": 3 } } } ] })");
        // A third fighter, 1 beyond the enemy, so that both are within the radius of 3.
        const PlayerRoot& other = fighterAt({16, 0}, 2);
        it.bullets().front()->OnFire(foe->position(), {});
        wait(0.5f);
        EXPECT_EQ((foe->health() < 1) + (other.health() < 1), struck) << shape;
    }
}

TEST_F(FighterTools, AComputerPlayerLeadsWhatItSteersRoundAnObstacleAndUsesAgainOnlyNearTheEnemy) {
    Rig& it =
        rig(R"(, "steered": "Loose/Head", "skillRange": 2)", R"(, "Loose": { "children": [ { "name": "Head" } ] })");
    block({8, 5}, {1, 5});
    Object& head = part("Loose/Head");
    decide([&] {
        it.runSkill();
        it.allowUse();
    });
    head.setPosition({0, 2});
    // The stick now moves the head alone, while the fighter stays where he is.
    me->lendFreeze(it.skillLoan, Freeze::all);
    me->playAsComputer(9);
    float highest = 0;
    it.onStep = [&] {
        head.setPosition(head.position() + it.stick().unit() * 0.1f);
        highest = std::max(highest, head.position().y);
    };
    // The second use starts the cooldown, so the phase tells when the computer player pressed
    // again, and the head's place at that moment tells how near it was.
    it.onUseAgain = [&] { it.coolDown(10); };
    EXPECT_LT(awaitPhase(Phase::Cooling), 8);
    EXPECT_THAT(head.position(), IsNear(foe->position(), 2.2f));
    EXPECT_GT(highest, 5);
}

TEST(FighterToolsOnTwoDevices, HarmCountsOnceAndAPieceOfAnothersWeaponHasAName) {
    for (const Family family : {Family::Lan, Family::Online}) {
        test::TwoDevices devices(family, test::duelOf());
        // The weapon of fighter 0 as that device has it: for the deciding weapon, a piece that
        // belongs to somebody else.
        const auto piece = [&](int seat) -> Body& {
            return *devices.side(seat).fighter(0).object->allBelow<weapons::Logic>().at(0)->_rigidbody;
        };
        Rig* deciding = nullptr;
        for (const int seat : {0, 1}) {
            const auto use = devices.side(seat).use();
            Fighter& wielder = devices.side(seat).fighter(1);
            wielder.object->allBelow<weapons::Logic>().at(0)->DestroyWeapon();
            // Each device builds its own copy of the weapon. Both form their group under the same
            // address, which ties the copies together, before OnInit hands them to their wielder.
            Object& root = *devices.side(seat).device.build(R"({ "template": "Duel/Shapes/OneHanded", "active": false,
                "change": { ":Game.PlainWeapon": { "type": "test.Rig" }, "Loose": { "children": [
                  { "name": "Zone", "template": "Duel/Shapes/Zone", "active": true, "change": {
                    ":Collider": { "radius": 60 }, ":weapons.Zone": { "damage": 0.01, "pace": 60 } } } ] } } })");
            Group::form(root, {Address::weapon, 1});
            Rig& made = root.need<Rig>();
            made.OnInit(wielder);
            // One of the two copies decides, and the test gives its orders to that one alone.
            if (made.decides()) deciding = &made;
        }
        devices.waitForGo();
        // The deciding weapon has to be given objects of its own device, which is seat 0 on the
        // LAN and seat 1 online.
        const int seat = family == Family::Lan ? 0 : 1;
        Fighter& victim = devices.side(seat).fighter(0);
        deciding->onStep = [&] {
            deciding->strike(*victim.tranHead, 0.12f);
            deciding->afflict(victim, AbnormalType::BigHead, 0.8f);
            deciding->show<&Rig::shrink>(&piece(seat));
        };
        for (const int each : {0, 1}) {
            const auto use = devices.side(each).use();
            // The zone is set off on both devices, so each sees the touch, but the harm may count
            // just once.
            devices.side(each).fighter(1).object->allBelow<weapons::Zone>().at(0)->object->restart();
        }
        devices.step();
        // Taken away after a single step, or the strike would be repeated in each.
        deciding->onStep = [] {};
        devices.run(0.5f);
        for (const int each : {0, 1}) {
            // Both devices have to agree. A zone hit counted twice would cost another 0.01, ten
            // times the tolerance.
            EXPECT_NEAR(devices.side(each).fighter(0).health(), 0.89f, 0.001f);
            EXPECT_TRUE(devices.side(each).fighter(0).suffers(AbnormalType::BigHead));
            EXPECT_EQ(piece(each).object->scale().x, 0.5f);
        }
        // By now the 1 second for which shrink lends the smaller scale has passed on both devices.
        devices.run(1);
        for (const int each : {0, 1}) EXPECT_EQ(piece(each).object->scale().x, 1);
    }
}

}  // namespace
