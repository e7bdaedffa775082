// Shows one of the `RedDotManager`'s dots for as long as it is lit. Its template is "UI/Piece/RedDot".
#pragma once

#include "data/red_dot_manager.h"
#include "engine/core/object.h"

BOOST_DESCRIBE_ENUM(RedDotType, leaderboardReward, changeSkin)

class RedDot : public engine::Behaviour {
public:
    RedDotType kind = RedDotType::changeSkin;
    engine::Ref<engine::Object> dot;

    void created() override;

private:
    void Show(bool lit) { dot->setActive(lit); }
};
BOOST_DESCRIBE_STRUCT(RedDot, (), (kind, dot))
