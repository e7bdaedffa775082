/*
 * Moves a big ball, lights it up, warns, then replaces it by small balls from a pool and takes
 * those back one at a time. Every phase from `Gather` on counts as that type, so the phase number
 * also tells how many small balls should be gone. After the last one the big ball is put back and
 * the round of phases begins again.
 */
#include "battle/map/making/map_dragon_ball.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/random.h"

using namespace engine;

namespace {
const Registered<MapDragonBall> registered;

constexpr int firstGather = int(MapDragonBallType::Gather);
constexpr float burstRadius = 1.7f;  // far enough out for the small balls to start apart
constexpr float leastSpeedShare = 0.5f;
}  // namespace

MapDragonBallType MapDragonBall::ballType() const { return MapDragonBallType(std::min(phase(), firstGather)); }

float MapDragonBall::begin(int phase) {
    switch (ballType()) {
        case MapDragonBallType::Move:
            _transDragonball->setLocalPose({}, 0);
            _transDragonball->restart();
            cue("rest");
            return _moveTime;
        case MapDragonBallType::Light: cue("light"); return _lightTime;
        case MapDragonBallType::Tigger: cue("warn"); return _tiggerTime;
        case MapDragonBallType::Gather: break;
    }
    if (phase == firstGather) burst();
    else if (decides()) gatherOne();
    return _maxGatherTime;
}

// With 8 balls there are 12 phases: the burst is 3, the gathering 4 to 11, and then comes 0.
int MapDragonBall::phaseAfter(int phase) const { return (phase + 1) % (firstGather + ballCount + 1); }

void MapDragonBall::during(int, float) {
    Body& ball = _transDragonball->need<Body>();
    if (ballType() == MapDragonBallType::Move) ball.moveBy(_movePos);
    // Relies on the order of the enum: the ball turns in `Move` and `Light` and is still
    // afterwards.
    if (ballType() <= MapDragonBallType::Light) ball.turnBy(_rotateSpeed);
}

void MapDragonBall::burst() {
    const Vec2 middle = _transDragonball->position();
    _transDragonball->setActive(false);
    traps::puffAt(middle);
    cue("burst");
    if (!decides()) return;
    for (int i = 0; i < ballCount; ++i) {
        // The half shifts the ring by half a gap: 8 balls leave at 22.5, 67.5, 112.5 degrees and
        // so on.
        const Vec2 way = direction(360 * (float(i) + 0.5f) / float(ballCount));
        const float speed = burstSpeed * the<Random>().range(leastSpeedShare, 1.0f);
        balls->ShowAt(middle + way * burstRadius, 0, way * speed);
    }
}

void MapDragonBall::gatherOne() {
    const std::vector<Object*> left = balls->inUse();
    // With 8 balls, phase 4 lets 7 stay and phase 11 none. If some have gone by themselves,
    // nothing is taken until the count has caught up with them.
    const int mayStay = firstGather + ballCount - phase();
    if (std::ssize(left) > mayStay) SceneGameobjectPool::takeBack(*left.front(), /*withPuff*/ true);
}
