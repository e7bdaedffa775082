// A shuttle: moves one way, pauses, moves the other way, pauses. Its body is kinematic and carries what is on it.
#pragma once

#include "battle/map/map_sub_component.h"

/// Times are in steps. Cues: "rest", "move", and "warn1" or "warn2" `warnSteps` before that move begins.
class MovibleObject : public MapSubComponent {
public:
    enum State { FirstMove = 1, SecondMove, LastPause, MiddlePause };

    engine::Vec2 Moove1, Moove2;  // metres a second, in its own axes
    int time1Max = 0, time2Max = 0;
    int timePauseMin = 0;  // after the first move
    int timePauseMax = 0;  // after the second
    int warnSteps = 50;
    // It starts with the last pause, unless these say otherwise.
    int cacheState = LastPause;
    int cacheSteps = 0;  // of that state, that are over already; below 0 it lasts longer

    /// Where it is now becomes its start.
    void ReCachePos();

    void ResetMap() override;
    void created() override { ReCachePos(); }
    void enabled() override { ResetMap(); }
    void step() override;

private:
    int lengthOf(int ofState) const;
    void goOn();

    engine::Vec2 _initPosition;
    int state = LastPause;
    int stepsLeft_ = 0;
};
BOOST_DESCRIBE_STRUCT(MovibleObject, (MapSubComponent),
                      (Moove1, Moove2, time1Max, time2Max, timePauseMin, timePauseMax, warnSteps, cacheState,
                       cacheSteps))
