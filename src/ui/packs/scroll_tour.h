// Glides a list from its end to its top, to show how much it holds. It covers the list meanwhile; a touch ends it.
#pragma once

#include "engine/interface/scroll_view.h"

namespace Pack {

class ScrollTour : public engine::Behaviour {
public:
    engine::Ref<engine::ScrollView> list;

    void Play();

    void pointerDown(engine::Pointer&) override { object->setActive(false); }
    void disabled() override;
};
BOOST_DESCRIBE_STRUCT(ScrollTour, (), (list))

}  // namespace Pack
