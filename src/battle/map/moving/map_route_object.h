// A platform that travels round a closed route at an even speed.
#pragma once

#include "battle/map/map_sub_component.h"

class MapRouteObject : public MapSubComponent {
public:
    std::vector<engine::Vec2> _routes;  // in the axes of its parent, which may be mirrored
    float _moveSpeed = 0;               // metres in each step
    int firstPoint = 0;                 // where it starts
    bool turnsBack = false;             // after each whole round

    void ResetMap() override;
    void step() override;

private:
    void aimAtNext();

    engine::Vec2 place_;
    int _index = 0;
    int sense_ = 1;
};
BOOST_DESCRIBE_STRUCT(MapRouteObject, (MapSubComponent), (_routes, _moveSpeed, firstPoint, turnsBack))
