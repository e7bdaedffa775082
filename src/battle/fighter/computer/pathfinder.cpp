/*
 * Turns the places and speeds of two fighters into a stick direction and a jump button, step by
 * step. plan() first stores both stances and the floor below in members that the other methods
 * read. It then goes through the cases in order, and the first that yields a course wins:
 * hesitation, a leap under way, a fall, an edge, a fight in reach, being stuck, another floor, a
 * wall. leapTo() sets landing_, and from then on fly() steers until he arrives, stands or has
 * flown too long.
 */
#include "battle/fighter/computer/pathfinder.h"

#include <algorithm>
#include <cmath>

#include "battle/fighter/computer/no_go_zone.h"
#include "battle/fighter/computer/terrain.h"
#include "engine/core/device.h"
#include "engine/services/random.h"

using engine::Vec2;

namespace {

// Lengths in metres, times in steps.
constexpr float hipHeight = 1.3f;
constexpr float headroom = 5.5f;  // above the hips, to jump freely
constexpr float probeSpacing = 0.75f;
constexpr float braking = 9;  // what the stick can take off the speed in a second
constexpr float runningSpeed = 5;
constexpr float edgeMargin = 1.5f;
constexpr float widestLeap = 22;
constexpr float shortLeap = 7.5f;  // from the edge to the landing; taken without waiting
constexpr float leapSeconds = 1.2f;
constexpr float easyStep = 2.5f;
constexpr float highestLedge = 4.5f;  // above the hips
constexpr float otherFloor = 3;
constexpr float searchRange = 15;
constexpr float meleeRange = 4;
// A landing lies on the surface itself, so the ray down has to start a little above it to hit that
// floor.
constexpr Vec2 overhead{0, 0.5f};  // from here a floor is looked at
constexpr int shortestPlannedFlight = 20;
constexpr int longestFlight = 200;
constexpr int longestPatience = 100;
constexpr int longestHesitation = 35;
constexpr int stuckAfter = 150;
constexpr int detourLength = 45;

float sideOf(float x) { return x < 0 ? -1.0f : 1.0f; }

Course travel(Vec2 steer, bool jump = false) { return {Course::Kind::Travel, steer, jump}; }

/// A floor wide enough to land on, found from above.
std::optional<Vec2> ledgeAt(Vec2 from, float side) {
    // Two probes 1.5 m apart must both find a floor, at heights no more than 1 m apart. The inner
    // one is returned, so that he aims past the rim and not at it.
    const auto rim = terrain::floorBelow(from);
    const Vec2 further{from.x + side * 2 * probeSpacing, from.y};
    const auto inside = rim ? terrain::floorBelow(further) : std::nullopt;
    if (!inside || std::abs(*inside - *rim) > 1) return std::nullopt;
    return Vec2{further.x, *inside};
}

}  // namespace

// The result has length 1: with 0.68 upwards, about 0.73 is left for the side.
Vec2 climbing(float side) { return {sideOf(side) * std::sqrt(1 - steepestClimb * steepestClimb), steepestClimb}; }

Course Pathfinder::plan(const Stance& own, const Stance& enemy, float reach) {
    own_ = own;
    // Whose weapon is wedged into a wall goes nowhere, however fast his bodies say that he is.
    const Vec2 moved = (own.hips - std::exchange(before_, own.hips)) / engine::stepSeconds;
    // If he really moved at less than a quarter of the speed reported, the real movement replaces
    // it. Reported 8 m/s but moved at 1 m/s, he counts as doing 1 m/s.
    if (moved.length() < own.velocity.length() / 4) own_.velocity = moved;
    enemy_ = enemy;
    floor_ = terrain::floorBelow(own.hips);
    // Two who set out in the same step on a mirrored map would meet above the pit in its middle.
    if (hesitation_ < 0) hesitation_ = engine::the<engine::Random>().range(0, longestHesitation);
    // Drawn once, then counted down to 0 and never drawn again. A draw of 3 gives two steps of
    // waiting, as the third call already goes on.
    if (hesitation_ > 0 && --hesitation_ > 0) return {Course::Kind::Wait, {}, false};
    if (landing_) {
        *landing_ += terrain::driftBelow(*landing_ + overhead) * engine::stepSeconds;
        // What it was heading for has gone, and no ground is beneath it: anything else is better.
        if (!floor_ && !terrain::floorBelow(*landing_ + overhead))
            if (const auto other = nearestLanding()) landing_ = other;
        // Arrived means less than 1 m to the side of the landing, above a floor that is at most 1
        // m lower. A deeper floor on the way does not count.
        const bool arrived = floor_ && std::abs(landing_->x - own.hips.x) < 1 && *floor_ > landing_->y - 1;
        // For the first steps he still stands on the floor he leaps from, which would end the leap
        // at once. After 200 steps it is given up, wherever he is.
        if (++flightSteps_ < shortestPlannedFlight || !(arrived || standing() || flightSteps_ > longestFlight))
            return fly();
        landing_.reset();
    }
    // No floor and no leap: he was knocked off or has slipped. Without any landing in range he
    // steers up and towards x = 0, jumping.
    if (!floor_) {
        const auto landing = nearestLanding();
        return landing ? leapTo(*landing) : travel({-sideOf(own.hips.x), 1}, true);
    }
    // This comes before the attack, since his own speed can carry him over an edge while he
    // fights. At 1 m/s or less, only the way to the enemy is checked, further down.
    if (std::abs(own_.velocity.x) > 1)
        if (const auto course = mindEdge(sideOf(own_.velocity.x))) return *course;
    if (distance(own.hips, enemy.hips) < reach && !terrain::obstacle(own.hips, enemy.hips)) return {};
    if (const auto course = getUnstuck()) return *course;
    if (const auto course = changeFloor()) return *course;
    const float toEnemy = sideOf(enemy.hips.x - own.hips.x);
    if (const auto course = mindEdge(toEnemy)) return *course;
    return climbObstacle(toEnemy).value_or(Course{});
}

// Hips up to 1.8 m above the floor still count, unless he rises at 2 m/s or more, as just after a
// jump.
bool Pathfinder::standing() const { return floor_ && own_.hips.y - *floor_ < hipHeight + 0.5f && own_.velocity.y < 2; }

Course Pathfinder::leapTo(Vec2 landing) {
    landing_ = landing;
    flightSteps_ = 0;
    // Makes the next wide gap draw a new waiting time.
    patience_ = -1;
    Course course = fly();
    // fly() asks for a jump only when he sags or has his last chance, so the take-off from the
    // ground is added here.
    course.jump = course.jump || standing();
    return course;
}

Course Pathfinder::fly() {
    // Estimates the rest of the flight, to aim where a moving platform will be: 4 m away gives 0.3
    // + 4 / 5 = 1.1 s. From 6 m on it stays at 1.5 s.
    const float secondsToGo = std::min(1.5f, 0.3f + std::abs(landing_->x - own_.hips.x) / runningSpeed);
    const Vec2 aim = *landing_ + terrain::driftBelow(*landing_ + overhead) * secondsToGo;
    const float way = aim.x - own_.hips.x;
    // The speed from which he can stop in half the way left: at 4 m it is 6 m/s, and braking from
    // that takes 36 / 18 = 2 m.
    const float wanted = sideOf(way) * std::sqrt(braking * std::abs(way));
    const float above = own_.hips.y - hipHeight - aim.y;
    // Better to overshoot than to fall short: it brakes only with ground beneath it.
    const float side = sideOf(floor_ || std::abs(way) < 2 ? wanted - own_.velocity.x : way);
    // Looks 0.4 s ahead and demands more height the further he has to go. With 4 m to go the limit
    // is 1.5 m: at 3 m above and falling at 5 m/s he will be at 1 m, which is low.
    const bool low = above + own_.velocity.y * 0.4f < 0.5f + std::abs(way) * 0.25f;
    const bool lastChance = own_.lastJump && !floor_ && above < 4 && own_.velocity.y < 5;
    if (!low) return travel({side, 0}, lastChance);
    // Jumping against a floor from beneath leads nowhere, and one that sinks would press him into the pit.
    if (above < -1)
        if (const auto out = sideOfOpenSky()) return travel(climbing(*out), own_.velocity.y < 0);
    // Below the ledge, going on would end under it or against its face.
    const bool mustRiseFirst = above < -1 && std::abs(way) < 3.5f;
    // Pulls against his present movement until he is slower than 1.5 m/s; then the stick points
    // straight up.
    const float pull = mustRiseFirst ? -sideOf(own_.velocity.x) : side;
    // The stick no longer lifts him, so all of its pull goes sideways.
    if (own_.risingSteps == 0) return travel({pull, 0});
    const Vec2 steer = mustRiseFirst && std::abs(own_.velocity.x) < 1.5f ? Vec2{0, 1} : climbing(pull);
    // A jump is kept until the rise wears off. With 5 m to go, he must be slower than 3.5 m/s
    // upwards and less than 3 m above the landing.
    const bool sags = own_.velocity.y < 2 + std::abs(way) * 0.3f && above < 1.5f + std::abs(way) * 0.3f;
    return travel(steer, sags || lastChance);
}

std::optional<Course> Pathfinder::mindEdge(float side) {
    const float speed = std::max(0.0f, own_.velocity.x * side);
    // The look ahead grows with the stopping distance: at 6 m/s it is 36 / 18 + 1.5 = 3.5 m.
    // Moving away from that side counts as speed 0.
    const auto edge = edgeAhead(side, speed * speed / (2 * braking) + edgeMargin);
    if (!edge) return std::nullopt;
    const float enemyAhead = (enemy_.hips.x - own_.hips.x) * side;
    // Who hangs from an edge by his weapon has no floor below him, but does not fall either.
    const bool enemyStays = terrain::floorBelow(enemy_.hips) || enemy_.velocity.length() < 1;
    const bool enemyAcross = enemyAhead > *edge + 1 && enemyStays;
    const auto landing = enemyAcross ? landingAhead(side, *edge) : std::nullopt;
    if (landing && isWorthALeap(*landing)) {
        // Measured from the edge, not from himself. An enemy leaping this way turns even a narrow
        // gap into one to wait at.
        const bool narrow = std::abs(landing->x - own_.hips.x) - *edge < shortLeap && !enemyLeaps(side);
        // A leap needs all the jumps that the ground gives, so it never starts from the air.
        if ((narrow || hasWaitedEnough(side)) && (standing() || speed > runningSpeed))
            return *edge <= edgeMargin ? leapTo(*landing) : travel({side, 0});
    }
    // Still sliding or almost on the edge, he steers back; waiting here could let him drift over
    // it.
    if (speed > 1 || *edge <= probeSpacing) return travel({-side, 0});
    // An enemy who stands with his back to the edge is there to be pushed over it.
    if (enemyAhead > 0 && enemyAhead < *edge + 1) return std::nullopt;
    return Course{Course::Kind::Wait, {}, false};
}

/// A moving platform is waited for until it will be near, low and safe on arrival.
bool Pathfinder::isWorthALeap(Vec2 landing) const {
    const Vec2 drift = terrain::driftBelow(landing + overhead);
    if (drift.isZero()) return true;
    // From his feet to where the landing will be in 1.2 s. At 2 m/s it moves 2.4 m until then, and
    // the zones are tested 0.8 s later still, at 4 m, so that it does not carry him into one at
    // once.
    const Vec2 way = landing + drift * leapSeconds - Vec2{own_.hips.x, own_.hips.y - hipHeight};
    return way.y < easyStep && std::abs(way.x) < widestLeap / 2 &&
           !NoGoZone::anyCovers(landing + drift * (leapSeconds + 0.8f));
}

bool Pathfinder::enemyLeaps(float side) const { return enemy_.velocity.x * side < -2 && enemy_.velocity.y > 3; }

bool Pathfinder::hasWaitedEnough(float side) {
    const bool enemyComes = enemy_.velocity.x * side < -2 || enemy_.velocity.y > 3;
    // While the enemy comes, a wait that has sunk below 20 steps is drawn anew, so it cannot run
    // out. Once it has reached 0 it stays there until leapTo() resets it or the enemy comes again.
    if (patience_ < 0 || (enemyComes && patience_ < shortestPlannedFlight))
        patience_ = engine::the<engine::Random>().range(shortestPlannedFlight, longestPatience);
    if (patience_ > 0) --patience_;
    return patience_ == 0;
}

std::optional<Course> Pathfinder::climbObstacle(float side) {
    if (!standing()) return std::nullopt;
    const Vec2 knee{own_.hips.x, *floor_ + 0.8f};
    // The faster he runs, the earlier he must take off: at 5 m/s a wall is noticed from 4 m.
    const float range = 2 + std::max(0.0f, own_.velocity.x * side) * 0.4f;
    const auto wall = terrain::obstacle(knee, knee + Vec2{side * range, 0});
    // A wall behind the enemy is no hindrance, and neither is one on the side away from him.
    if (!wall || (enemy_.hips.x - own_.hips.x) * side < *wall) return std::nullopt;
    const Vec2 overIt{knee.x + side * (*wall + 1), own_.hips.y + highestLedge};
    const auto top = terrain::floorBelow(overIt);
    // Aims 1 m behind the face of the wall. If no floor is found there, the height of the probe
    // itself is the goal; a floor lower than the knee is raised to it, so that he clears the wall.
    return leapTo({overIt.x, std::max(top.value_or(overIt.y), knee.y)});
}

std::optional<Course> Pathfinder::changeFloor() {
    const auto theirs = terrain::floorBelow(enemy_.hips);
    // Floors less than 3 m apart are left to the plain way and climbObstacle(). After this line
    // floor_ is sure to be set, which sideOfOpening() relies on.
    if (!theirs || !standing() || std::abs(*theirs - *floor_) < otherFloor) return std::nullopt;
    const bool upwards = *theirs > *floor_;
    const float apart = std::abs(enemy_.hips.x - own_.hips.x);
    if (!upwards) {
        // An enemy below and in plain sight needs no opening; the edge check in plan() deals with
        // the way to him.
        if (!terrain::obstacle(own_.hips, enemy_.hips)) return std::nullopt;
        const auto side = sideOfOpening(false);
        return side ? std::optional(walk(*side)) : std::nullopt;
    }
    if (apart > searchRange / 2) return std::nullopt;
    if (!terrain::obstacle(own_.hips, own_.hips + Vec2{0, headroom})) {
        const float side = sideOf(enemy_.hips.x - own_.hips.x);
        // Searches from himself towards the enemy, so the first ledge more than 2 m above his
        // floor is the nearest. Failing that, he heads for the enemy's own floor.
        for (float ahead = 0; ahead < apart; ahead += probeSpacing) {
            const auto ledge = ledgeAt({own_.hips.x + side * ahead, enemy_.hips.y}, side);
            if (ledge && ledge->y > *floor_ + 2) return leapTo(*ledge);
        }
        return leapTo({enemy_.hips.x, *theirs});
    }
    const auto side = sideOfOpening(true);
    return side ? std::optional(walk(*side)) : std::nullopt;
}

std::optional<Course> Pathfinder::getUnstuck() {
    // A detour goes on for its 45 steps without asking whether he is still stuck.
    if (detourSteps_ > 0) {
        --detourSteps_;
        return walk(detourSide_);
    }
    const bool fighting = (enemy_.hips - own_.hips).length() < meleeRange && !terrain::obstacle(own_.hips, enemy_.hips);
    // Staying in place is normal in close combat. Otherwise he must get more than 2.5 m from the
    // last place noted within 150 steps.
    if (fighting || (own_.hips - lastPlace_).length() > 2.5f) {
        lastPlace_ = own_.hips;
        stuckSteps_ = 0;
    }
    if (++stuckSteps_ < stuckAfter) return std::nullopt;
    stuckSteps_ = 0;
    detourSteps_ = detourLength;
    detourSide_ = engine::the<engine::Random>().chance(0.5f) ? -1.0f : 1.0f;
    return travel({detourSide_, 0}, true);
}

Course Pathfinder::walk(float side) {
    // Unlike mindEdge(), this leaps a gap at once if the landing is less than 7.5 m from him, with
    // no waiting. Wider ones are left to mindEdge().
    const auto edge = standing() ? edgeAhead(side, edgeMargin) : std::nullopt;
    const auto landing = edge ? landingAhead(side, *edge) : std::nullopt;
    if (landing && std::abs(landing->x - own_.hips.x) < searchRange / 2) return leapTo(*landing);
    if (const auto course = mindEdge(side)) return *course;
    return climbObstacle(side).value_or(travel({side, 0}));
}

std::optional<float> Pathfinder::edgeAhead(float side, float range) const {
    // A wall ends the search, since he cannot fall off behind it.
    const float free = terrain::obstacle(own_.hips, own_.hips + Vec2{side * range, 0}).value_or(range);
    // Samples every 0.75 m and returns the first without a floor, so a range of 1.5 m means two
    // probes. A gap narrower than the spacing can be missed.
    for (float ahead = probeSpacing; ahead <= free; ahead += probeSpacing)
        if (!terrain::floorBelow(own_.hips + Vec2{side * ahead, 0})) return ahead;
    return std::nullopt;
}

std::optional<Vec2> Pathfinder::landingAhead(float side, float from) const {
    // Probes from 4.5 m above his hips, so higher ledges are not found.
    for (float ahead = from; ahead < from + widestLeap; ahead += probeSpacing)
        if (const auto ledge = ledgeAt(own_.hips + Vec2{side * ahead, highestLedge}, side)) return ledge;
    return std::nullopt;
}

std::optional<Vec2> Pathfinder::nearestLanding() const {
    std::optional<Vec2> best;
    float leastEffort = 0;
    for (const float side : {-1.0f, 1.0f}) {
        const auto landing = landingAhead(side, 0);
        if (!landing) continue;
        const float drifted = own_.hips.x + own_.velocity.x * 0.6f;
        // Height he still lacks counts double: 3 m up is as much effort as 6 m aside, while a
        // lower landing costs nothing extra. The distance is taken from where he drifts to in 0.6
        // s, which favours the side he already moves to.
        const float effort = std::abs(landing->x - drifted) + 2 * std::max(0.0f, landing->y + hipHeight - own_.hips.y);
        if (best && effort >= leastEffort) continue;
        best = landing;
        leastEffort = effort;
    }
    return best;
}

/// The shorter way out from under whatever is overhead; none if nothing is.
std::optional<float> Pathfinder::sideOfOpenSky() const {
    const auto covered = [](Vec2 hips) { return terrain::obstacle(hips, hips + Vec2{0, headroom}).has_value(); };
    if (!covered(own_.hips)) return std::nullopt;
    const float first = sideOf(own_.velocity.x);
    // Both sides are tried at each distance, so the nearer opening wins, and his present direction
    // wins a tie.
    for (float away = probeSpacing; away < searchRange / 2; away += probeSpacing)
        for (const float side : {first, -first})
            if (!covered(own_.hips + Vec2{side * away, 0})) return side;
    return std::nullopt;
}

std::optional<float> Pathfinder::sideOfOpening(bool upwards) const {
    const float first = sideOf(enemy_.hips.x - own_.hips.x);
    for (float away = 2 * probeSpacing; away < searchRange; away += 2 * probeSpacing)
        for (const float side : {first, -first}) {
            const Vec2 there = own_.hips + Vec2{side * away, 0};
            // A place behind a wall at hip height is as good as a pit: he could not walk there.
            // Upwards, any floor with free headroom will do; downwards, it must lie more than 2 m
            // below his own.
            const auto floor = terrain::obstacle(own_.hips, there) ? std::nullopt : terrain::floorBelow(there);
            if (floor && (upwards ? !terrain::obstacle(there, there + Vec2{0, headroom}) : *floor < *floor_ - 2))
                return side;
        }
    return std::nullopt;
}
