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
    {"still", {}}};

constexpr int moodSteps = 25;
constexpr float foresight = 0.6f;  // seconds
constexpr float brawlRange = 3.5f;
constexpr float skillRange = 6;

Vec2 keysFor(Vec2 way, bool eightWays) {
    const auto key = [](float share) { return std::abs(share) > 0.38f ? std::copysign(1.0f, share) : 0; };
    return eightWays ? Vec2{key(way.unit().x), key(way.unit().y)} : Vec2{std::copysign(1.0f, way.x), 0};
}

/// Even a newcomer sees an edge coming, and jumps for the middle when he is over it. A careless one jumps once he
/// falls.
std::optional<Vec2> keysAtAnEdge(const Fighter& fighter, bool seesEdges) {
    const Vec2 hips = fighter.position();
    const float inwards = hips.x < 0 ? 1 : -1;
    if (!terrain::floorBelow(hips)) {
        if (seesEdges || fighter.velocity().y < 0) return Vec2{inwards, 1};
    } else if (seesEdges && !terrain::floorBelow(hips + Vec2{fighter.velocity().x * foresight, 0})) {
        return Vec2{inwards, 0};
    }
    return std::nullopt;
}

}  // namespace

void StandIn::takeOver(PlayerRoot& fighter, const std::string& name) {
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
    if (std::ssize(seen_) <= habits_.lateSteps) return;
    const Vec2 way = seen_.front();
    seen_.pop_front();

    const bool reconsiders = steps_++ % moodSteps == 0;
    if (reconsiders) idle_ = the<Random>().chance(habits_.idleShare);
    const bool letsGo = idle_ || (habits_.skilled && reconsiders && way.length() < skillRange);
    const Vec2 keys =
        keysAtAnEdge(*fighter_, habits_.seesEdges).value_or(letsGo ? Vec2{} : keysFor(way, habits_.skilled));
    PlayerDirection& steering = *fighter_->playerDirection;
    steering.input = {.stick = keys.unit() * StickInput::fullLength, .touching = !keys.isZero()};
    if (habits_.skilled && way.length() < brawlRange) steering.TakeShiled();
}

}  // namespace workbench
