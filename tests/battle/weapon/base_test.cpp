// The manager, bullets, and what the base refuses.
#include "support/weapon_test.h"

using namespace engine;
using Game::NewWeaponManager;

namespace test {

/// Breaks the rule that only decisions show something.
class Unruly : public Game::NewWeaponBase<weapons::Logic> {
public:
    // Stays at -1 as long as aimAt has not run, so a test can tell whether the inner call went
    // through.
    int aimedAt = -1;

    void useSkill() override;
    void outer();
    void aimAt(Fighter* fighter) { aimedAt = fighter->playerIndex; }
};

// From a decision this call is allowed. The breach follows one level down, when outer, itself a
// shown function, calls show again.
void Unruly::useSkill() { show<&Unruly::outer>(); }

void Unruly::outer() { show<&Unruly::aimAt>(&wielder()); }

/// The same weapon on the LAN.
class UnrulyTwin : public NetworkWeaponBase<weapons::Logic> {};

// The two classes stand for one weapon in two families; the JSON below picks either of them by its
// type name.
static const weapons::Families<Unruly, UnrulyTwin> registered;

}  // namespace test

namespace {

class WeaponBase : public WeaponTest {
protected:
    // arm sets up the duel with weapon 8, which then makes room for the one built here. That one
    // comes straight from JSON and not from the manager, so OnInit has to be called by hand, and
    // `weapon` must point to it before flick or awaitPhase is used.
    test::Unruly& unruly() {
        arm(8).DestroyWeapon();
        auto& made = device
                         .build(R"({ "template": "Duel/Shapes/OneHanded",
                                       "change": { ":Game.PlainWeapon": { "type": "test.Unruly" } } })")
                         ->need<test::Unruly>();
        made.OnInit(*me);
        weapon = &made;
        return made;
    }
};

TEST_F(WeaponBase, TheManagerKeepsTheSameWeaponAndReplacesAnother) {
    // A Ref and not a plain reference, because it is asked again after its weapon has been
    // replaced.
    const Ref<weapons::Logic> first = &arm(26);
    EXPECT_EQ(&give(*me, 26), first);
    EXPECT_EQ(give(*me, 7).weaponId, 7);
    EXPECT_FALSE(first);
    EXPECT_EQ(me->object->allBelow<WeaponObject>(Among::all).size(), 1u);
    // No weapon answers to 4711, so the bat, 8, is handed out instead.
    EXPECT_EQ(give(*me, 4711).weaponId, 8) << "nobody goes unarmed";
}

TEST_F(WeaponBase, TheClassesOfOneWeaponAreToldApart) {
    EXPECT_TRUE(unruly().object->get<test::Unruly>());
    const Ref<Object> twin = device.build(R"({ "template": "Duel/Shapes/OneHanded",
                                              "change": { ":Game.PlainWeapon": { "type": "test.UnrulyTwin" } } })");
    EXPECT_TRUE(twin->get<test::UnrulyTwin>());
    EXPECT_FALSE(twin->get<test::Unruly>());
}

TEST_F(WeaponBase, AWeaponThatIsSwitchedOnNeedsItsOwnClassInEachFamily) {
    EXPECT_THAT(NewWeaponManager::check(), testing::IsEmpty());
    // Both definitions put a template without the right class in place: the bat's LAN entry gets
    // one that lacks the Network class, the Revolver's local entry a bare shape. check must name
    // the two with the bat first, since ElementsAre compares in order.
    the<Templates>().define(NewWeaponManager::templateOf(8, Family::Lan),
                            R"({ "template": "Duel/Weapons/BaseBallBat/BaseBallBat" })");
    the<Templates>().define(NewWeaponManager::templateOf(26, Family::Local),
                            R"({ "template": "Duel/Shapes/OneHanded" })");
    EXPECT_THAT(NewWeaponManager::check(),
                testing::ElementsAre(testing::HasSubstr("NetworkBaseBallBat"), testing::HasSubstr("Weapons/Revolver")));
}

TEST_F(WeaponBase, EveryObjectKeepsItsRoleForEveryPlayer) {
    for (int player = 0; player < layers::fighters; ++player) {
        Fighter& fighter = fighterAt({float(player) * 8 - 12, 0}, player);
        const weapons::Logic& revolver = give(fighter, 26);
        EXPECT_EQ(revolver._rigidbody->object->layer(), layers::weapon[player]);
        for (const weapons::Bullet* const bullet : revolver.bullets())
            EXPECT_EQ(bullet->object->layer(), layers::bullet[player]);
        EXPECT_EQ(NewWeaponManager::GetBulletLayer(layers::weapon[player]), layers::bullet[player]);
        EXPECT_EQ(NewWeaponManager::GetWeaponLayer(layers::bullet[player]), layers::weapon[player]);
        // The layer given is already a bullet's and matches no weapon's, hence the 0.
        EXPECT_EQ(NewWeaponManager::GetBulletLayer(layers::bullet[player]), 0);
    }
}

TEST_F(WeaponBase, ABulletThatHitsNothingEndsByTimeOrAtTheEdgeOfTheArena) {
    weapons::Bullet& bullet = *arm(26).bullets().front();
    const auto flightTime = [&] {
        // The bullet starts at height 10 with 9 a second upwards. With the arena's edge at 19 it
        // flies for (19 - 10) / 9 = 1 second, otherwise for its whole life.
        bullet.OnFire({0, 10}, {0, 9});
        return secondsUntil([&] { return !bullet.IsGameObjectDirty(); });
    };
    EXPECT_NEAR(flightTime(), bullet.life, 0.05);
    arenaUpTo(19);
    EXPECT_NEAR(flightTime(), 1, 0.05);
}

TEST_F(WeaponBase, APoolWhoseModelIsNoBulletIsRefusedAndLeavesNothing) {
    // The parent of the failed build; a half-built object would be left among its children.
    Object& shelf = device.make("Shelf");
    EXPECT_FALSE(device.build(R"({ "components": [ { "type": "weapons.Pool", "model": "Pebble", "count": 3 } ],
                                   "children": [ { "name": "Pebble" } ] })",
                              &shelf));
    EXPECT_THAT(device.takeErrors(), testing::SizeIs(1));
    EXPECT_THAT(shelf.children(), testing::IsEmpty());
}

TEST_F(WeaponBase, AShownFunctionThatDecidesIsFoundOutOnOneDevice) {
    const test::Unruly& made = unruly();
    // Before this the flick would be spent in the cooldown, and the test would prove nothing.
    awaitPhase(Phase::Ready);
    flick();
    EXPECT_EQ(made.aimedAt, -1);
    EXPECT_THAT(device.takeErrors(), testing::ElementsAre(testing::HasSubstr("only a decision")));
}

}  // namespace
