#include "battle/fighter/families/fusion_player_root.h"

#include "battle/fighter/fighters.h"
#include "engine/core/device.h"

namespace {

constexpr double longestEcho = 0.6;  // seconds, there and back on a poor line

}  // namespace

void FusionPlayerRoot::showBlow(const Blow& blow) {
    if (!struckFromHere(blow)) return Fighter::showBlow(blow);
    heardUntil_ = engine::device().time() + longestEcho;
    Fighter::soundBlow(blow);
}

void FusionPlayerRoot::soundBlow(const Blow& blow) {
    // A blow that landed only on the other device is better heard late than never.
    if (!struckFromHere(blow) || engine::device().time() >= heardUntil_) Fighter::soundBlow(blow);
}

void FusionPlayerRoot::showClash(const battle::Clash& clash) {
    presentClash(clash.with, clash.at, clash.strength, std::string(clash.sound));
}

bool FusionPlayerRoot::struckFromHere(const Blow& blow) const { return !decides() && blow.by && blow.by->decides(); }
