// The scene of the pages that end a chapter or a rank match: the player as just fought, a shout and a panel.
#pragma once

#include "engine/core/object.h"

class PlayerSpine;

namespace ui {

class OutcomeStage : public engine::Behaviour {
public:
    bool won = true;
    engine::Ref<PlayerSpine> figure;
    engine::Ref<engine::Object> rays;
    std::vector<engine::Ref<engine::Object>> growing;  // one after the other

    void start() override;
};
BOOST_DESCRIBE_STRUCT(OutcomeStage, (), (won, figure, rays, growing))

}  // namespace ui
