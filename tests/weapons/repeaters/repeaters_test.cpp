// Laser gun, hunter's gun, keyboard, winged blades, amethyst wand, and the lance without an id.
#include "data/duel/game_manager.h"
#include "support/weapon_test.h"

using namespace engine;

namespace {

// Covers weapons that keep firing, or throw something that stays and works on. Shots are counted
// by name within a span of time, and that counting itself moves the simulation on, so successive
// spans join up. Where the line of fire matters, lineUp fixes the wielder and puts the enemy at a
// known distance. Loops that try several cases call startAnew first, so that each begins with a
// fresh scene.
class Repeaters : public WeaponTest {
protected:
    static constexpr int blades = 69, wand = 75, laser = 78, keyboard = 85, hunter = 95, bat = 8;

    int firedIn(float seconds, std::string_view name) { return int(shotsWithin(seconds, name).size()); }

    /// The wielder stands like a statue, with the barrel level, and the enemy's torso is that far before it.
    void lineUp(float apart) {
        for (Body* const part : me->figure()) still.freeze(*part, Freeze::all);
        body().place(body().position(), 0);
        // Only x is set, measured from the barrel, and the enemy keeps his own height. A negative
        // distance puts him behind the wielder.
        foe->teleport({body().position().x + apart, foe->position().y});
    }

    // Belongs to the fixture and not to lineUp, so the loan outlives that call and the parts stay
    // frozen for the test.
    Loan still;
};

TEST_F(Repeaters, BoltsAndDartsLeaveTwiceASecondOnlyWhileTheStickIsHeld) {
    for (const auto& [id, name] : {std::pair(laser, "Bolt"), {hunter, "Dart"}}) {
        startAnew();
        arm(id, 24);
        EXPECT_EQ(firedIn(0.5f, name), 0);
        push(*me, toLeft);
        // At two a second, 1.2 seconds hold three shots when the first leaves almost at once: at
        // about 0, 0.5 and 1.
        EXPECT_EQ(firedIn(1.2f, name), 3);
    }
}

TEST_F(Repeaters, TheBeamHurtsEachStepInPlaceOfBoltsAndHeedsNoHurt) {
    for (const bool noHurt : {false, true}) {
        startAnew();
        GameManager::Instance().isNotHurtSetting = noHurt;
        ready(laser);
        flick(toRight, 1);
        wait(1.5f);
        lineUp(8);
        steps(2);
        const float before = foe->health();
        push(*me, toRight);
        EXPECT_EQ(firedIn(1, "Bolt"), 0);
        // One second of the beam takes about a quarter of the full health, or nothing with the
        // setting on. The spark must be near the enemy in both cases, so the beam still reaches
        // him.
        EXPECT_NEAR(before - foe->health(), noHurt ? 0 : 0.25f, 0.011f);
        EXPECT_NEAR(loose("Spark").position().x, foe->position().x, 1.5f);
    }
}

TEST_F(Repeaters, ADartThatSticksIsMarkedAndAHotOneExplodes) {
    const auto isMarked = [](const weapons::Bullet* dart) {
        const Object* const mark = dart->object->find("Mark");
        return mark && mark->activeInScene();
    };
    // In the last case the enemy stands behind the wielder, so even a hot dart finds nobody and
    // neither sticks nor explodes.
    for (const auto& [hot, apart] : {std::pair(true, 6.0f), {false, 6.0f}, {true, -6.0f}}) {
        startAnew();
        ready(hunter);
        lineUp(apart);
        if (hot) {
            useButtons();
            weapon->ArmSkill();
            weapon->TakeSkill();
            steps(2);
        }
        EXPECT_EQ(part("Held/Weapon/Look/Line").need<Sprite>().size.x, hot ? 7 : 3);
        flick(toRight, 1);
        wait(1.5f);
        // The comparison on the right counts as 1 or 0: one dart in an enemy in front, none for
        // one behind.
        EXPECT_EQ(std::ranges::count_if(weapon->bullets(), &weapons::Bullet::isStuck), apart > 0);
        EXPECT_EQ(std::ranges::count_if(weapon->bullets(), isMarked), apart > 0);
        EXPECT_EQ(firedIn(1, "Blast"), hot && apart > 0);
    }
}

TEST_F(Repeaters, TheKeyboardTypesByItselfBurstsInThreesAndItsWordsGoAgain) {
    arm(keyboard, -20);
    EXPECT_EQ(firedIn(2.7f, "Key"), 0);
    // The first key comes later than 2.7 seconds after arming, and two fall into the 1.2 seconds
    // after that.
    EXPECT_EQ(firedIn(1.2f, "Key"), 2);
    flick(toRight, 1);
    // Thirteen bursts of three keys.
    EXPECT_EQ(firedIn(1.98f, "Key"), 39);
    steps(2);
    EXPECT_TRUE(shows("Weapon/85/words"));
    wait(3);
    EXPECT_FALSE(shows("Weapon/85/words"));
}

TEST_F(Repeaters, TheBladesFollowTheStickAndTheCooldownWaitsForTheWheel) {
    arm(blades, 30);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.05f);
    flick(toRight, 1);
    flick(upwards, 2);
    EXPECT_THAT(loose("Marker").position(), IsNear(body().position() + Vec2{0, 10}, 1));
    flick(toLeft, 2);
    // Five blades a second, one every 0.2 seconds on average.
    EXPECT_EQ(firedIn(4.8f, "Blade"), 24);
    secondsUntil([&] { return loose("Wheel").active(); }, 1);
    EXPECT_FALSE(loose("Marker").active());
    // The wheel is looked for 10 units to the right of the weapon, although the last flick went to
    // the left.
    EXPECT_THAT(loose("Wheel").position(), IsNear(body().position() + Vec2{10, 0}, 1));
    // Cooling begins only a second after the wheel has appeared, not with the last blade.
    EXPECT_NEAR(awaitPhase(Phase::Cooling), 1, 0.05f);
    EXPECT_NEAR(awaitPhase(Phase::Ready), 2, 0.05f);
}

TEST_F(Repeaters, TheCrystalStaysWhereItHitsAndShrinksWhoComesLaterToo) {
    ready(wand);
    lineUp(7);
    flick(toRight, 1);
    wait(0.5f);
    EXPECT_TRUE(foe->suffers(AbnormalType::Lessen));
    EXPECT_LT(foe->health(), 1);
    const Vec2 place = loose("Crystal").position();
    foe->teleport(foe->position() + Vec2{8, 0});
    // Long enough away for the shrinking to wear off, so that finding it again after the return
    // proves a new effect of the same crystal.
    wait(2.5f);
    EXPECT_FALSE(foe->suffers(AbnormalType::Lessen));
    EXPECT_THAT(loose("Crystal").position(), IsNear(place, 0.01f));
    foe->teleport(place);
    wait(0.1f);
    EXPECT_TRUE(foe->suffers(AbnormalType::Lessen));
    awaitPhase(Phase::Cooling);
    EXPECT_FALSE(loose("Crystal").active());
}

TEST_F(Repeaters, AWeaponThatTouchesTheCrystalIsHalvedOnceForTwoSeconds) {
    ready(wand);
    Body& theirs = *give(*foe, bat)._rigidbody;
    lineUp(10);
    flick(toRight, 1);
    const auto touch = [&] {
        // Puts the crystal one unit along the enemy's weapon for two steps and then far up, so
        // that the contact is short and the later touch is a separate one.
        loose("Crystal").need<Body>().place(theirs.object->pose().toWorld({1, 0}));
        steps(2);
        loose("Crystal").need<Body>().place({0, 20});
    };
    touch();
    wait(1);
    touch();
    // A second halving would give 0.25. The sign is dropped because only the size matters here,
    // not a mirrored scale.
    EXPECT_EQ(std::abs(theirs.object->scale().x), 0.5f);
    // The two seconds run from the first touch: one went by in the wait and a few steps in the
    // touches, which leaves about 0.94. A touch that renewed the effect would leave nearly 2.
    EXPECT_NEAR(secondsUntil([&] { return std::abs(theirs.object->scale().x) == 1; }, 3), 0.94f, 0.07f);
}

TEST_F(Repeaters, TheLanceHurlsItsRockWhichStiffensOnlyOnTheLan) {
    for (const bool lan : {false, true}) {
        startAnew();
        // The lance has no id to arm it by, so another weapon is armed to set up the fighters and
        // then destroyed. The lance is copied by name onto the wielder, put in the fixture's
        // weapon pointer and initialised by hand before its phases are awaited.
        arm(bat, 8).DestroyWeapon();
        const char* const name = lan ? "NetworkWeapon/NetworkLancier/Lancier" : "Duel/Weapons/Lancier/Lancier";
        weapon = &device.copy(name, me->object)->need<weapons::Logic>();
        weapon->OnInit(*me);
        awaitPhase(Phase::Ready);
        flick(toRight, 4);
        wait(1);
        EXPECT_LT(foe->health(), 1);
        EXPECT_EQ(foe->suffers(AbnormalType::Palsy), lan);
        EXPECT_NEAR(awaitPhase(Phase::Ready), 3, 0.05f);
    }
}

}  // namespace
