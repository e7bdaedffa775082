// Lines and throws, rushes and slashes.
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Drives weapons whose skill sends a line, a blade or the wielder himself across the arena. Each
// test puts a weapon in hand, pushes the stick, lets simulated time pass and then checks phases,
// wounds or the pictures in view. The waiting helpers return the seconds that went by, so
// consecutive figures within a test add up from the moment of use.
class Rushes : public WeaponTest {
protected:
    static constexpr int forks = 5, devil = 15, beast = 16, slash = 17, paws = 34, web = 36, shuriken = 48;

    /// Only its skill hurts.
    void blunt(int id, float apart) { ready(id, apart)._collision->DAMAGE = 0; }
    // Each blow with damage above zero counts as one wound, whoever receives it, so touches of a
    // weapon made blunt do not count. The callback writes to a local counter and must not run
    // after the return.
    int woundsWithin(float seconds) {
        int wounds = 0;
        Thing listener;
        Fighters::Instance().onBlow.add(&listener, [&](const Blow& blow) { wounds += blow.damage > 0; });
        wait(seconds);
        return wounds;
    }
    bool stiff(const Fighter& fighter) const { return fighter.suffers(AbnormalType::Palsy); }
};

TEST_F(Rushes, TheWebHandSpitsByItselfButNotWhileItsLineIsOut) {
    arm(web);
    EXPECT_NEAR(secondsUntil([&] { return shows("Weapon/36/bullet"); }), 3, 0.03);
    flick(upwards, 1);
    const int out = bulletsOut();
    // INFINITY means that the limit of 1.1 seconds ran out first. The count is compared with the
    // one taken after the flick, since a bullet spat earlier may still be out.
    EXPECT_EQ(secondsUntil([&] { return bulletsOut() > out; }, 1.1f), INFINITY);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.06, 0.05);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.03);
}

TEST_F(Rushes, TheWebsLineIsSteeredOntoAFighterAndBindsHimForASecond) {
    ready(web, 14);
    flick({1, 1}, 1);
    const Object& silk = *weapon->steered;
    // The direction is worked out anew in every step from the silk to the enemy, so the line homes
    // in on him. The loop ends after 58 steps at the latest, or once the weapon stops running.
    for (int i = 0; i < 58 && weapon->running(); ++i) hold(foe->position() - silk.position(), stepSeconds);
    ASSERT_TRUE(stiff(*foe));
    EXPECT_TRUE(shows("Weapon/36/cobweb"));
    EXPECT_FALSE(shows("Weapon/36/thread"));
    // Both the stiffness and the cobweb must be gone, so this measures whichever lasts longer.
    EXPECT_NEAR(secondsUntil([&] { return !stiff(*foe) && !shows("Weapon/36/cobweb"); }), 1, 0.05);
}

TEST_F(Rushes, TheWebPullsItsWielderToAWallAndAPressMeanwhileFiresNothing) {
    ready(web);
    useButtons();
    hold({-1, 0.3f}, 0.1f);
    weapon->TakeSkill();
    hold({}, 1);
    // This press falls into the pull that the first one began a second earlier. The pull must
    // still end in time and at the wall.
    weapon->TakeSkill();
    EXPECT_LT(awaitPhase(Phase::Cooling), 3);
    EXPECT_LT(me->position().x, -15.5);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4, 0.03);
}

TEST_F(Rushes, TheWebOnAWallStillBindsWhoTouchesIt) {
    ready(web);
    flick({-1, 0.4f}, 1);
    ASSERT_LT(secondsUntil([&] { return loose("Silk").need<weapons::Bullet>().isStuck(); }), 1);
    // The silk already hangs on the wall, so he is brought to it. Touching it must bind him just
    // as a hit in flight does.
    foe->teleport(weapon->steered->position() + Vec2{0.3f, -0.3f});
    steps(5);
    EXPECT_TRUE(stiff(*foe));
    EXPECT_EQ(weapon->phase(), Phase::Cooling);
}

TEST_F(Rushes, TheShurikenHoversDoubledSawsAndComesHomeBlack) {
    blunt(shuriken, 9);
    // A reference to the live sprite, so the later checks read its colour at that moment.
    const Sprite& inlays = *body().object->find("Look")->get<Sprite>(1);
    const Colour red{1, 0, 0, 1};
    weapon->SetWeaponColor(red, 0);
    flick(toRight, 5);
    wait(1.1f);
    const Vec2 hoversAt = body().position();
    EXPECT_EQ(body().object->scale().x, 2);
    EXPECT_GE(woundsWithin(1.8f), 3);
    EXPECT_THAT(body().position(), IsNear(hoversAt, 0.01f));
    // The return starts after 1.1 seconds of flight and hovering and 1.8 of sawing, and takes
    // about 0.6 more.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.6, 0.25);
    EXPECT_EQ(inlays.colour, (Colour{0, 0, 0, 1}));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 6, 0.03);
    EXPECT_EQ(inlays.colour, red);
}

TEST_F(Rushes, TheForksWielderFollowsAfterASecondAndStopsAtTheFork) {
    ready(forks);
    const CollisionWeapon& other = weapon->secondPiece->object->need<CollisionWeapon>();
    // A copy, because the reference above shows the raised damage during the rush.
    const float plain = other.DAMAGE;
    flick({-1, 0.6f}, 1);
    wait(0.9f);
    EXPECT_GT(distanceFromFist(), 6);
    // 0.9 and 0.12 make 1.02 seconds, just past the moment at which the wielder sets off.
    wait(0.12f);
    EXPECT_GT(dot(other.object->right(), Vec2{-1, 0.6f}.unit()), 0.8f) << "the other fork leads the rush";
    wait(0.78f);
    EXPECT_LT(distanceFromFist(), 1);
    EXPECT_NEAR(other.DAMAGE, 2.5 * plain, 0.001);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 0.6, 0.05);
    EXPECT_LT(me->velocity().length(), 1);
    // The factor of 2.5 must be gone once the rush is over, or it would pile up with every use.
    EXPECT_EQ(other.DAMAGE, plain);
}

TEST_F(Rushes, TheThrownForkStrikesOnItsWayThroughABody) {
    blunt(forks, 6);
    flick(toRight, 3);
    EXPECT_GE(woundsWithin(0.9f), 1);
    EXPECT_GT(body().position().x, 2);
}

TEST_F(Rushes, TheDevilStiffensAllWhomItPassesCutsRoundTheLastAndFreesThemAll) {
    blunt(devil, 8);
    const Fighter& first = fighterAt({-1, 0}, 2);
    flick(toRight, 1);
    // The stick points against the rush for nearly all of its two seconds, so ending beyond x = 7
    // proves that it has no say.
    hold(toLeft, 1.98f);
    push(*me, {});
    EXPECT_GT(me->position().x, 7) << "it is not steered";
    EXPECT_TRUE(stiff(first) && stiff(*foe));
    EXPECT_EQ(foe->health(), 1);
    EXPECT_TRUE(weapon->_readyEffect[0]->active());

    // Two steps carry the time past two seconds, when the rush is over and he stands still for the
    // cuts.
    steps(2);
    const Vec2 standsAt = me->tranHead->position(), victim = foe->tranBodyUpper->position();
    wait(0.9f);
    EXPECT_THAT(me->tranHead->position(), IsNear(standsAt, 0.01f));
    EXPECT_FALSE(weapon->_readyEffect[0]->active());
    wait(0.2f);
    EXPECT_FALSE(stiff(first) || stiff(*foe));
    EXPECT_EQ(bulletsOut(), 5);
    // The cuts gather round the enemy, who was passed last, and not round the first fighter.
    for (const weapons::Bullet* const cut : weapon->bullets()) EXPECT_THAT(cut->position(), IsNear(victim, 4.3f));
    EXPECT_NEAR(secondsUntil([&] { return bulletsOut() == 0; }), 0.4, 0.07);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 4.5, 0.07);
}

TEST_F(Rushes, TheBeastBitesOnlyIfSomebodyWasInReachAtOnce) {
    blunt(beast, 4);
    flick(toRight, 3);
    EXPECT_LT(secondsUntil([&] { return foe->health() < 1; }), 0.05);
    EXPECT_NEAR(secondsUntil([&] { return shows("Weapon/16/bite"); }), 0.5, 0.05);
    EXPECT_NEAR(secondsUntil([&] { return bulletsOut() == 0; }), 2.5, 0.03);

    awaitPhase(Phase::Ready);
    foe->teleport({18, 2});
    block({me->position().x - 3, 5}, {1, 5});
    flick(toLeft, 3);
    // He arrives only after the use, and 0.55 seconds is just past the half second at which the
    // bite appeared above. Reach is thus judged at the start.
    foe->teleport(me->position() + Vec2{-1.5f, 0});
    wait(0.55f);
    EXPECT_EQ(bulletsOut(), 0) << "neither ground nor a latecomer counts";
}

TEST_F(Rushes, TheRedSlashWaitsAndThenCutsPartAfterPartWithoutKilling) {
    blunt(slash, 6);
    flick(toRight, 3);
    EXPECT_TRUE(shows("Weapon/17/poise"));
    EXPECT_EQ(woundsWithin(0.76f), 0);
    EXPECT_GE(woundsWithin(3.3f), 7);
    EXPECT_GT(foe->health(), 0.6);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Rushes, ThePawsGrowOnlyBetweenStrikesAndStartEachRoundAlike) {
    ready(paws);
    const CollisionWeapon& paw = *weapon->_collision;
    // Damage, chocpowerTete and collider width are compared together, so a change in one of them
    // already counts as growth.
    const auto measures = [&] {
        return std::tuple(paw.DAMAGE, paw.chocpowerTete, paw.object->need<Collider>().size.x);
    };
    const auto small = measures();
    EXPECT_NEAR(secondsUntil([&] { return measures() != small; }), 3, 0.05);
    const auto larger = measures();
    EXPECT_GT(std::get<0>(larger), std::get<0>(small));
    EXPECT_GT(std::get<1>(larger), std::get<1>(small));

    // A second growth within these five seconds would make the wait below end at once. The eight
    // seconds found there show that the idle time before the strike is not credited.
    wait(5);
    flick(toLeft, 1);
    EXPECT_NEAR(secondsUntil([&] { return measures() != larger; }), 2 + 6, 0.05);
    weapon->ResetWeapon();
    EXPECT_EQ(measures(), small);
}

TEST_F(Rushes, ThePawsStrikeIsSteeredOnlyAtItsEnd) {
    ready(paws, 24);
    // Without walking speed, the velocity comes from the strike alone.
    me->playerDirection->speed = 0;
    flick(toRight, 1);
    hold(toLeft, 1.38f);
    const float speed = me->velocity().x;
    EXPECT_GT(speed, 3);
    // The stick is still held to the left. What it could not do for 1.38 seconds it does now,
    // taking more than 5 off the speed.
    wait(0.6f);
    EXPECT_LT(me->velocity().x, speed - 5);
}

}  // namespace
