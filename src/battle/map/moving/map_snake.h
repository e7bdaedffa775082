// A kinematic body that turns one way and then the other. Which way first is drawn in each round.
#pragma once

#include "battle/map/phased_piece.h"

/// Cue: "turn".
class MapSnake : public PhasedPiece {
public:
    float _moveRotate = 1;  // degrees in each step
    float _changeTime = 5;

    void ResetMap() override;

private:
    enum Phase { Left, Right };

    float begin(int) override;
    int phaseAfter(int phase) const override { return phase == Left ? Right : Left; }
    void during(int phase, float share) override;
};
BOOST_DESCRIBE_STRUCT(MapSnake, (PhasedPiece), (_moveRotate, _changeTime))
