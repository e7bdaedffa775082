/*
 * Steers a fighter by stick, jump and shield with a person's delays and habits. takeOver()
 * attaches the component, and each step() then queues the way to the enemy, takes out an old one,
 * lets keysFor() choose keys for it and press() hand them to the steering. Near an edge
 * keysAtAnEdge() overrules that choice, going by where the fighter is now and not by the delayed
 * view.
 */
#include "stand_in.h"

#include <map>

#include "battle/fighter/computer/terrain.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"
#include "engine/services/random.h"

namespace workbench {
namespace {

using namespace engine;

const std::map<std::string, StandIn::Habits> people = {
    {"newcomer", {.lateSteps = 17, .idleShare = 0.2f}},
    {"careless", {.lateSteps = 17, .idleShare = 0.2f, .seesEdges = false}},
    {"expert", {.lateSteps = 10, .idleShare = 0, .skilled = true}},
    {"still", {}},
    {"spammer", {.lateSteps = 10, .idleShare = 0, .skilled = true, .useEvery = 12}},
    {"hider", {.lateSteps = 10, .idleShare = 0, .skilled = true, .aim = StandIn::Aim::flee, .useEvery = 50}},
    {"flyer", {.idleShare = 0, .skilled = true, .aim = StandIn::Aim::rise, .useEvery = 60}}};

constexpr int moodSteps = 25;
constexpr int stepsBetweenJumps = 45;
constexpr float foresight = 0.6f;  // seconds
constexpr float brawlRange = 3.5f;
constexpr float skillRange = 6;
constexpr float fleesFrom = 7;
constexpr float widestPit = 12, overLedges = 2;

/// The side on which ground is nearest.
float sideOfGround(Vec2 hips) {
    // Looks outwards in strides of 0.5, left before right at each distance, so the left wins a
    // tie. Probing from above hip height also finds ledges a little higher than he is. With no
    // ground within reach he heads for the middle of the map.
    for (float away = 0.5f; away < widestPit; away += 0.5f)
        for (const float side : {-1.0f, 1.0f})
            if (terrain::floorBelow(hips + Vec2{side * away, overLedges})) return side;
    return hips.x < 0 ? 1 : -1;
}

}  // namespace

void StandIn::takeOver(PlayerRoot& fighter, const std::string& name) {
    // Checked first, so a wrong name leaves the fighter as he was.
    if (!people.contains(name)) throw std::runtime_error("there is no person called " + name);
    fighter.playAsHuman(StickSide::Left);
    fighter.object->add<StandIn>([&](StandIn& person) {
        person.fighter_ = &fighter;
        person.habits_ = people.at(name);
    });
}

void StandIn::step() {
    const Fighter* const enemy = Fighters::roundRuns() ? fighter_->nearestEnemy() : nullptr;
    if (!enemy || habits_.idleShare >= 1) return;
    seen_.push_back(enemy->tranHead->position() - fighter_->tranBodyUpper->position());
    // With 17 late steps the first 17 calls only fill the queue, and the 18th acts on what the
    // first one saw. From then on one goes in and one comes out.
    if (std::ssize(seen_) <= habits_.lateSteps) return;
    const Vec2 way = seen_.front();
    seen_.pop_front();

    const Keys keys = keysFor(way);
    // keysFor() has already run, so its counters go on even while an edge overrules its keys. Who
    // only wants to rise ignores edges.
    press(habits_.aim == Aim::rise ? keys : keysAtAnEdge().value_or(keys));
    if (habits_.skilled && habits_.aim == Aim::fight && way.length() < brawlRange)
        fighter_->playerDirection->TakeShiled();
}

/// Even a newcomer stops before an edge, and jumps back when he is over it. A careless one jumps once he falls.
std::optional<StandIn::Keys> StandIn::keysAtAnEdge() const {
    const Vec2 hips = fighter_->position(), velocity = fighter_->velocity();
    // Over a pit he steers to the nearest ground and jumps only while falling. On the ground he
    // looks 0.6 s ahead: at a speed of 5 that is 3 metres, and if there is no floor he turns back.
    if (!terrain::floorBelow(hips)) {
        if (habits_.seesEdges || velocity.y < 0) return Keys{{sideOfGround(hips), 0}, velocity.y < 0};
    } else if (habits_.seesEdges && !terrain::floorBelow(hips + Vec2{velocity.x * foresight, 0})) {
        return Keys{{velocity.x < 0 ? 1.0f : -1.0f, 0}};
    }
    return std::nullopt;
}

StandIn::Keys StandIn::keysFor(Vec2 way) {
    const int step = steps_++;
    const bool reconsiders = step % moodSteps == 0;
    if (reconsiders) idle_ = the<Random>().chance(habits_.idleShare);
    // Using a skill means letting go of the stick for one step, which is why the keys below are
    // then empty. With useEvery 12 that happens at steps 0, 12 and 24.
    const bool usesSkill =
        habits_.useEvery ? step % habits_.useEvery == 0 : habits_.skilled && reconsiders && way.length() < skillRange;

    const float x = fighter_->position().x;
    // The count starts again whenever he idles, is level with the enemy or has moved more than 1
    // from where it began. If none of that happens for over 25 steps, something is in the way and
    // he jumps.
    if (idle_ || std::abs(way.x) < brawlRange || std::abs(x - lastX_) > 1) {
        lastX_ = x;
        blockedSteps_ = 0;
    }
    const bool isBlocked = ++blockedSteps_ > moodSteps;

    if (idle_ || usesSkill) return {{}, isBlocked};
    if (habits_.aim == Aim::rise) return {{0, 1}};
    if (habits_.aim == Aim::flee)
        return {{std::copysign(1.0f, -way.x), way.length() < fleesFrom ? 1.0f : 0.0f}, isBlocked};
    if (!habits_.skilled) return {{std::copysign(1.0f, way.x), 0}, isBlocked};
    // 0.38 is about the sine of 22.5 degrees, which cuts the circle into eight equal directions:
    // 20 degrees above level presses only sideways, 30 presses up as well.
    const auto key = [](float share) { return std::abs(share) > 0.38f ? std::copysign(1.0f, share) : 0; };
    return {{key(way.unit().x), key(way.unit().y)}, isBlocked};
}

void StandIn::press(const Keys& keys) {
    PlayerDirection& steering = *fighter_->playerDirection;
    steering.input = {.stick = keys.ways.unit() * StickInput::fullLength, .touching = !keys.ways.isZero()};
    // The step that brings the wait down to 0 does not jump yet, so the next jump comes at the
    // 46th press at the earliest.
    if (jumpWait_ > 0) --jumpWait_;
    else if (keys.jump && steering.mayJump()) {
        steering.TakeJump();
        jumpWait_ = stepsBetweenJumps;
    }
}

}  // namespace workbench
