/*
 * Keeps the worst unbroken stretch of each kind of trouble, and the costliest single use of a
 * skill, over all living fighters. step() brings each fighter's Track up to date, first for his
 * place and then for his weapon, and raises worst_ where a figure is topped. Damage by the map
 * arrives separately through a blow listener and is taken out of the reckoning. trouble() converts
 * the result without ending the watch.
 */
#include "trouble_meter.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/logic.h"
#include "battle/weapon/new_weapon_manager.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/visual/camera.h"

namespace workbench {
namespace {

using namespace engine;

constexpr float widestGap = 0.5f;  // blows open a joint by less
constexpr int stepsInTheAir = 25;  // before that he hops
constexpr float narrowestFlight = 1.5f;
constexpr int stepsOfAftermath = 75;  // what has been thrown still lands, and burns still hurt

bool isTorn(const Fighter& fighter) {
    if (fighter.suffers(AbnormalType::Nihility)) return false;  // nobody sees him
    return std::ranges::any_of(fighter.parts(), [](const Body* part) {
        const Hinge* const hinge = part->object->get<Hinge>();
        return hinge && hinge->holds() && hinge->gap().length() > widestGap;
    });
}

/// Whoever falls below the picture is about to die.
bool isOutside(const Fighter& fighter) {
    const Area view = Camera::view();
    // One part in the picture, or below its lower edge, is enough for him not to count.
    return std::ranges::none_of(fighter.parts(), [&](const Body* part) {
        const Vec2 at = part->position();
        return at.y < view.min.y || view.contains(at);
    });
}

// A break sets the run back to 0 but leaves the record: two steps on, one off and one on give 2.
void countWhile(bool goesOn, int& steps, float& most) {
    steps = goesOn ? steps + 1 : 0;
    most = std::max(most, float(steps));
}

}  // namespace

// One track for each fighter present now, found by playerIndex, so the meter has to be made once
// all of them are in the scene.
TroubleMeter::TroubleMeter() : listener_(&device().make("TroubleMeter")), tracks_(Fighters::Instance().all().size()) {
    Fighters::Instance().onBlow.add(listener_, [this](const Blow& blow) {
        if (!blow.shielded && !blow.by) tracks_[blow.struck->playerIndex].hurtByMap += blow.damage;
    });
}

// The blow handler holds this meter, so the object it was added under goes with it.
TroubleMeter::~TroubleMeter() { listener_->destroy(); }

void TroubleMeter::step() {
    for (const Fighter* const fighter : Fighters::Instance().all()) {
        if (!fighter->alive()) continue;
        Track& track = tracks_[fighter->playerIndex];
        watchPlace(*fighter, track);
        watchUse(*fighter, track);
    }
}

void TroubleMeter::watchPlace(const Fighter& fighter, Track& track) {
    countWhile(isTorn(fighter), track.tornSteps, worst_.torn);
    countWhile(isOutside(fighter), track.outsideSteps, worst_.outside);

    const Vec2 hips = fighter.position();
    // The anchor follows him until a run begins and then stays put. A slow drift thus adds up, and
    // once it reaches 1.5 from the start the run is broken.
    if (track.hangingSteps == 0) track.hangsAt = hips;
    const bool flies = fighter.playerDirection->ColTime < PlayerDirection::groundSteps - stepsInTheAir;
    countWhile(flies && distance(hips, track.hangsAt) < narrowestFlight, track.hangingSteps, worst_.hanging);
}

void TroubleMeter::watchUse(const Fighter& fighter, Track& track) {
    const auto* const weapon = dynamic_cast<weapons::Logic*>(Game::NewWeaponManager::instance().weaponOf(fighter));
    const bool runs = weapon && weapon->running();
    // True only in the step in which the skill starts, so enemy and lead are noted once for each
    // use.
    if (!std::exchange(track.skillRuns, runs) && runs) {
        track.enemy = fighter.nearestEnemy();
        if (track.enemy) track.leadBefore = lead(fighter, *track.enemy);
    }
    // Held at 75 while the skill runs, then counted down, so the lead is still compared for 75
    // steps after it.
    track.useSteps = runs ? stepsOfAftermath : track.useSteps - 1;
    if (!track.enemy || track.useSteps < 0) return;
    worst_.costliestUse = std::max(worst_.costliestUse, lead(fighter, *track.enemy) - track.leadBefore);
}

float TroubleMeter::lead(const Fighter& fighter, const Fighter& enemy) const {
    // What the map took is added back: a fighter at 0.5 who lost 0.2 to the map counts as 0.7, so
    // a fall into a trap is not put down to the skill.
    const auto left = [this](const Fighter& one) { return one.health() + tracks_[one.playerIndex].hurtByMap; };
    return left(fighter) - left(enemy);
}

Trouble TroubleMeter::trouble() const {
    // The conversion works on a copy, as worst_ has to stay in steps for further calls of step().
    // costliestUse is health, not time, and is only rounded.
    Trouble trouble = worst_;
    for (float* const time : {&trouble.torn, &trouble.outside, &trouble.hanging})
        *time = std::round(*time * stepSeconds * 100) / 100;
    trouble.costliestUse = std::round(trouble.costliestUse * 1000) / 1000;
    return trouble;
}

}  // namespace workbench
