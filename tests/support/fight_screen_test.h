// The fixture for the pages of a fight: a real match on a flat map, in the scene "duel".
#pragma once

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/modes/team_battle_manager.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/storage/preferences.h"
#include "support/menu_test.h"
#include "support/phone.h"

// A test takes a match through its stages in order: enter, awaitGo, then defeat. The method fight
// joins the first two.
class FightScreenTest : public MenuTest {
protected:
    static constexpr int flatMap = 4, bat = 8;

    FightScreenTest() {
        // Marked as seen before startGame, so that the game already finds these entries when it
        // starts.
        for (const char* const seen : {"ControlModeMangerTwo", "ControlModeMangerTeamBattle", "FIRST_SHOW_WEAPON"})
            preferences().setInt(seen, 1);
        UserDataManager::GetInstance().isGuideFinished = true;
        startGame();
        // Both kinds of fun duel get the same map and weapons; the team battle takes its map from
        // its own manager below.
        for (auto* const chosen : {&settings().funDuelData, &settings().twoPlayerFunDuelData}) {
            chosen->map = flatMap;
            chosen->player1Weapon = chosen->player2Weapon = bat;
        }
        TeamBattleManager::GetInstance().SelectMap(flatMap);
    }

    static engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }
    static Common::SettingSaveData& settings() { return UserDataManager::GetInstance().settingSaveData; }
    static GameManager& game() { return GameManager::Instance(); }
    static Fighter& fighter(int index) { return *Fighters::Instance().withIndex(index); }
    static const StickInput& input(int index) { return fighter(index).playerDirection->input; }
    static const std::string& scene() { return engine::the<engine::Scenes>().name(); }

    /// Up to the versus band.
    void enter(Duel::DuelType type) {
        // The type is set before startDuel, and the scene is loaded after both, so it finds a duel
        // that is already set up.
        game().duelType = type;
        game().startDuel();
        engine::the<engine::Scenes>().loadNow("duel");
        wait();
    }

    /// Up to "go". The computer players stand still.
    void fight(Duel::DuelType type) {
        enter(type);
        awaitGo();
    }

    void awaitGo() {
        // A fatal assertion in a helper leaves the helper alone: after a timeout the fighters are
        // not held, and the calling test goes on with the failure noted.
        ASSERT_TRUE(waitUntil(Fighters::roundRuns));
        // The list can contain empty places. Fighters without AI are left free for the test to
        // steer.
        for (Fighter* const each : Fighters::Instance().all())
            if (each && each->playerDirection->AI) each->hold();
        wait();
    }

    /// Up to a result that can be answered.
    void defeat(std::initializer_list<int> losers) {
        // The losers die one after the other with no frame in between, so two of them can fall in
        // the same moment and make a draw possible.
        for (const int index : losers) fighter(index).die();
        ASSERT_TRUE(waitUntil([] { return shown("EndMessage"); }));
        // The message alone is not enough: the result takes an answer only some time after it
        // appears.
        wait(1.3f);
    }

    Phone phone;
};
