// The fixture for a LAN match: two whole games that have met in a room, with bats on a flat map.
#pragma once

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "support/two_phones.h"

class MatchTest : public TwoPhones {
protected:
    static constexpr int flatMap = 4, bat = 8;

    explicit MatchTest(net::Conditions conditions = {.delay = 0.02f}) : TwoPhones(conditions) {
        meet();
        choose(bat, flatMap);
    }

    /// 0 is random.
    void choose(int weapon, int map) {
        for (Player* const player : {&guest, &host}) {
            at(*player);
            room().selfRoomPlayer().CmdChangeWeaponID(weapon);
        }
        room().SetMap(map);
        both(0.2f);
    }

    static GameManager& game() { return GameManager::Instance(); }
    static Fighter& fighter(int index) { return *Fighters::Instance().withIndex(index); }
    Player& otherThan(const Player& player) { return &player == &host ? guest : host; }

    /// The steps that it took, or more than `most`.
    int stepsUntil(const std::function<bool()>& condition, int most = 500) {
        int steps = 0;
        for (; steps <= most && !condition(); ++steps) both(engine::stepSeconds);
        return steps;
    }
    void awaitGo() {
        at(guest);
        stepsUntil([] { return game().IsGameReadying; }, 50);
        stepsUntil(Fighters::roundRuns);
        ASSERT_TRUE(Fighters::roundRuns());
    }
    void fight() {
        startMatch();
        awaitGo();
    }
    /// Up to a result that can be answered. Ends at the host.
    void defeat(int loser) {
        at(host);
        fighter(loser).die();
        both(2.5f);
    }
    void goOn() {
        at(host);
        tap("EndMessage/Continue");
        awaitGo();
    }
};
