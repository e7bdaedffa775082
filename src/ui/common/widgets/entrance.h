// Contents that come in from the side, when their page opens or when others take their place.
#pragma once

#include "engine/interface/rect.h"

namespace ui {

class Entrance : public engine::Behaviour {
public:
    engine::Ref<engine::Rect> contents;  // its own object, unless one is named
    float from = 40;                     // units to the right; below 0 to the left

    void Play(float from);

    void created() override;
    void start() override { Play(from); }

private:
    float _home = 0;
};
BOOST_DESCRIBE_STRUCT(Entrance, (), (contents, from))

}  // namespace ui
