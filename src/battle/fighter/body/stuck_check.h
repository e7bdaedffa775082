// Frees a fighter that a moving part of the map has pressed into the scenery.
#pragma once

#include "engine/core/component.h"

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
