// A dialog's panel grows in while the screen behind it darkens.
#pragma once

#include "engine/core/object.h"

class VyrShowLayerEffect : public engine::Behaviour {
public:
    engine::Ref<engine::Object> pannel;
    engine::Ref<engine::Object> blackBlock;  // may be missing

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrShowLayerEffect, (), (pannel, blackBlock))
