#include "battle/fighter/computer/free_flight.h"

#include <cmath>

#include "battle/fighter/computer/terrain.h"
#include "engine/core/device.h"
#include "engine/services/random.h"

using engine::Vec2;

namespace {

constexpr int stepsBetweenLooks = 25;
constexpr float speed = 7;  // a faster one could not stop in time
constexpr float fightRange = 5, closeRange = 2.5f;
constexpr float halfWidth = 0.8f;
constexpr float reach = 1.5f;      // upwards and downwards
constexpr float foresight = 0.7f;  // seconds
constexpr float sinkingSpeed = 0.5f;
constexpr int returnSteps = 50;                      // to stop and to come up again
constexpr int longestLanding = 150, patience = 750;  // steps
constexpr int caughtAfter = 200, pullingSteps = 40;  // steps
constexpr float elsewhere = 4;  // what lies nearer to a floor that cannot be reached is none either
constexpr float floorSpacing = 1.5f;
constexpr float arenaHalf = 19.4f;
constexpr float lowest = -9, highest = 11, placeSpacing = 2.5f;  // of the places that are looked at

Course pull(Vec2 way) { return {Course::Kind::Travel, way, false}; }

/// The pull that turns one velocity into another.
Course flyTo(const Stance& own, Vec2 goal) { return pull(((goal - own.hips).unit() * speed - own.velocity).unit()); }

bool isFree(Vec2 from, Vec2 to) {
    const Vec2 aside = (to - from).unit().turned(90) * halfWidth;
    return !terrain::obstacle(from, to) && !terrain::obstacle(from + aside, to + aside) &&
           !terrain::obstacle(from - aside, to - aside);
}

/// The nearest place on a floor that can be sunk to, no nearer than that; none above pits alone.
std::optional<Vec2> nearestFloor(Vec2 from, float nearest) {
    for (float away = nearest; away < 2 * arenaHalf; away += floorSpacing)
        for (const float side : {-1.0f, 1.0f}) {
            const Vec2 over = from + Vec2{side * away, 0};
            const auto floor = terrain::floorBelow(over);
            if (floor && !terrain::obstacle(from, over)) return Vec2{over.x, *floor};
        }
    return std::nullopt;
}

}  // namespace

/// Sinking cannot be undone without a floor, so that comes before everything else.
Course FreeFlight::landFrom(const Stance& own) {
    // Something that is no floor may lie on it, such as a portal.
    const bool isBlocked = ++landingSteps_ > longestLanding;
    if (isBlocked) landingSteps_ = 0;
    if (isBlocked || !landing_) landing_ = nearestFloor(own.hips, isBlocked ? elsewhere : 0);
    const float side = landing_ ? landing_->x - own.hips.x : -own.hips.x;
    if (landing_ && std::abs(side) < floorSpacing / 2) return flyTo(own, *landing_);
    return pull({side < 0 ? -1.0f : 1.0f, own.risingSteps > 0 ? 1.0f : 0.0f});
}

/// His weapon may have caught on an edge: he lets go of it sideways, and comes back.
std::optional<Course> FreeFlight::comeFree(const Stance& own, const Stance& enemy) {
    if (distance(own.hips, enemy.hips) < closeRange || distance(own.hips, lastPlace_) > 1) {
        lastPlace_ = own.hips;
        stuckSteps_ = 0;
    }
    if (++stuckSteps_ < caughtAfter) return std::nullopt;
    if (stuckSteps_ == caughtAfter) detourSide_ = engine::the<engine::Random>().chance(0.5f) ? -1.0f : 1.0f;
    if (stuckSteps_ > caughtAfter + pullingSteps) stuckSteps_ = 0;
    return pull({detourSide_, 1});
}

Course FreeFlight::plan(const Stance& own, const Stance& enemy) {
    if (const auto course = comeFree(own, enemy)) return *course;
    const Vec2 ahead = own.hips + Vec2{own.velocity.x * foresight, 0};
    const bool overPit = !terrain::floorBelow(own.hips) || !terrain::floorBelow(ahead);
    if (own.risingSteps > returnSteps) {
        landing_.reset();
        landingSteps_ = 0;
    }
    // Whoever hides low over a pit is followed there in the end, for good.
    const bool dares = ++stepsApart_ > patience && enemy.hips.y < own.hips.y - reach;
    const bool maySink = !overPit || own.risingSteps > returnSteps || dares;
    if (!maySink && own.velocity.y < -sinkingSpeed) return landFrom(own);
    if (std::abs(ahead.x) > arenaHalf) return pull({ahead.x < 0 ? 1.0f : -1.0f, 0});

    if (--stepsToLook_ <= 0) look(own, enemy);
    const Vec2 goal = seesEnemy_ ? enemy.hips : goal_;
    const Vec2 way = goal - own.hips;
    const bool mustRise = way.y > reach && own.risingSteps == 0 && own.velocity.y < sinkingSpeed;
    const bool mustDive = !dares && way.y < -reach && own.risingSteps <= returnSteps && !terrain::floorBelow(goal);
    if (mustRise || mustDive) return landFrom(own);
    if (seesEnemy_ && way.length() < closeRange) stepsApart_ = 0;
    if (seesEnemy_ && way.length() < (dares ? closeRange : fightRange)) return {};
    Course course = flyTo(own, goal);
    if (!maySink) course.steer.y = std::max(course.steer.y, 0.0f);
    return course;
}

void FreeFlight::look(const Stance& own, const Stance& enemy) {
    stepsToLook_ = stepsBetweenLooks;
    seesEnemy_ = !terrain::obstacle(own.hips, enemy.hips);
    if (seesEnemy_) return;
    std::vector<Vec2> seen;
    std::optional<Vec2> best;
    const auto detour = [&](Vec2 place) { return distance(own.hips, place) + distance(place, enemy.hips); };
    for (float x = -arenaHalf + 0.4f; x < arenaHalf; x += placeSpacing)
        for (float y = lowest; y < highest; y += placeSpacing) {
            const Vec2 place{x, y};
            if (!isFree(own.hips, place)) continue;
            seen.push_back(place);
            if (isFree(place, enemy.hips) && (!best || detour(place) < detour(*best))) best = place;
        }
    if (best) goal_ = *best;
    else if (!seen.empty()) goal_ = *engine::the<engine::Random>().pick(seen);
}
