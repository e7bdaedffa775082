// A giant's foot that wanders over the map, toes first, and stamps. It is a trigger, so that nobody gets wedged under
// it.
#pragma once

#include "battle/map/moving/map_wanderer.h"

class MapFeet : public MapWanderer {
public:
    float _feetDownTime = 0.25f;
    engine::Ref<engine::Object> _objFeet;  // comes down to this object's own height; drawn as it goes to the right
    engine::Ref<engine::Object> sole;      // below the foot, and there only while it stamps
    float leverSpeed = 0;                  // degrees a second at which it treads down a hinged part

    void ResetMap() override;
    void created() override;
    void step() override;

private:
    void setStaying(bool isStay) override;
    void during(int phase, float share) override;
    void treadOnLevers();
    void turnToes();

    float liftedHeight_ = 0;
    float lastX_ = 0;
};
BOOST_DESCRIBE_STRUCT(MapFeet, (MapWanderer), (_feetDownTime, _objFeet, sole, leverSpeed))
