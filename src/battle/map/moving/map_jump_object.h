// Ground that throws up whoever sets foot on it. Its object has the tag "rebond"; the foot does the throwing.
#pragma once

#include "battle/fighter/body/gait.h"
#include "battle/map/map_sub_component.h"

/// Cues: "rest", "throw".
class MapJumpObject : public MapSubComponent, public BouncingSurface {
public:
    float jumpY = 25;
    float jumpX = 0;  // the way in which it faces

    void PlayEffect(engine::Vec2 position);
    engine::Vec2 bounceFoot(engine::Vec2 at) override;
    void ResetMap() override { cue("rest"); }
};
BOOST_DESCRIBE_STRUCT(MapJumpObject, (MapSubComponent), (jumpY, jumpX))
