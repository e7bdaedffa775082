// A developer's aid: added to any object, it shows the frame rate in a corner for as long as that object is shown.
#pragma once

#include "engine/core/object.h"

class FPSDisplay : public engine::Behaviour {
public:
    void enabled() override;
    void disabled() override;
    void frame() override;

private:
    engine::Ref<engine::Object> view_;
    int frames_ = 0;
    float seconds_ = 0;
};
BOOST_DESCRIBE_STRUCT(FPSDisplay, (), ())
