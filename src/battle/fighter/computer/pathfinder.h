// Gets a computer player to its enemy: over steps and gaps, up and down floors, and back from a fall.
#pragma once

#include <optional>

#include "engine/core/math.h"

inline constexpr float steepestClimb = 0.68f;

/// To that side and as far upwards as the stick may point without counting as held for a jump.
engine::Vec2 climbing(float side);

/// Where a fighter is and where it is going.
struct Stance {
    engine::Vec2 hips;
    engine::Vec2 velocity;
    int risingSteps = 0;    // for so long the stick still pulls upwards
    bool lastJump = false;  // in a moment it will have been in the air too long to jump
};

struct Course {
    enum class Kind {
        Attack,  // nothing is in the way
        Wait,    // the enemy cannot be reached just now
        Travel,  // follow `steer`, whatever else was planned
    };
    Kind kind = Kind::Attack;
    engine::Vec2 steer;
    bool jump = false;
};

class Pathfinder {
public:
    /// Once a step. An enemy in sight and within `reach` need not be climbed or leapt to.
    Course plan(const Stance& own, const Stance& enemy, float reach);

private:
    Course fly();
    Course leapTo(engine::Vec2 landing);
    std::optional<Course> mindEdge(float side);
    std::optional<Course> climbObstacle(float side);
    std::optional<Course> changeFloor();
    std::optional<Course> getUnstuck();
    Course walk(float side);
    bool isWorthALeap(engine::Vec2 landing) const;
    bool enemyLeaps(float side) const;
    bool hasWaitedEnough(float side);

    std::optional<float> edgeAhead(float side, float range) const;
    std::optional<engine::Vec2> landingAhead(float side, float from) const;
    std::optional<engine::Vec2> nearestLanding() const;
    std::optional<float> sideOfOpening(bool upwards) const;
    std::optional<float> sideOfOpenSky() const;
    bool standing() const;

    Stance own_;
    Stance enemy_;
    std::optional<float> floor_;
    std::optional<engine::Vec2> landing_;  // set while in the air on purpose
    int flightSteps_ = 0;
    int hesitation_ = -1;  // steps before it sets out
    int patience_ = -1;    // steps to wait at a gap, so that two players do not leap into each other
    engine::Vec2 before_;  // where it was in the last step
    engine::Vec2 lastPlace_;
    int stuckSteps_ = 0;
    int detourSteps_ = 0;
    float detourSide_ = 0;
};
