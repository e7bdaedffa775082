// Gets a computer player to its enemy without weight, where nobody falls and nobody rises for long: the stick pulls
// upwards only for 2 s after a foot has touched the ground, so whoever wants to go up has to push off from a floor.
#pragma once

#include "battle/fighter/computer/pathfinder.h"

class FreeFlight {
public:
    /// Once a step.
    Course plan(const Stance& own, const Stance& enemy);

private:
    void look(const Stance& own, const Stance& enemy);
    Course landFrom(const Stance& own);
    std::optional<Course> comeFree(const Stance& own, const Stance& enemy);

    engine::Vec2 goal_;  // the enemy, or a place on the way to him
    bool seesEnemy_ = false;
    int stepsToLook_ = 0;
    std::optional<engine::Vec2> landing_;  // the floor that it makes for
    int landingSteps_ = 0;                 // for which it has done so in vain
    int stepsApart_ = 0;                   // since it was close to the enemy
    engine::Vec2 lastPlace_;               // and for how long it has not left that
    int stuckSteps_ = 0;
    float detourSide_ = 0;
};
