// Lays the sprites of its object from one thing to another: a rope, a neck, a beam. Their origin is their left end;
// `tiled` ones are repeated, others stretched.
#pragma once

#include "engine/core/object.h"

namespace weapons {

class Stretch : public engine::Behaviour {
public:
    engine::Ref<engine::Object> from, to;
    float reach = 0;  // without `to` it goes so far along `from`'s axis, or until it meets the scenery

    void enabled() override { lateFrame(); }
    void lateFrame() override;
};
BOOST_DESCRIBE_STRUCT(Stretch, (), (from, to, reach))

}  // namespace weapons
