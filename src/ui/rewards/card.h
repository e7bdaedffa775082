// The card on which every screen shows a thing: a window in the colour of its quality, its picture, its name.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "ui/rewards/reward_look.h"

namespace ui {

class Card : public engine::Behaviour {
public:
    engine::Ref<engine::Image> window, light, icon;
    engine::Ref<engine::Object> sparks;
    engine::Ref<engine::Label> caption;

    /// A locked thing is grey. One without a picture gets a question mark.
    void Show(const RewardLook& look, bool locked = false);
};
BOOST_DESCRIBE_STRUCT(Card, (), (window, light, icon, sparks, caption))

}  // namespace ui
