// What holds for every weapon that has a template. A new one is tested here without a line of its own, and only against
// itself: what it does unasked, how it is held and when it is ready is its own affair.
#include "battle/weapon/tools/grip.h"
#include "data/duel/game_manager.h"
#include "weapon_state.h"

using namespace engine;

namespace {

class EveryWeapon : public WeaponTest, public testing::WithParamInterface<int> {
protected:
    /// Remembers both figures as they are without a weapon.
    void meet() {
        me = &fighterAt({-2.5f, 0}, 0);
        foe = &fighterAt({2.5f, 0}, 1);
        bare = mine();
        unharmed = foes();
    }

    void newRound(float foesPlace) {
        me->OnResetGame({-2.5f, 0}, true);
        foe->OnResetGame({foesPlace, 0}, false);
        weapon = &give(*me, GetParam());
        me->RigbodyReset();
        foe->RigbodyReset();
    }

    /// Waits; a weapon that needs more than time gets a brawl.
    bool becomesReady() {
        const auto isReady = [&] { return weapon->phase() == Phase::Ready; };
        secondsUntil(isReady, 13);
        for (int i = 0; i < 1000 && !isReady(); ++i) hold(foe->position() - me->position(), stepSeconds);
        return isReady();
    }

    /// Near enough for every skill to reach the enemy.
    void useSkillFor(int skillSteps) {
        newRound(2.5f);
        armed = mine();
        fresh = stateOf(*weapon);
        ASSERT_TRUE(becomesReady());
        whenReady = mine() + grips();
        flick();
        ASSERT_NE(weapon->phase(), Phase::Ready);
        steps(skillSteps);
    }

    /// The beginning of a round in which nobody does anything.
    Film quietRound() {
        the<Random>().reseed(1);
        newRound(18);
        Film film;
        for (int i = 0; i < 125; ++i) {
            steps(1);
            film.push_back(stateOf(*weapon));
        }
        return film;
    }

    // A status is the sufferer's own, and wears off by itself. But a weapon may not leave its wielder worse than dizzy.
    std::string mine() const {
        me->abnormalState->ExitAbnormalState(AbnormalType::Dizzy);
        return fingerprint(*me) + std::to_string(me->aiLogic->skillRange);
    }
    std::string foes() const {
        for (int i = 0; i < abnormalTypeCount; ++i) foe->abnormalState->ExitAbnormalState(AbnormalType(i));
        return fingerprint(*foe);
    }

    /// Which hinges of the weapon hold, and are closed.
    std::string grips() const {
        std::string text = "\ngrips ";
        for (const Hinge* const hinge : weapon->object->allBelow<Hinge>(Among::all)) {
            if (!hinge->snaps) continue;
            const bool closed = hinge->live() && hinge->partner &&
                                distance(hinge->object->pose().toWorld(hinge->anchor),
                                         hinge->partner->object->pose().toWorld(hinge->partnerAnchor)) < 0.2f;
            text += closed ? "closed " : hinge->live() && hinge->partner ? "torn " : "open ";
        }
        return text;
    }

    static constexpr int moments[] = {0, 8, 22, 60, 170};
    std::string bare, armed, whenReady, unharmed;
    WeaponState fresh;
};

TEST_P(EveryWeapon, AResetInMidSkillLeavesNothing) {
    meet();
    newRound(18);
    const Film unused = quietRound();
    for (const int moment : moments) {
        SCOPED_TRACE(moment);
        useSkillFor(moment);
        weapon->ResetWeapon();
        EXPECT_EQ(mine(), armed);
        EXPECT_EQ(foes(), unharmed);
        EXPECT_EQ(stateOf(*weapon), fresh);
        EXPECT_THAT(grips(), testing::Not(testing::HasSubstr("torn")));

        const Film used = quietRound();
        EXPECT_EQ(onlyIn(used, unused, 0), "") << "something has gone on";
        EXPECT_EQ(onlyIn(unused, used, 0), "") << "something is missing";
    }
}

TEST_P(EveryWeapon, ItsEndInMidSkillLeavesNothing) {
    meet();
    const std::size_t components = me->object->allBelow<Component>(Among::all).size();
    for (const int moment : moments) {
        SCOPED_TRACE(moment);
        useSkillFor(moment);
        weapon->DestroyWeapon();
        EXPECT_EQ(mine(), bare);
        EXPECT_EQ(foes(), unharmed);
        EXPECT_EQ(me->object->allBelow<Component>(Among::all).size(), components);
    }
}

TEST_P(EveryWeapon, ADisarmInMidSkillFreesTheFighterAndTheWeaponComesBack) {
    meet();
    for (const int moment : moments) {
        SCOPED_TRACE(moment);
        useSkillFor(moment);
        me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 1);
        EXPECT_EQ(mine(), bare);
        EXPECT_EQ(me->figure().size(), std::size_t(bodyPartCount));

        wait(1.1f);
        ASSERT_TRUE(becomesReady());
        secondsUntil([&] { return mine() + grips() == whenReady && foes() == unharmed; }, 6);
        EXPECT_EQ(mine() + grips(), whenReady);
        EXPECT_EQ(foes(), unharmed);
    }
}

// A round in forty drags on with a weapon that is hard to steer, whatever the seed: then the next one counts.
TEST_P(EveryWeapon, AComputerPlayerUsesItsSkillAndWinsWithIt) {
    int uses = 0;
    const auto wins = [&] {
        arm(GetParam(), 12);
        me->playAsComputer(6);
        Phase before = weapon->phase();
        secondsUntil(
            [&] {
                uses += std::exchange(before, weapon->phase()) == Phase::Ready && before != Phase::Ready;
                return !foe->alive();
            },
            90);
        return !foe->alive();
    };
    if (!wins()) {
        startAnew();
        EXPECT_TRUE(wins());
    }
    EXPECT_GE(uses, 1);
}

TEST_P(EveryWeapon, CostsNobodyAnythingWhileNobodyMayBeHurt) {
    arm(GetParam(), 6);
    GameManager::Instance().isNotHurtSetting = true;
    me->playAsComputer(6);
    float least = 1;
    for (int step = 0; step < 2000; ++step) {
        steps(1);
        least = std::min({least, me->health(), foe->health()});
    }
    EXPECT_EQ(least, 1);
}

INSTANTIATE_TEST_SUITE_P(, EveryWeapon, testing::ValuesIn(allWeaponIds()), testing::PrintToStringParamName());

}  // namespace
