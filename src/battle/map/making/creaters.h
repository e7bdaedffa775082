// Pieces that bring things into play, again and again: moving blocks, bombs, balls.
#pragma once

#include "battle/map/making/scene_pool.h"
#include "battle/map/phased_piece.h"

/// Takes what it makes from the pool on its own object. Cue: "make".
class MapCreater : public PhasedPiece {
protected:
    SceneGameobjectPool& pool() const;
    /// Until the next one, when so many have been due.
    virtual float interval(int made) const = 0;
    virtual void make() = 0;

private:
    // The phase counts how many have been due.
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase + 1; }
};
BOOST_DESCRIBE_STRUCT(MapCreater, (PhasedPiece), ())

/// Sets a `MovibleObject` going from one of its points, never the same twice running.
class MapBlockCreater : public MapCreater {
public:
    float intervalTime = 4;
    std::vector<engine::Vec2> spawnPoints;
    std::vector<engine::Vec2> firstPoints;  // blocks that are on their way when the round begins

    void CreateObj(engine::Vec2 place);
    void ResetMap() override;

private:
    float interval(int) const override { return intervalTime; }
    void make() override;

    int lastPoint_ = -1;
};
BOOST_DESCRIBE_STRUCT(MapBlockCreater, (MapCreater), (intervalTime, spawnPoints, firstPoints))

/// Throws bombs in any direction, sooner and sooner.
class MapBoomCreater : public MapCreater {
public:
    float _maxCreateTime = 5;
    float _reduceTime = 0.5f;
    float _minCreateTime = 2;
    float _power = 1000;  // a force for one step
    int mostBombs = 4;    // with so many in play, one that is due is left out

    void CreateBomb(engine::Vec2 force);

private:
    float interval(int made) const override;
    void make() override;
};
BOOST_DESCRIBE_STRUCT(MapBoomCreater, (MapCreater), (_maxCreateTime, _reduceTime, _minCreateTime, _power, mostBombs))

/// Lets go of a loose body at its own place.
class MapGameObjectCreater : public MapCreater {
public:
    float _createTime = 5;
    engine::Vec2 velocity;  // in its own axes

private:
    float interval(int) const override { return _createTime; }
    void make() override;
};
BOOST_DESCRIBE_STRUCT(MapGameObjectCreater, (MapCreater), (_createTime, velocity))
