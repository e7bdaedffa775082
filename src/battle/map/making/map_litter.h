// On what a map drops into the fight: hides it, and so gives it back to its pool, when it is of no use any more.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

class MapLitter : public engine::Behaviour {
public:
    float seconds = 0;  // 0: as long as it stays inside
    engine::Area inside{{-26, -14}, {26, 24}};

    void enabled() override { age_ = 0; }
    void step() override;
    /// A kill zone ends it too.
    void contactBegin(const engine::Contact& contact) override;

private:
    float age_ = 0;
};
BOOST_DESCRIBE_STRUCT(MapLitter, (), (seconds, inside))
