// Whole rounds on the real stage, with real maps and weapons, but without pages.
#pragma once

#include "battle/fighter/harm/barre.h"
#include "battle/fighter/player_root.h"
#include "battle/modes/fixed_mode.h"
#include "battle/round/duel_manager.h"
#include "battle/round/fight_screens.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "meta/screens.h"
#include "support/device_test.h"

class RoundTest : public DeviceTest {
protected:
    static constexpr int safeMap = 4;  // nobody falls out of it
    static constexpr int bat = 8;

    RoundTest() {
        device.provide<FightScreens>();
        device.provide<meta::Screens>();
    }

    /// As a mode's page does, up to the moment at which the first round is set up.
    void startMatch(Duel::DuelType type) {
        game.duelType = type;
        game.startDuel();
        openStage();
    }
    void startMatch(const Lineup& lineup) {
        game.duelType = lineup.entrants.size() > 2 ? Duel::DuelType::TeamBattle : Duel::DuelType::One;
        game.startDuel();
        Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
        openStage();
    }

    void waitForGo() { device.run(GameBegin::readySeconds); }
    /// Empties these fighters' bars in one step, in this order.
    void defeat(std::initializer_list<int> playerIndexes) {
        if (game.IsGameReadying) waitForGo();
        for (const int index : playerIndexes) fighter(index).barre->TakeDamage(100);
        device.run(2 * engine::stepSeconds);
    }
    /// Closes the result, or waits it out, up to what comes after it.
    void goOn() {
        const bool asks = ending().waitsForPlayer();
        if (asks) ending().settle();
        device.run(float(asks ? ending().countdownSteps : ending().unaskedResultSteps) * engine::stepSeconds);
    }

    static GamingPlayerManager& stage() { return *GameBegin::GetInstance()->_gamingPlayerManager; }
    static VyrGameEndCtrl& ending() { return *GameBegin::GetInstance()->gameEndCtrl; }
    static PlayerRoot& fighter(int playerIndex) { return *stage().playerRoots.at(std::size_t(playerIndex)); }
    static const Entrant& entrant(int playerIndex) { return GameBegin::lineup().entrants.at(std::size_t(playerIndex)); }

    GameManager& game = GameManager::Instance();
    UserDataManager& user = UserDataManager::GetInstance();

private:
    void openStage() {
        engine::the<engine::Scenes>().loadNow("");
        device.copy("Duel/Stage");
        device.frame(0);
    }
};
