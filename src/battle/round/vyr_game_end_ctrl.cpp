/*
 * Turns deaths into the end of a round and leads from its result to the next one. A death is
 * reported to the deciding side in `takeDeath`, which shows the fall and, once a single team
 * stands, `endRound`. That books the result, after which a countdown in `step` hands over to the
 * mode. `result_`, `settled_` and `countdown_` carry this course, and `OnReset` has to clear them
 * before another round.
 */
#include "battle/round/vyr_game_end_ctrl.h"

#include <cassert>

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/round/camera_dual_joystick.h"
#include "battle/round/duel_manager.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/weapon/new_weapon_manager.h"
#include "data/duel/game_manager.h"
#include "engine/core.h"

namespace {

const engine::Registered<VyrGameEndCtrl> registered;

Mode& mode() { return Duel::DuelManager::Instance().mode(); }

}  // namespace

void VyrGameEndCtrl::created() { Fighters::Instance().onDeath.add(this, &VyrGameEndCtrl::onDeath); }

void VyrGameEndCtrl::OnReset() {
    result_.reset();
    settled_ = false;
    countdown_ = 0;
}

void VyrGameEndCtrl::onDeath(Fighter* fighter) {
    // Played at once on this device, without waiting for the answer to the question below.
    fighter->deadAnimation();
    ask<&VyrGameEndCtrl::takeDeath>(fighter);
}

void VyrGameEndCtrl::takeDeath(engine::Sender sender, Fighter* fighter) {
    // A sender may report deaths just for fighters it speaks for.
    if (!sender.speaksFor(fighter->playerIndex)) return;
    if (!sender.here && !fighter->alive()) return;  // a changed game may say it again and again
    show<&VyrGameEndCtrl::fall>(fighter);
    if (const auto team = gamingPlayerManager->lastTeamStanding(); team && !result_)
        show<&VyrGameEndCtrl::endRound>(*team, fighter);
}

void VyrGameEndCtrl::fall(Fighter* fighter) { fighter->deadAnimation(); }

void VyrGameEndCtrl::endRound(int winningTeam, Fighter* fallen) {
    // The first result stands; a later call would count the victory and pay the round again.
    if (result_) return;
    // Precedes the winner's close-up below, which replaces the camera's targets where the mode
    // asks for it.
    camera->showDefeat(*fallen, !waitsForPlayer());
    // From here on nobody dies: of two deaths in one step, the first has decided.
    GameManager& game = GameManager::Instance();
    game.IsGameEnd = true;
    Game::NewWeaponManager::instance().GameEndResetWeapon();
    for (const auto& fighter : gamingPlayerManager->playerRoots)
        if (fighter->alive()) fighter->hold();

    const Lineup& lineup = GameBegin::lineup();
    // Left means the team of the first entrant: if that is 0 and team 1 wins, `DroiteVictory` goes
    // up.
    game.isLeftWin = winningTeam == lineup.entrants.front().team;
    ++(game.isLeftWin ? game.GaucheVictory : game.DroiteVictory);
    if (ModeTraits::current().zoomsOnWinner) camera->SetTwoPlayerWinCamera(true, game.isLeftWin);

    const auto wins = [&](const Entrant& entrant) { return entrant.isHuman() && entrant.team == winningTeam; };
    result_ = {.winningTeam = winningTeam, .isWin = std::ranges::any_of(lineup.entrants, wins)};
    // The mode writes its payment into the result, so this comes before `onRoundEnded`, whose
    // listeners receive the amounts.
    mode().conclude(lineup, *result_);
    // Without a page to close, nothing needs to call `settle`, so the countdown starts here.
    if (!waitsForPlayer()) countdown_ = unaskedResultSteps;
    onRoundEnded(*result_);
}

bool VyrGameEndCtrl::waitsForPlayer() const { return mode().waitsAtResult(); }

void VyrGameEndCtrl::settle() {
    // The exchange lets one call through per round; a second would settle again and restart the
    // countdown. If the mode answers false, the countdown stays at 0 and the match rests there.
    if (!result_ || std::exchange(settled_, true)) return;
    if (mode().settle(*result_)) countdown_ = countdownSteps;
}

void VyrGameEndCtrl::step() {
    // Zero means that no countdown runs. From 2, the first step leaves 1 and returns, and the
    // second reaches 0 and goes on, once.
    if (countdown_ == 0 || --countdown_ > 0) return;
    assert(result_ && "only a result starts the countdown");
    // The mode gets a copy, because `ReEnter` leads to `OnReset`, which clears `result_` while
    // `goOn` may still be using its argument.
    mode().goOn(RoundResult(*result_), [fight = engine::Ref(GameBegin::GetInstance())] {
        if (fight) fight->ReEnter();
    });
}
