// Blade whirlwind, judgment gloves, megaphone, spear rain and heaven's sword.
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Checks weapons whose skill calls up objects around the wielder or above a place. The called
// objects are found by their picture below the weapon, and tests move the fighters after the use
// to see whether those objects follow the wielder or stay. Where the same weapon is used twice,
// the second round shows that nothing is carried over from the first.
class Surrounding : public WeaponTest {
protected:
    static constexpr int whirlwind = 4, gloves = 9, megaphone = 13, spearRain = 24, heavensSword = 25;

    void anew(int id) {
        startAnew();
        ready(id);
    }

    /// The objects that are drawn with that picture.
    std::vector<Object*> drawn(std::string_view picture) const {
        // The sprite's parent is taken, since the tests read position and CollisionWeapon there.
        std::vector<Object*> found;
        for (const Sprite* const sprite : weapon->object->allBelow<Sprite>())
            if (sprite->picture == picture) found.push_back(sprite->object->parent());
        return found;
    }
    Vec2 torso() const { return me->tranBodyUpper->position(); }

    /// The enemy takes the wielder's place.
    void changePlaces() {
        // Copied first, because the wielder leaves before the enemy arrives.
        const Vec2 place = me->position();
        me->teleport(place - Vec2{12, 0});
        foe->teleport(place);
    }
};

TEST_F(Surrounding, EachCoolsFromTheFiringAndWhatItCalledEndsByItselfInSpiteOfADisarm) {
    // The last figure is the second after the firing at which that picture must be gone.
    const std::tuple<int, const char*, float> cases[] = {{whirlwind, "Weapon/4/blade", 4},
                                                         {gloves, "Weapon/9/giant", 4},
                                                         {megaphone, "Weapon/13/howl", 4},
                                                         {spearRain, "Weapon/24/spear", 4.8f},
                                                         {heavensSword, "Weapon/25/landed", 3.8f}};
    for (const auto& [id, picture, seconds] : cases) {
        SCOPED_TRACE(id);
        anew(id);
        flick(toRight, 1);
        me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 2);
        wait(1);
        // The second waited above is added, so the sum counts from the firing.
        EXPECT_NEAR(1 + secondsUntil([&] { return !shows(picture); }, 8), seconds, 0.07f);
        // Ten seconds pass between firing and readiness: eight of cooldown and two in which the
        // disarm holds it up. For the spear rain that is 4.8 and then about 5.2.
        EXPECT_NEAR(seconds + awaitPhase(Phase::Ready), 8 + 2, 0.15f) << "the disarm halts the cooldown";
    }
}

TEST_F(Surrounding, TheBladesKeepToTheWielderThenFlyOffThreeTimesAsSharpEachTime) {
    ready(whirlwind, 30);
    // Equal values are stored once, so a single entry at the end proves that the second use began
    // with the same damage as the first. If the tripling stayed, there would be two.
    std::set<float> damages;
    for (int use = 0; use < 2; ++use) {
        awaitPhase(Phase::Ready);
        flick(toRight, 1);
        hold(use == 0 ? toRight : toLeft, 1.5f);
        hold({}, 1.4f);
        const std::vector<Object*> blades = drawn("Weapon/4/blade");
        // A reference that sees the damage rise, whereas the value put into the set is a copy from
        // the circling stage.
        const float& sharpness = blades.at(0)->need<CollisionWeapon>().DAMAGE;
        const float circling = *damages.insert(sharpness).first;
        const Vec2 middle = torso();
        for (const Object* const blade : blades) EXPECT_NEAR(distance(blade->position(), middle), 2.8f, 0.3f);
        wait(0.2f);
        // He is moved away after the blades have left their circle. They must stay equally far
        // from the old middle, so they no longer follow him.
        me->teleport(me->position() + Vec2{-6, 0});
        wait(0.7f);
        EXPECT_FLOAT_EQ(sharpness, 3 * circling);
        const float flown = distance(blades[0]->position(), middle);
        EXPECT_GT(flown, 8);
        for (const Object* const blade : blades) EXPECT_NEAR(distance(blade->position(), middle), flown, 0.6f);
    }
    EXPECT_EQ(damages.size(), 1u);
}

TEST_F(Surrounding, TheGiantGlovesPumpAgainstEachOtherAndStayOnTheSideOfTheFiring) {
    // Aiming straight up puts the gloves on the left, the same as aiming left.
    for (const auto& [way, side] : {std::pair(toRight, 1.0f), {toLeft, -1.0f}, {upwards, -1.0f}}) {
        anew(gloves);
        flick(way, 1);
        // He walks against the side of the firing, which must not bring the gloves over.
        hold({-side, 0}, 0.9f);
        const std::vector<Object*> giants = drawn("Weapon/9/giant");
        // One glove is 3 lower than the other, and 0.3 seconds later 3 higher, so they move
        // against each other.
        for (const float higher : {-3.0f, 3.0f}) {
            EXPECT_NEAR(giants.at(0)->position().y - giants.at(1)->position().y, higher, 0.5f);
            for (const Object* const giant : giants) EXPECT_GT((giant->position().x - torso().x) * side, 1.5f);
            wait(0.3f);
        }
    }
}

TEST_F(Surrounding, TheWavePushesTheEnemyOffWhileHowlsRiseRoundTheWielder) {
    ready(megaphone);
    // The weapon's own touch must not hurt the enemy while he is being pushed.
    weapon->_collision->DAMAGE = 0;
    flick(toRight, 1);
    EXPECT_EQ(bulletsOut(), 3);
    foe->teleport(me->position() - Vec2{2.5f, 0});
    wait(1.9f);
    EXPECT_GT(me->position().x - foe->position().x, 4);
    // Three howls came at the firing, and six more have joined them by now.
    EXPECT_EQ(bulletsOut(), 9);
    for (const Object* const howl : drawn("Weapon/13/howl"))
        EXPECT_TRUE(Area::around(torso(), {14, 9}).contains(howl->position()));
}

TEST_F(Surrounding, EveryRainHasSevenRowsAndStaysWhereItWasCalled) {
    arm(spearRain);
    for (int use = 0; use < 2; ++use) {
        awaitPhase(Phase::Ready);
        flick(toRight, 1);
        const float place = torso().x, health = foe->health();
        // The enemy now stands under the rain and the wielder 12 away, so spears that followed the
        // wielder would miss the place noted above.
        changePlaces();
        std::vector<int> rowSteps;
        std::size_t before = 0;
        // At 0.02 seconds a step this covers five seconds, more than the 4.8 for which spears are
        // seen.
        for (int step = 1; step <= 250; ++step) {
            steps(1);
            const std::vector<Object*> spears = drawn("Weapon/24/spear");
            // A row counts only if the number grows by exactly five within one step, so spears
            // that came singly would not be taken for a row.
            if (spears.size() == before + 5) rowSteps.push_back(step);
            before = spears.size();
            for (const Object* const spear : spears) ASSERT_NEAR(spear->position().x, place, 4.5f);
        }
        ASSERT_EQ(rowSteps.size(), 7u);
        EXPECT_NEAR(rowSteps[0], 25, 1);
        EXPECT_LT(foe->health(), health);
    }
}

TEST_F(Surrounding, HeavensSwordsStrikeOnceThenCutAndStiffenSixTimesUnlessNobodyMayBeHurt) {
    for (const bool noHurt : {false, true}) {
        anew(heavensSword);
        // Set in both rounds, so neither depends on what an earlier one left behind.
        GameManager::Instance().isNotHurtSetting = noHurt;
        flick(toRight, 1);
        changePlaces();
        int losses = 0, palsies = 0;
        for (int step = 0; step < 220; ++step) {
            const float health = foe->health();
            const bool stiff = foe->suffers(AbnormalType::Palsy);
            steps(1);
            // A loss is a step in which health fell, and a palsy one in which stiffness began, so
            // a lasting state is not counted twice.
            losses += foe->health() < health;
            palsies += !stiff && foe->suffers(AbnormalType::Palsy);
        }
        // One strike on landing and six cuts make seven losses. Only the cuts stiffen, hence six
        // palsies.
        EXPECT_EQ(losses, noHurt ? 0 : 7);
        EXPECT_EQ(palsies, noHurt ? 0 : 6);
    }
}

TEST_F(Surrounding, HeavensSwordBobsButStaysAtTheFist) {
    ready(heavensSword);
    std::set<float> heights;
    for (int i = 0; i < 60; ++i) {
        wait(0.5f);
        // Heights are sampled every half second for 30 seconds. The set keeps them sorted, so its
        // last less its first is the whole range of the bobbing.
        heights.insert(weapon->_joint->partnerAnchor.y);
        ASSERT_LT(distanceFromFist(), 0.35f);
    }
    EXPECT_GT(*heights.rbegin() - *heights.begin(), 0.2f);
}

}  // namespace
