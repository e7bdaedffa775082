// Frees a fighter that a moving part of the map has pressed into the scenery, or who is hooked into somebody or wedged
// between platforms.
#pragma once

#include "battle/fighter/loan.h"
#include "engine/core/component.h"

class Fighter;

/// On a body part: if its middle lies inside scenery at several checks in a row, the fighter goes back to its start.
class ErrorColliderCheck : public engine::Behaviour {
public:
    int frameMaxRate = 30;  // steps between two checks
    int maxTimeCount = 4;

    void ResetCount();

    void enabled() override { ResetCount(); }
    void step() override;

private:
    int steps_ = 0;
    int timesInside_ = 0;
};
BOOST_DESCRIBE_STRUCT(ErrorColliderCheck, (), (frameMaxRate, maxTimeCount))

namespace battle {

/// On a body part: while a joint of the fighter is kept torn open, he passes through all others, and if that does not
/// help, all but his trunk passes through the scenery.
class HookedCheck : public engine::Behaviour {
public:
    void step() override;
    void disabled() override;

private:
    void freeFromOthers(const Fighter&);
    void freeFromScenery(const Fighter&);

    int steps_ = 0;  // since a joint was torn
    Loan free_;
};
BOOST_DESCRIBE_STRUCT(HookedCheck, (), ())

}  // namespace battle
