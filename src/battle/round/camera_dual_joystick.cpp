/*
 * Chooses what the engine's camera frames as a round goes on: all heads during the fight, then the
 * place of the last fall or the winner. `follow` has to come first in a round, since it collects
 * the heads that the other framings draw on. Blows reach it through the fighters' event and merely
 * shift the view for a moment.
 */
#include "battle/round/camera_dual_joystick.h"

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/round/gaming_player_manager.h"
#include "engine/core.h"
#include "engine/visual/camera.h"

namespace {

const engine::Registered<cameraDualJoystick> registered;

constexpr float weakestJoltingBlow = 0.5f;

}  // namespace

void cameraDualJoystick::created() { Fighters::Instance().onBlow.add(this, &cameraDualJoystick::onBlow); }

// Needs at least one fighter, as the first and last heads are taken from the list.
void cameraDualJoystick::follow(const GamingPlayerManager& stage) {
    heads_.clear();
    for (const auto& fighter : stage.playerRoots) heads_.push_back(fighter->tranHead);
    Joueur = heads_.front();
    Joueur2 = heads_.back();
    // Undoes the close-up of the round before, including the `defeat` marker that `showDefeat`
    // added to the targets.
    SetTwoPlayerWinCamera(false, true);
    camera->headroom = 0;
    camera->lookAt({}, camera->leastHeight);
}

void cameraDualJoystick::SetTwoPlayerWinCamera(bool active, bool isPlayerOneWin) {
    camera->targets = active ? std::vector{isPlayerOneWin ? Joueur : Joueur2} : heads_;
    camera->leastHeight = active ? winHeight : engine::Camera::usualHeight;
}

void cameraDualJoystick::showDefeat(const Fighter& fallen, bool belowBanner) {
    defeat->setPosition(fallen.tranHead->position());
    camera->targets.push_back(defeat);
    if (belowBanner) camera->headroom = bannerShare;
    camera->leastHeight = winHeight;
}

void cameraDualJoystick::onBlow(const Blow& blow) {
    if (blow.shielded || blow.strength < weakestJoltingBlow) return;
    // The camera's own lag brings it back.
    const engine::Vec2 away = (blow.struck->position() - blow.at).unit();
    // A blow of strength 1 with a jolt of 0.3 moves the view 0.3 units, in the direction from the
    // point of impact to the struck fighter.
    camera->lookAt(camera->object->position() + away * jolt * blow.strength, camera->height);
}
