/*
 * Gathers figures about a running fight from two sides: step() samples distances, posture and
 * skills, while callbacks count blows and deaths as they happen. Both write raw sums, with times
 * in steps, and share one Track per fighter, in which the state of the current clinch and bout is
 * kept. feel() turns the sums into shares and seconds.
 */
#include "feel_meter.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/weapon/logic.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/core.h"
#include "engine/physics.h"

namespace workbench {
namespace {

using namespace engine;

constexpr float clinchDistance = 1.5f;
constexpr float closeDistance = 4;
constexpr float partedDistance = 6;
constexpr float steepestLean = 60;
constexpr float slowestSwing = 5;

// To three decimals, which keeps the printed figures short.
float rounded(float figure) { return std::round(figure * 1000) / 1000; }

}  // namespace

// Sized by the fighters present now and indexed by playerIndex afterwards, so the fighters must be
// on stage before the meter is made.
FeelMeter::FeelMeter() : listener_(&device().make("FeelMeter")), tracks_(Fighters::Instance().all().size()) {
    sums_.skills.resize(tracks_.size());
    Fighters::Instance().onBlow.add(listener_, [this](const Blow& blow) { onBlow(blow); });
    Fighters::Instance().onDeath.add(listener_, [this](Fighter* fighter) { onDeath(*fighter); });
}

// The callbacks capture this meter and are bound to the listener, which therefore must not outlive
// it.
FeelMeter::~FeelMeter() { listener_->destroy(); }

void FeelMeter::step() {
    for (const Fighter* const fighter : Fighters::Instance().all()) {
        if (!fighter->alive() || !fighter->nearestEnemy()) continue;
        // Counted for each living fighter with an enemy, so two fighters add 2 per step. The
        // shares are divided by this sum.
        ++steps_;
        sums_.down += std::abs(turnBetween(0, fighter->part(BodyPart::Trunk).angle())) > steepestLean;
        watchDistance(*fighter, tracks_[fighter->playerIndex]);
        watchSkill(*fighter, tracks_[fighter->playerIndex]);
    }
}

void FeelMeter::watchDistance(const Fighter& fighter, Track& track) {
    const float apart = distance(fighter.tranBodyUpper->position(), fighter.nearestEnemy()->tranBodyUpper->position());
    sums_.clinch += apart < clinchDistance;
    sums_.close += apart < closeDistance;
    // Starting and ending have different limits, so that swaying about one limit does not split a
    // clinch. At 3 m a clinch that has begun goes on, but none begins; the bout below does the
    // same between 4 and 6 m.
    track.clinchSteps = apart < (track.clinchSteps ? closeDistance : clinchDistance) ? track.clinchSteps + 1 : 0;
    track.boutSteps = apart < (track.boutSteps ? partedDistance : closeDistance) ? track.boutSteps + 1 : 0;
    if (apart >= partedDistance) track.boutHadBlow = false;
    sums_.longestClinch = std::max(sums_.longestClinch, float(track.clinchSteps));
    sums_.longestBout = std::max(sums_.longestBout, float(track.boutSteps));
}

void FeelMeter::watchSkill(const Fighter& fighter, Track& track) {
    const auto* const weapon = dynamic_cast<weapons::Logic*>(Game::NewWeaponManager::instance().weaponOf(fighter));
    const bool ready = weapon && weapon->phase() == weapons::Phase::Ready;
    // Stores the new state and looks at the old one: a skill counts as used in the step in which
    // its weapon stops being ready.
    if (std::exchange(track.skillReady, ready) && !ready) ++sums_.skills[fighter.playerIndex];
}

void FeelMeter::onBlow(const Blow& blow) {
    if (blow.shielded || !Fighters::roundRuns()) return;
    // The latest unshielded blow decides, so a fighter's hit after one by the map clears the mark.
    tracks_[blow.struck->playerIndex].lastHurtByMap = !blow.by;
    if (!blow.by) return;
    ++sums_.blows;
    sums_.swings += blow.speed >= slowestSwing;
    for (const Fighter* const fighter : {blow.by, blow.struck}) {
        Track& track = tracks_[fighter->playerIndex];
        // Counts once per bout for each of the two fighters. One bout with blows between two
        // fighters adds 2, which feel() divides by 2 fighters to get 1.
        if (track.boutSteps > 0 && !std::exchange(track.boutHadBlow, true)) ++sums_.exchanges;
    }
}

void FeelMeter::onDeath(const Fighter& fighter) {
    // Health that is left at death means that no blow was the cause.
    if (fighter.health() > 0) ++sums_.falls;
    else if (tracks_[fighter.playerIndex].lastHurtByMap) ++sums_.trapped;
}

// Works on a copy, so it can be asked during a fight. 30 clinch steps out of 120 give 0.25; before
// the first step the divisor is 1 and the shares are 0.
Feel FeelMeter::feel() const {
    Feel feel = sums_;
    for (float* const share : {&feel.clinch, &feel.close, &feel.down}) *share = rounded(*share / std::max(steps_, 1));
    for (float* const time : {&feel.longestClinch, &feel.longestBout}) *time = rounded(*time * stepSeconds);
    feel.exchanges = rounded(feel.exchanges / tracks_.size());
    return feel;
}

}  // namespace workbench
