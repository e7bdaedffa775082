// The question whether to buy a frame or pendant. It shows the thing on the player's own picture.
#pragma once

#include "ui/common/dialogs/alert_view.h"

class Portrait;

namespace ui {

struct OrnamentOffer : VyrAlertView {
    engine::Ref<engine::Label> title;
    engine::Ref<Portrait> portrait;
};
BOOST_DESCRIBE_STRUCT(OrnamentOffer, (VyrAlertView), (title, portrait))

}  // namespace ui
