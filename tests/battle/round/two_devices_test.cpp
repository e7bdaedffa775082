// The course of a round on two devices, under both rules of ownership.
#include "support/two_devices.h"

#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/weapon/new_weapon_manager.h"

namespace {

// Each test runs once per family, over a line that delays messages by 0.06 seconds and loses one
// in twenty, so whatever has to agree on both sides must get across in spite of that.
class RoundOnTwoDevices : public testing::TestWithParam<Family> {
protected:
    void defeat(int fighter) {
        // The blow has to fall on the device that decides about this fighter, and that can differ
        // between the families.
        auto& side = devices.deciderOf(fighter);
        // As long as this object lives, singletons such as GameBegin mean those of the chosen
        // device. It must be named, since a temporary would end with the statement.
        const auto use = side.use();
        side.fighter(fighter).barre->TakeDamage(100);
    }

    test::TwoDevices devices{GetParam(), test::duelOf(7, 26, 4), {.delay = 0.06f, .loss = 0.05f}};
};

TEST_P(RoundOnTwoDevices, BothBuildTheHostsLineupAndEachPlaysHisOwnFighter) {
    Lineup lineup = test::duelOf(27, 2, 1);
    lineup.entrants[1].name = "Ada";
    devices.nextRound(lineup);
    devices.waitForGo();
    for (const int seat : {0, 1}) {
        auto& side = devices.side(seat);
        const auto use = side.use();
        const Lineup& seen = GameBegin::lineup();
        EXPECT_EQ(seen.map, 1);
        // The seed is compared with the one the host holds, as both devices have to draw the same
        // things.
        EXPECT_EQ(seen.seed, devices.host.device.the<Duel::DuelManager>().lineup.seed);
        EXPECT_EQ(seen.entrants[1].name, "Ada");
        // Both devices hold the same entrants but differ in who is at home: seat 0 sees entrant 0
        // as its human and entrant 1 as remote, seat 1 the other way round.
        EXPECT_EQ(seen.human(), &seen.entrants[std::size_t(seat)]);
        EXPECT_TRUE(seen.entrants[std::size_t(1 - seat)].isRemote);
        EXPECT_EQ(Game::NewWeaponManager::instance().weaponOf(side.fighter(0))->weaponId, 27);
        EXPECT_EQ(TwoHandController::GetInstance().weapon,
                  Game::NewWeaponManager::instance().weaponOf(side.fighter(seat)));
        EXPECT_FALSE(side.fighter(seat).held());
    }
}

TEST_P(RoundOnTwoDevices, EachDeathEndsItsRoundOnBoth) {
    // Slot 1 loses twice and slot 0 once, which gives the tally of 2 to 1 checked at the end on
    // both devices.
    for (const int loser : {1, 0, 1}) {
        devices.waitForGo();
        defeat(loser);
        devices.run(1);
        for (const int seat : {0, 1}) {
            auto& side = devices.side(seat);
            ASSERT_TRUE(side.ending().result());
            EXPECT_EQ(side.ending().result()->winningTeam, 1 - loser);
            EXPECT_EQ(side.ending().result()->isWin, seat != loser);
            EXPECT_FALSE(side.fighter(loser).object->active());
        }
        devices.nextRound(test::duelOf());
    }
    for (const int seat : {0, 1}) {
        EXPECT_EQ(devices.side(seat).game().GaucheVictory, 2);
        EXPECT_EQ(devices.side(seat).game().DroiteVictory, 1);
    }
}

TEST_P(RoundOnTwoDevices, OfTwoDeathsAtOnceOneDecides) {
    devices.waitForGo();
    defeat(0);
    // No time passes between the two blows, so news of the first cannot have crossed the line.
    // Which death counts is left open; both devices must count one victory and agree on whose it
    // is.
    defeat(1);
    devices.run(1);
    for (const int seat : {0, 1}) {
        EXPECT_EQ(devices.side(seat).game().GaucheVictory + devices.side(seat).game().DroiteVictory, 1);
        EXPECT_EQ(devices.side(seat).game().isLeftWin, devices.host.game().isLeftWin);
    }
}

TEST_P(RoundOnTwoDevices, ADeathIsAnsweredOnceHoweverOftenItIsReported) {
    devices.waitForGo();
    defeat(1);
    devices.run(1);
    const auto bytesInASecond = [&] {
        const std::size_t before = devices.line.bytesSent(0);
        devices.run(1);
        return devices.line.bytesSent(0) - before;
    };
    // The ordinary traffic of one second serves as the base, since the devices go on talking after
    // the round has ended.
    const std::size_t usual = bytesInASecond();
    {
        const auto use = devices.guest.use();
        for (int i = 0; i < 500; ++i) Fighters::Instance().onDeath(&devices.guest.fighter(1));
    }
    // For 500 reports the allowance is 500 bytes, less than one byte each, so an answer to every
    // report would exceed it.
    EXPECT_LT(bytesInASecond(), usual + 500);
}

TEST_P(RoundOnTwoDevices, TheSameSeedsGiveTheSameFightHoweverLongTheDevicesHaveRun) {
    const auto fightAfter = [](float age) {
        Lineup lineup = test::duelOf(30, 7, 8);
        // Without a stick both fighters are left to the computer, so no input from outside enters
        // the fight.
        for (Entrant& entrant : lineup.entrants) entrant.stick.reset(), entrant.aiLevel = 9;
        test::TwoDevices pair(GetParam(), lineup, {.delay = 0.06f, .loss = 0.02f}, age);
        pair.waitForGo();
        pair.run(20);
        std::vector<engine::Vec2> places;
        for (const int seat : {0, 1})
            for (const int index : {0, 1})
                for (const engine::Body* const part : pair.side(seat).fighter(index).parts())
                    places.push_back(part->position());
        return places;
    };
    // The places of all body parts, as seen from both seats, must be exactly equal, whether the
    // devices are new or have an age of 8.
    EXPECT_EQ(fightAfter(8), fightAfter(0));
}

TEST_P(RoundOnTwoDevices, ALateDeathDoesNotEndTheNextRound) {
    devices.waitForGo();
    defeat(1);
    // The next round follows with no wait after the defeat, so news of the death can arrive when
    // the new round has begun. The three seconds after it leave time for that.
    devices.nextRound(test::duelOf());
    devices.run(3);
    for (const int seat : {0, 1}) {
        EXPECT_FALSE(devices.side(seat).ending().result());
        EXPECT_TRUE(devices.side(seat).fighter(1).alive());
    }
}

INSTANTIATE_TEST_SUITE_P(, RoundOnTwoDevices, testing::Values(Family::Lan, Family::Online));

}  // namespace
