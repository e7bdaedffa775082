// What holds for every weapon that the manager knows. A new weapon is tested here without a line of its own.
#include "support/weapon_test.h"

using namespace engine;

namespace {

class EveryWeapon : public WeaponTest, public testing::WithParamInterface<int> {
protected:
    /// Near enough for every skill to reach the enemy, and remembers both figures as they are without a weapon.
    void meet() {
        me = &fighterAt({-2.5f, 0}, 0);
        foe = &fighterAt({2.5f, 0}, 1);
        bare = figures();
    }

    void useSkillFor(int skillSteps) {
        me->OnResetGame({-2.5f, 0}, true);
        foe->OnResetGame({2.5f, 0}, false);
        weapon = &give(*me, GetParam());
        me->RigbodyReset();
        foe->RigbodyReset();
        armed = figures();
        fresh = stateOf(*weapon);
        awaitPhase(Phase::Ready);
        flick();
        ASSERT_NE(weapon->phase(), Phase::Ready);
        steps(skillSteps);
    }

    /// A status is the sufferer's own, and wears off by itself.
    std::string figures() const {
        foe->abnormalState->ExitAbnormalState(AbnormalType::Dizzy);
        return fingerprint(*me) + std::to_string(me->aiLogic->skillRange) + "\n" + fingerprint(*foe);
    }

    static constexpr int moments[] = {0, 8, 22, 60};
    std::string bare, armed, fresh;
};

TEST_P(EveryWeapon, AResetInMidSkillLeavesNothing) {
    meet();
    for (const int moment : moments) {
        useSkillFor(moment);
        weapon->ResetWeapon();
        EXPECT_EQ(figures(), armed) << moment;
        EXPECT_EQ(stateOf(*weapon), fresh) << moment;
        EXPECT_EQ(body().object->scale(), (Vec2{1, 1})) << moment;
        EXPECT_LT(distanceFromFist(), 0.1) << moment;

        foe->teleport({18, 2});
        wait(1.9f);
        EXPECT_EQ(stateOf(*weapon), fresh) << "something has gone on after " << moment;
    }
}

TEST_P(EveryWeapon, ItsEndInMidSkillLeavesNothing) {
    meet();
    const std::size_t components = me->object->allBelow<Component>(Among::all).size();
    for (const int moment : moments) {
        useSkillFor(moment);
        weapon->DestroyWeapon();
        EXPECT_EQ(figures(), bare) << moment;
        EXPECT_EQ(me->object->allBelow<Component>(Among::all).size(), components) << moment;
    }
}

TEST_P(EveryWeapon, ADisarmInMidSkillFreesTheFighterAndTheWeaponComesBack) {
    meet();
    for (const int moment : moments) {
        useSkillFor(moment);
        me->abnormalState->EnterAbnormalState(AbnormalType::Disarm, 1);
        EXPECT_EQ(figures(), bare) << moment;
        EXPECT_EQ(me->figure().size(), std::size_t(bodyPartCount)) << moment;

        EXPECT_LT(awaitPhase(Phase::Ready), 13) << moment;
        wait(1.1f);
        EXPECT_EQ(figures(), armed) << moment;
        EXPECT_LT(distanceFromFist(), 0.2) << moment;
    }
}

TEST_P(EveryWeapon, AComputerPlayerUsesItsSkillAndWinsWithIt) {
    arm(GetParam(), 12);
    me->playAsComputer(6);
    int uses = 0;
    Phase before = weapon->phase();
    secondsUntil(
        [&] {
            uses += std::exchange(before, weapon->phase()) == Phase::Ready && before != Phase::Ready;
            return !foe->alive();
        },
        90);
    EXPECT_GE(uses, 1);
    EXPECT_FALSE(foe->alive());
}

INSTANTIATE_TEST_SUITE_P(, EveryWeapon, testing::ValuesIn(Game::NewWeaponManager::weaponIds()),
                         testing::PrintToStringParamName());

}  // namespace
