// A big ball that comes down, lights up and bursts into small ones, which are then gathered one by one.
#pragma once

#include "battle/map/making/scene_pool.h"
#include "battle/map/phased_piece.h"

enum class MapDragonBallType { Move, Light, Tigger, Gather };

/// Cues: "rest", "light", "warn", "burst".
class MapDragonBall : public PhasedPiece {
public:
    float _moveTime = 5;
    engine::Vec2 _movePos;   // in each step
    float _rotateSpeed = 0;  // degrees in each step
    float _lightTime = 3;
    float _tiggerTime = 1;
    float _maxGatherTime = 1;  // for each small ball
    int ballCount = 8;
    float burstSpeed = 8;  // of the outermost ones
    engine::Ref<engine::Object> _transDragonball;
    engine::Ref<SceneGameobjectPool> balls;

    MapDragonBallType ballType() const;

private:
    // Each gathered ball is a phase.
    float begin(int phase) override;
    int phaseAfter(int phase) const override;
    void during(int phase, float share) override;
    void burst();
    void gatherOne();
};
BOOST_DESCRIBE_STRUCT(MapDragonBall, (PhasedPiece),
                      (_moveTime, _movePos, _rotateSpeed, _lightTime, _tiggerTime, _maxGatherTime, ballCount,
                       burstSpeed, _transDragonball, balls))
