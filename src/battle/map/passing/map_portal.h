// One of two portals that lead to each other. With its collider off it is only a way out.
#pragma once

#include "battle/map/map_sub_component.h"
#include "battle/map/passing/gateway.h"

/// Cues: "rest", "spent" while it cannot be used.
class MapPortal : public MapSubComponent {
public:
    engine::Ref<MapPortal> AutrePortal;
    int portalCDTime = 75;    // steps for which both ends rest after a passage
    engine::Vec2 exitPoint;   // where the hips come out, in its own axes
    float fastestExit = 12;   // or a fall from portal to portal would get faster without end
    bool needsStick = false;  // takes nobody who does not steer
    float toll = 0;           // the health that a passage costs

    void ResetMap() override;
    void step() override;

private:
    void showPassage(engine::Vec2 from);
    engine::Vec2 wayOut() const { return object->pose().toWorld(exitPoint); }

    Gateway gateway_;
    bool looksSpent_ = false;
};
BOOST_DESCRIBE_STRUCT(MapPortal, (MapSubComponent),
                      (AutrePortal, portalCDTime, exitPoint, fastestExit, needsStick, toll))
