/*
 * Plays several rounds on two linked games and compares what each phone holds afterwards. The host
 * draws weapons, suits and map for a round, and the guest has to end up with the same lineup and
 * score. Between rounds the loser falls at the host, the host taps Continue, and the helpers then
 * wait at the guest for the go, so the selected phone changes along the way. Further tests cover
 * the result screen, a guest who loads slowly, and component counts that must not grow.
 */
#include <set>

#include "match_test.h"
#include "meta/gold/gold_manager.h"

using namespace engine;
using namespace testing;

namespace {

class Rounds : public MatchTest {
protected:
    /// All that was drawn, as this phone has it.
    static std::vector<int> drawn() {
        // Flattened into one list, so that a single comparison covers round, map and both
        // entrants, and a phone that is a round behind differs too.
        const Lineup& lineup = GameBegin::lineup();
        std::vector<int> all{game().round, lineup.map};
        for (const Entrant& entrant : lineup.entrants)
            all.insert(all.end(), {entrant.weapon, entrant.suit._dressIndex, entrant.suit._skinIndex});
        return all;
    }
};

TEST_F(Rounds, BothPhonesPlayWhatTheHostDrawsAndKeepTheSameScore) {
    choose(0, 0);
    fight();
    at(host);
    // Set at the host alone and after the first draw, so it counts from the second round on.
    lan::duelData().player2WeaponRandomList = {26, 27};
    std::set<int> maps, guestsWeapons;
    for (int round = 1; round <= 8; ++round) {
        // Rounds 4 and 8 are lost by fighter 0 and the other six by fighter 1, which makes the 6
        // to 2 expected below.
        defeat(round % 4 == 0 ? 0 : 1);
        goOn();
        // goOn() ends at the guest, so this is his lineup.
        const std::vector<int> guests = drawn();
        at(host);
        EXPECT_EQ(drawn(), guests);
        maps.insert(game().map());
        guestsWeapons.insert(game().player2Weapon());
    }
    EXPECT_THAT(guestsWeapons, ElementsAre(26, 27));
    EXPECT_GT(maps.size(), 1u);
    for (Player* const player : {&host, &guest}) {
        at(*player);
        EXPECT_EQ(std::pair(game().GaucheVictory, game().DroiteVictory), std::pair(6, 2));
        EXPECT_EQ(user().networkGameCount.get(), 8);
    }
}

TEST_F(Rounds, AGuestWithoutAPoolDrawsFromTheHosts) {
    choose(0, flatMap);
    fight();
    at(host);
    // With no pool and no suit to go by, the host still has to draw something other than 0 for the
    // guest.
    lan::duelData().player2WeaponRandomList = lan::duelData().player2SkinRandomList = {};
    lan::duelData()._player2Suit.ResetTempSuit();
    defeat(0);
    goOn();
    EXPECT_NE(game().player2Weapon(), 0);
    EXPECT_NE(game().player2Suit()._dressIndex, 0);
}

TEST_F(Rounds, TheResultPaysEachWithoutAnAdAndOnlyTheHostLeadsOn) {
    fight();
    defeat(0);
    EXPECT_EQ(text("EndMessage/Middle/Shout"), "You lose");
    at(guest);
    EXPECT_EQ(text("EndMessage/Middle/Shout"), "You win!");
    EXPECT_NE(text("Panel/Gold/Amount"), "+0");
    tap("EndMessage/Continue");
    both(2);
    EXPECT_TRUE(shown("EndMessage/Waiting"));
    EXPECT_EQ(game().round, 1);

    goOn();
    EXPECT_EQ(game().round, 2);
    EXPECT_EQ(std::tuple(game().player1Weapon(), game().player2Weapon(), game().map()), std::tuple(bat, bat, flatMap));
    EXPECT_FALSE(shown("EndMessage"));
    EXPECT_TRUE(host.phone.shownAds.empty() && guest.phone.shownAds.empty());
    // Bat against bat gives S_8_8, and the one defeat of fighter 0 gives G_0_1.
    EXPECT_THAT(guest.phone.events(), Contains(AllOf(StartsWith("pk_wifi2p_start"), HasSubstr("weapon_use=S_8_8"),
                                                     HasSubstr("game_score=G_0_1"), HasSubstr("param1=p_1_1_1"))));
    EXPECT_THAT(host.phone.eventNames(), IsSupersetOf({"pk_wifi1p_start", "pk_wifi1p_end"}));
}

TEST_F(Rounds, TheCountdownWaitsForAGuestWhoIsSlowToLoad) {
    fight();
    defeat(1);
    // The stall outlasts the 3.2 seconds below, so the host is in round 2 while the guest is still
    // loading.
    guest.machine.stall(4);
    tap("EndMessage/Continue");
    both(3.2f);
    EXPECT_EQ(game().round, 2);
    EXPECT_TRUE(game().IsGameReadying);

    at(guest);
    stepsUntil([] { return game().round == 2; });
    // Counted from the guest's arrival in round 2: he gets the whole countdown, not what the host
    // has left of it.
    EXPECT_GE(stepsUntil(Fighters::roundRuns) * stepSeconds, GameBegin::readySeconds);
    EXPECT_TRUE(Fighters::roundRuns());
}

TEST_F(Rounds, NothingGrowsFromRoundToRound) {
    const auto census = [&] {
        std::vector<std::size_t> counts;
        // Gives what the last round left behind time to go before anything is counted.
        both(3);
        for (Player* const player : {&guest, &host}) {
            at(*player);
            counts.push_back(the<Scenes>().findAll<Component>(Among::all).size());
        }
        return counts;
    };
    const auto play = [&](int weapon, int map, int rounds) {
        choose(weapon, map);
        for (; rounds > 0; --rounds) {
            defeat(rounds % 2);
            goOn();
        }
    };
    for (Player* const player : {&guest, &host}) {
        at(*player);
        room().selfRoomPlayer().CmdChangeSkinID(1, 1);
    }
    fight();
    play(bat, flatMap, 1);
    // Counts are comparable only with the same weapon and map, so one round with bats on the flat
    // map comes before either census, with six random rounds in between.
    const auto before = census();
    play(0, 0, 6);
    play(bat, flatMap, 1);
    EXPECT_EQ(census(), before);
}

}  // namespace
