// Skills that are drawn by lot, floating cannons and a flame.
#include "battle/fighter/harm/barre.h"
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Which skill comes next is a matter of chance, so the tests fix the kind before they flick. Times
// are added up over several waits: what an earlier wait has used is missing from the next figure.
class Drawn : public WeaponTest {
protected:
    static constexpr int cannons = 50, cards = 51, tree = 54, robot = 65, torch = 77;

    /// Harmless without its skill.
    void draw(int id, int kind, float apart = 20) { readyWith(id, kind, apart)._collision->DAMAGE = 0; }
    // Only a loss after the call counts, since the health is noted on entry. Callers compare the
    // result with the limit they passed.
    float untilFoeIsHurt(float longest) {
        const float before = foe->health();
        return secondsUntil([&] { return foe->health() < before; }, longest);
    }
    const Sprite& sprite(std::string_view picture) const {
        // Hidden sprites are searched too. The picture must be one the weapon carries, because the
        // iterator is dereferenced at once, and then the pointer it yields.
        const auto all = weapon->object->allBelow<Sprite>(Among::all);
        return **std::ranges::find(all, picture, &Sprite::picture);
    }
    float gauge() const { return sprite("Weapon/77/gauge_fill").fill; }
};

TEST_F(Drawn, TheCannonsTakeTheShieldsPlaceAndFireInTurnAtAnEnemyBehind) {
    ready(cannons, 7);
    flick(toLeft, 1);
    EXPECT_FALSE(shows("Weapon/50/weapon"));
    std::vector<float> hits;
    const double start = device.time();
    Thing listener;
    // Each blow is noted as seconds since the flick. The difference is formed in double and only
    // then narrowed.
    Fighters::Instance().onBlow.add(&listener, [&](const Blow&) { hits.push_back(float(device.time() - start)); });
    wait(1.4f);
    // Asserted and not merely expected, because hits[3] is read below.
    ASSERT_EQ(hits.size(), 4u);
    EXPECT_NEAR(hits[0], 0.58, 0.05);
    // Four shots have three gaps, so they follow each other about 0.06 s apart.
    EXPECT_NEAR(hits[3] - hits[0], 0.18, 0.03);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1.6, 0.03);
    EXPECT_TRUE(shows("Weapon/50/weapon"));
    EXPECT_FALSE(shows("Weapon/50/cannon"));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 5, 0.03);
}

TEST_F(Drawn, TheHealingCardGivesAFifthButNeverMoreThanIsMissing) {
    draw(cards, 0);
    EXPECT_TRUE(shows("Weapon/51/card_heal"));
    // Health falls to 0.699, and a fifth brings it to 0.899, which passes as 0.9. The second card
    // finds only about 0.1 missing and must stop at 1, not reach 1.1.
    me->barre->TakeDamage(0.301f);
    flick(toLeft, 1);
    EXPECT_FALSE(shows("Weapon/51/card_heal"));
    EXPECT_NEAR(awaitPhase(Phase::Ready), 6, 0.03);
    EXPECT_NEAR(me->health(), 0.9, 0.005);
    flick(toLeft, 1);
    wait(2.5f);
    EXPECT_NEAR(me->health(), 1, 1e-5);
}

TEST_F(Drawn, TheMagicCircleStaysWhereTheHeadWasForThreeSeconds) {
    draw(cards, 1);
    flick(toLeft, 1);
    const Vec2 hips = me->position();
    // The wielder leaves, so a circle that followed him would miss the enemy, who is put where he
    // stood. One second here and two below make the three.
    me->teleport(hips - Vec2{8, 0});
    wait(1);
    foe->teleport(hips);
    EXPECT_LT(untilFoeIsHurt(0.2f), 0.2);
    EXPECT_NEAR(secondsUntil([&] { return bulletsOut() == 0; }), 2, 0.1);
}

TEST_F(Drawn, TheCardsDiskWaitsUntilItIsTouched) {
    draw(cards, 2);
    flick(toRight, 1);
    // The parent is what lies in the arena; the sprite is only its picture.
    const Object& disk = *sprite("Weapon/51/disk").object->parent();
    const Vec2 place = disk.position();
    me->teleport(me->position() - Vec2{8, 0});
    // A long wait, to show that time alone does not use the disk up. Once touched, it is gone
    // within three steps.
    wait(12);
    EXPECT_THAT(disk.position(), IsNear(place, 0.01f));
    foe->teleport({place.x, foe->position().y});
    EXPECT_LT(untilFoeIsHurt(0.2f), 0.2);
    steps(3);
    EXPECT_EQ(bulletsOut(), 0);
}

TEST_F(Drawn, ACardOrColourStaysInHandFromRoundToRoundUntilItIsUsed) {
    for (const int id : {cards, tree}) {
        startAnew();
        draw(id, 1);
        // From here on a draw can only give 2. The kind staying 1 after the reset therefore proves
        // that nothing was drawn, and the 2 after the use that something was.
        weapon->kindOdds = {0, 0, 1};
        weapon->ResetWeapon();
        awaitPhase(Phase::Ready);
        EXPECT_EQ(weapon->kind(), 1) << id;
        flick(toLeft, 1);
        awaitPhase(Phase::Cooling);
        awaitPhase(Phase::Ready);
        EXPECT_EQ(weapon->kind(), 2) << id;
    }
}

TEST_F(Drawn, TheGreenTreeIsLargerAndHarderForThreeSeconds) {
    draw(tree, 0);
    EXPECT_EQ(sprite("Weapon/54/star").colour, (Colour{0, 1, 0, 1}));
    flick(toLeft, 1);
    EXPECT_GT(body().object->scale().x, 1.3);
    // draw() has set the damage to 0, so anything above that is the skill's own. Colour and size
    // must be back exactly when it ends.
    EXPECT_GT(damage(), 0);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 3, 0.03);
    EXPECT_EQ(sprite("Weapon/54/star").colour, (Colour{1, 1, 1, 1}));
    EXPECT_EQ(body().object->scale().x, 1);
}

TEST_F(Drawn, TheCaneDisarmsThroughAShieldAndFliesOn) {
    draw(tree, 1, 8);
    foe->objShield->setActive(true);
    flick(toRight, 1);
    EXPECT_LT(secondsUntil([&] { return foe->suffers(AbnormalType::Disarm); }), 0.5);
    // The cane is still out well after the hit, so neither shield nor fighter has stopped it.
    // These 0.3 s and the 1.7 below make a disarm of 2 s.
    wait(0.3f);
    EXPECT_EQ(bulletsOut(), 1);
    EXPECT_NEAR(secondsUntil([&] { return !foe->suffers(AbnormalType::Disarm); }), 1.7, 0.05);
    EXPECT_EQ(foe->health(), 1);
}

TEST_F(Drawn, TheBaubleBurstsOnTheGround) {
    draw(tree, 2);
    flick({1, -1}, 1);
    EXPECT_TRUE(shows("Weapon/54/bauble"));
    EXPECT_LT(secondsUntil([&] { return bulletsOut() == 0; }), 0.3);
}

TEST_F(Drawn, WhereNobodyIsToBeHurtTheBlueZoneIsOnlySeen) {
    // The setting must hold back the paralysis as well as the damage, while the zone is still
    // drawn.
    GameManager::Instance().isNotHurtSetting = true;
    draw(robot, 0, 11);
    flick(toRight, 1);
    steps(2);
    EXPECT_TRUE(shows("Weapon/65/zone"));
    EXPECT_FALSE(foe->suffers(AbnormalType::Palsy));
}

TEST_F(Drawn, TheBlueZoneParalysesTenMetresOffWhileItsWielderIsPinned) {
    draw(robot, 0, 11);
    flick(toRight, 1);
    const Vec2 chest = me->tranBodyUpper->position();
    steps(1);
    EXPECT_LT(foe->health(), 1);
    EXPECT_TRUE(foe->suffers(AbnormalType::Palsy));
    EXPECT_LT(distance(weapon->secondPiece->position(), body().position()), 1) << "both arms point there";
    EXPECT_FALSE(weapon->_readyEffect[0]->active());
    // For these 2.8 s the stick must move nothing; during the next second the zone goes out and he
    // walks again.
    hold(toLeft, 2.8f);
    EXPECT_THAT(me->tranBodyUpper->position(), IsNear(chest, 0.1f));
    hold(toLeft, 1);
    EXPECT_LT(me->position().x, chest.x - 2);
    EXPECT_FALSE(shows("Weapon/65/zone"));
}

TEST_F(Drawn, YellowShotsWanderButEachSkillStartsStraight) {
    draw(robot, 1);
    const auto course = [&](int shot) { return weapon->bullets()[shot]->body().velocity().angle(); };
    for (int skill = 0; skill < 2; ++skill) {
        awaitPhase(Phase::Ready);
        flick(upwards, 1);
        // With the chance fixed at 1, the third shot is 30 degrees off the arm in both skills. If
        // the drift were carried over, the second skill would show about 60.
        the<Random>().script({1, 1, 1});
        wait(0.62f);
        ASSERT_EQ(bulletsOut(), 3);
        EXPECT_TRUE(weapon->_readyEffect[0]->active());
        EXPECT_NEAR(course(2) - body().angle(), 30, 5);
    }
}

TEST_F(Drawn, AFullGaugeBurnsForFiveSecondsAndEverHotter) {
    arm(torch);
    wait(2);
    EXPECT_EQ(gauge(), 0);
    // The gauge stays empty for the first 2 s and then takes 10 to fill, 12 s from arming.
    EXPECT_NEAR(secondsUntil([&] { return gauge() == 1; }, 11), 10, 0.05);
    flick(toLeft, 1);
    const weapons::Zone& flame = *weapon->object->below<weapons::Zone>();
    const float green = flame.damage;
    // The stages last 2, 1.5 and 1.5 s, five in all. `flame` stays the same zone throughout and
    // only its damage is changed, so the reference can be kept.
    EXPECT_NEAR(secondsUntil([&] { return shows("Weapon/77/flame_2"); }), 2, 0.03);
    EXPECT_NEAR(secondsUntil([&] { return shows("Weapon/77/flame_3"); }), 1.5, 0.03);
    EXPECT_NEAR(flame.damage, 3 * green, 0.002);
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1.5, 0.05);
    EXPECT_FALSE(flame.live());
}

TEST_F(Drawn, AFlameThatIsPutOutKeepsItsFuelAndIsLitAgainGreen) {
    arm(torch);
    wait(12.1f);
    flick(toLeft, 1);
    // By now the flame is in its second stage. Put out and lit again it must begin with the first,
    // yet burn only for the 2.5 s left of 5.
    wait(2.5f);
    flick(toRight, 1);
    EXPECT_FALSE(weapon->running());
    flick(toLeft, 2);
    EXPECT_TRUE(shows("Weapon/77/flame_1"));
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 2.5, 0.1);
}

}  // namespace
