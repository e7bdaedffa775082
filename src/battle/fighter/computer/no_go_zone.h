// While it is shown, computer players take every floor inside it for a pit: a map's way to tell them of a danger.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

class NoGoZone : public engine::Behaviour {
public:
    engine::Area area;  // in its object's own axes

    static bool anyCovers(engine::Vec2 place);

    void enabled() override;
    void disabled() override;
};
BOOST_DESCRIBE_STRUCT(NoGoZone, (), (area))
