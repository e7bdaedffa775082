// Turns a fighter's face the way its stick points.
#pragma once

#include "engine/core/component.h"

class Fighter;

class FighterHead : public engine::Behaviour {
public:
    /// If set, the face turns towards this part while the stick points to neither side.
    engine::Ref<engine::Object> transPlayerBout;

    void created() override;
    void step() override;

private:
    engine::Ref<Fighter> fighter_;
};
BOOST_DESCRIBE_STRUCT(FighterHead, (), (transPlayerBout))
