#include "battle/round/game_begin.h"

#include "battle/controls/control_mode_manger.h"
#include "battle/fighter/player_root.h"
#include "battle/round/camera_dual_joystick.h"
#include "battle/round/duel_manager.h"
#include "battle/round/fight_screens.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "battle/settings/game_setting_helper.h"
#include "battle/weapon/new_weapon_manager.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "platform/analytics/business_track_event.h"

using engine::Ref;
using engine::the;

namespace {

const engine::Registered<GameBegin> registered;

Duel::DuelManager& duel() { return Duel::DuelManager::Instance(); }

}  // namespace

GameBegin* GameBegin::GetInstance() { return the<Ref<GameBegin>>(); }

const Lineup& GameBegin::lineup() { return duel().lineup; }

void GameBegin::created() {
    the<Ref<GameBegin>>() = this;
    TwoHandController::GetInstance().gameBegin = this;
}

void GameBegin::start() {
    BusinessTrackEvent::instance().OnEventSceondLaunch();
    GameSettingHelper::Instance().OnAllGameSetting();
    ReEnter();
}

void GameBegin::destroyed() { TwoHandController::GetInstance().gameBegin = nullptr; }

void GameBegin::ReEnter() {
    GameManager& game = GameManager::Instance();
    cancelCalls();
    gameEndCtrl->OnReset();
    Game::NewWeaponManager::instance().GameEndResetWeapon();
    game.IsGameReadying = true;
    game.IsGameEnd = false;
    game.startRound();
    UserDataManager::GetInstance().userTotalGameCount += 1;

    _gamingPlayerManager->SetMap(lineup().map);
    _gamingPlayerManager->SetPlayers(lineup());
    camera->follow(*_gamingPlayerManager);
    onRoundSetUp();
    SetJoystick();

    // A page may answer when this fight is long over.
    const Ref<GameBegin> self = this;
    explainControls([self] {
        if (!self) return;
        duel().mode().chooseWeapons(duel().lineup, [self] {
            if (self) self->arm();
        });
    });
}

void GameBegin::explainControls(const std::function<void()>& next) {
    const bool known = Game::ControlModeManger::mgr().IsShowed(GameManager::Instance().duelType);
    if (known || lineup().countHumans() < 2) next();
    else the<FightScreens>().showTwoPlayerTip(next);
}

void GameBegin::arm() {
    duel().publishLineup();
    TwoHandController::GetInstance().OnGameReset();
    _gamingPlayerManager->SetWeapons(lineup());
    SetJoystick();
    after(readySeconds, &GameBegin::GameStart);
    onVersus();
}

void GameBegin::GameStart() {
    _gamingPlayerManager->releasePlayers();
    GameManager::Instance().IsGameReadying = false;
    onGo();
}

void GameBegin::SetJoystick() {
    // Somebody who plays alone has the stick of the chosen hand, and the buttons.
    const GameManager& game = GameManager::Instance();
    PlayerRoot* alone = nullptr;
    for (const auto& fighter : _gamingPlayerManager->playerRoots) {
        Entrant& entrant = duel().lineup.entrants[std::size_t(fighter->playerIndex)];
        if (!game.isOnePlayer || !entrant.isHuman()) continue;
        entrant.stick = game.LeftUser || TwoHandController::inTutorial() ? StickSide::Left : StickSide::Right;
        fighter->playAsHuman(*entrant.stick);
        alone = fighter;
    }
    TwoHandController::GetInstance().drive(alone);
    onControlsChanged();
}
