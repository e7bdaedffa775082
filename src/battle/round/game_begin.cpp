/*
 * Takes a round through its stages, from the drawn lineup to "go". The device that decides runs
 * the sequence in `ReEnter`: it draws, shows `begin`, waits for the tip and the weapons, then
 * shows `arm` and, after a delay, `GameStart`. Those three do the work on the stage, and a device
 * that follows gets its lineup and weapons through their arguments. The lineup in `DuelManager` is
 * the shared state; `begin`, `arm` and `SetJoystick` write to it.
 */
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
#include "engine/network/link.h"
#include "engine/visual/view.h"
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
    engine::Group::form(*object, {engine::Address::round});
    // Not in `start`: a guest may hear of the first round before that.
    GameSettingHelper::Instance().OnAllGameSetting();
}

void GameBegin::start() {
    BusinessTrackEvent::instance().OnEventSceondLaunch();
    if (startsByItself) ReEnter();
}

// The controller is not left pointing at a fight that is gone.
void GameBegin::destroyed() { TwoHandController::GetInstance().gameBegin = nullptr; }

void GameBegin::ReEnter() {
    if (!decides()) return;
    GameManager::Instance().startRound();
    the<engine::Link>().nextRound();
    // Passes a copy, since `begin` goes on to change the shared lineup through `seeFrom`.
    show<&GameBegin::begin>(Lineup(lineup()));

    // A page may answer when this fight is long over.
    explainControls([self = Ref(this)] {
        if (self) self->chooseWeapons();
    });
}

// The deciding device has drawn and counted the round already. The other one checks what arrived
// and counts it in `followRound`; a lineup that fails the check leaves the running state
// untouched.
void GameBegin::begin(const Lineup& drawn) {
    if (!decides()) {
        if (!drawn.isSoundDuel()) return engine::logWarning("A round was dropped: its lineup is no duel");
        duel().followRound(drawn);
    }
    // At seat 0 entrant 1 becomes remote and loses its stick, and at seat 1 entrant 0 does. This
    // must precede `SetPlayers`, which chooses the steering by these fields.
    if (const engine::Link& link = the<engine::Link>(); link.isOpen()) duel().lineup.seeFrom(link.seat());

    GameManager& game = GameManager::Instance();
    // Drops a `GameStart` still pending from an earlier set-up, which would release the new
    // fighters too early.
    cancelCalls();
    gameEndCtrl->OnReset();
    Game::NewWeaponManager::instance().GameEndResetWeapon();
    game.IsGameReadying = true;
    game.IsGameEnd = false;
    UserDataManager::GetInstance().userTotalGameCount += 1;

    // The order matters: the fighters need the map's start points, and the camera needs the
    // fighters' heads.
    _gamingPlayerManager->SetMap(lineup().map, lineup().seed);
    _gamingPlayerManager->SetPlayers(lineup());
    camera->follow(*_gamingPlayerManager);
    onRoundSetUp();
    SetJoystick();
}

// Goes straight on if the tip is known or fewer than two people play at this device. In a duel
// over the link `seeFrom` has taken one stick away, so the count is below two there.
void GameBegin::explainControls(const std::function<void()>& next) {
    const bool known = Game::ControlModeManger::mgr().IsShowed(GameManager::Instance().duelType);
    if (known || lineup().countHumans() < 2) next();
    else the<FightScreens>().showTwoPlayerTip(next);
}

void GameBegin::chooseWeapons() {
    // The mode may answer at once or after the player has chosen, by which time this fight may be
    // gone; hence the check of `self`.
    duel().mode().chooseWeapons(duel().lineup, [self = Ref(this)] {
        if (!self) return;
        std::vector<int> weapons;
        // Collected in entrant order, because `arm` matches weapons to fighters by index.
        for (const Entrant& entrant : lineup().entrants) weapons.push_back(entrant.weapon);
        self->after(readySeconds, [self] { self->show<&GameBegin::GameStart>(); });
        self->show<&GameBegin::arm>(weapons);
    });
}

void GameBegin::arm(const std::vector<int>& weapons) {
    // A list that does not match the fighters on stage is ignored, as its indices would not fit
    // the entrants.
    if (weapons.empty() || weapons.size() != _gamingPlayerManager->playerRoots.size()) return;
    for (std::size_t i = 0; i < weapons.size(); ++i) duel().lineup.entrants[i].weapon = weapons[i];
    TwoHandController::GetInstance().OnGameReset();
    _gamingPlayerManager->SetWeapons(lineup());
    engine::drawAhead(*_gamingPlayerManager->object);
    SetJoystick();
    onVersus();
}

void GameBegin::GameStart() {
    _gamingPlayerManager->releasePlayers();
    GameManager::Instance().IsGameReadying = false;
    onGo();
}

// Runs at set-up and again on arming, so it must bear repetition. With more than one player the
// sticks from the draw stay, and the controller is given no fighter to drive.
void GameBegin::SetJoystick() {
    // Somebody who plays alone has the stick of the chosen hand, and the buttons.
    const GameManager& game = GameManager::Instance();
    PlayerRoot* alone = nullptr;
    for (const auto& fighter : _gamingPlayerManager->playerRoots) {
        Entrant& entrant = duel().lineup.entrants[std::size_t(fighter->playerIndex)];
        if (!game.isOnePlayer() || !entrant.isHuman()) continue;
        entrant.stick = game.LeftUser || TwoHandController::inTutorial() ? StickSide::Left : StickSide::Right;
        fighter->playAsHuman(*entrant.stick);
        alone = fighter;
    }
    TwoHandController::GetInstance().drive(alone);
    onControlsChanged();
}
