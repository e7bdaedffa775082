// What travels to and fro between two limits and stops now and then: the saucer, the foot, the doors.
#pragma once

#include "battle/map/phased_piece.h"

/// Its body is kinematic. It sets out to either side, so that neither fighter is always visited first.
/// Cues: "rest", "warn" a second before it stops, "stay", "leave".
class MapWanderer : public PhasedPiece {
public:
    enum Phase { Waiting, Travelling, Warning, Staying };

    float _minPosX = 0, _maxPosX = 0;
    float _moveTime = 4;
    float _stayTime = 3;
    float _delayTime = 0;  // before it first sets out
    float _moveSpeed = 1;  // metres a second

    void ResetMap() override;
    void created() override;

protected:
    virtual void setStaying(bool isStay) = 0;
    void during(int phase, float share) override;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase == Staying ? Travelling : phase + 1; }

    engine::Vec2 home_;
    bool _isLeft = true;
    bool _isStay = false;
};
BOOST_DESCRIBE_STRUCT(MapWanderer, (PhasedPiece), (_minPosX, _maxPosX, _moveTime, _stayTime, _delayTime, _moveSpeed))

/// Shines its beam while it hovers.
class MapUFO : public MapWanderer {
public:
    engine::Ref<engine::Object> _objLight;

private:
    void setStaying(bool isStay) override;
};
BOOST_DESCRIBE_STRUCT(MapUFO, (MapWanderer), (_objLight))
