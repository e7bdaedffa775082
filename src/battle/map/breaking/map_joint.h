// Parts that hang on hinges, and the two ways in which they give: by vanishing and by falling.
#pragma once

#include "battle/map/map_sub_component.h"

namespace engine {
class Body;
}

/// Looks after all bodies and joints at and below its object: one is enough for a whole chain.
class MapJoint : public MapSubComponent {
public:
    void ResetMap() override;
    void created() override;

protected:
    /// Only to a landing or a missile; else the joint is mended. Or heads would knock all down in the first seconds.
    bool givesWay(engine::Joint& broken) const;

private:
    struct Home {
        engine::Ref<engine::Body> body;
        engine::Pose pose;
    };
    std::vector<Home> homes_;
};
BOOST_DESCRIBE_STRUCT(MapJoint, (MapSubComponent), ())

/// Vanishes when a joint breaks. Cues: "rest", "load" while somebody is on it, "break".
class CheckJointActive : public MapJoint {
public:
    void Vanish();

    void ResetMap() override;
    void step() override;
    void jointBroke(engine::Joint& joint) override;

private:
    int loadedFor_ = 0;  // steps, since walking feet are in the air most of the time
};
BOOST_DESCRIBE_STRUCT(CheckJointActive, (MapJoint), ())

/// When a joint breaks it tears off altogether, bears nobody any more, and falls. Cues: "rest", "break".
class MapJointDisableCollider : public MapJoint {
public:
    void HideCollider();

    void ResetMap() override;
    void jointBroke(engine::Joint& joint) override;

private:
    void HideGameObject();
};
BOOST_DESCRIBE_STRUCT(MapJointDisableCollider, (MapJoint), ())
