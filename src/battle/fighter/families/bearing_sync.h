// Lets a fighter's copy face, tread and fill its ability bar as the original does.
#pragma once

#include "engine/network/networked.h"

class PlayerDirection;

namespace battle {

class BearingSync : public engine::Networked {
public:
    engine::Ref<PlayerDirection> playerDirection;

    void enabled() override { unchangedSteps_ = 0; }
    void step() override;

private:
    void follow(std::uint8_t bearing);  // told

    std::uint8_t last_ = 0;
    int unchangedSteps_ = 0;
};
BOOST_DESCRIBE_STRUCT(BearingSync, (), (playerDirection))

}  // namespace battle
