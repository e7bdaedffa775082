/*
 * Makes things at intervals, with the phase counting how many have been due. Phase 0 is only the
 * first wait; each later phase shows the cue and, on the device that decides, calls the subclass's
 * `make`, which takes a copy from the pool on the same object.
 */
#include "battle/map/making/creaters.h"

#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/random.h"

using namespace engine;

namespace {
const Registered<MapBlockCreater> registeredForBlocks;
const Registered<MapBoomCreater> registeredForBombs;
const Registered<MapGameObjectCreater> registeredForObjects;
}  // namespace

SceneGameobjectPool& MapCreater::pool() const { return object->need<SceneGameobjectPool>(); }

float MapCreater::begin(int phase) {
    if (phase > 0) {
        cue("make");
        if (decides()) make();
    }
    return interval(phase);
}

void MapBlockCreater::CreateObj(Vec2 place) { pool().ShowAt(place); }

void MapBlockCreater::ResetMap() {
    MapCreater::ResetMap();
    lastPoint_ = -1;
    for (const Vec2 place : firstPoints) pool().setOut(place);
}

void MapBlockCreater::make() {
    const int count = int(spawnPoints.size());
    if (count == 0) return;
    // Goes 1 to count - 1 places on from the last point, and so cannot end on it. With 4 points
    // and 1 the last, draws of 0, 1 and 2 give 2, 3 and 0. The first time, -1 + 1 cancels out and
    // every point is open.
    lastPoint_ = (lastPoint_ + 1 + the<Random>().range(0, lastPoint_ < 0 ? count : count - 1)) % count;
    CreateObj(spawnPoints[lastPoint_]);
}

void MapBoomCreater::CreateBomb(Vec2 force) { pool().ShowAt(object->position()).need<Body>().force(force); }

float MapBoomCreater::interval(int made) const {
    // By default the waits are 5, 4.5, 4 and so on, and stay at 2 from the sixth bomb on.
    return std::max(_minCreateTime, _maxCreateTime - _reduceTime * float(made));
}

void MapBoomCreater::make() {
    if (std::ssize(pool().inUse()) < mostBombs) CreateBomb(the<Random>().insideUnitCircle() * _power);
}

void MapGameObjectCreater::make() {
    const Pose pose = object->pose();
    // `toWorld` adds the position too; taking it off again leaves the velocity in the world's
    // axes.
    pool().ShowAt(pose.position, 0, pose.toWorld(velocity) - pose.position);
}
