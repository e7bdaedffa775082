// The wall at a side of the arena. It has no picture, so it shimmers wherever a fighter touches it.
// It goes by where the fighters are seen and not by contacts, which a device that only follows them does not have.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Sprite;
}

namespace battle {

class UnseenWall : public engine::Behaviour {
public:
    std::vector<engine::Ref<engine::Sprite>> shimmers;  // by player index; they lie on the wall's face

    void lateFrame() override;
};
BOOST_DESCRIBE_STRUCT(UnseenWall, (), (shimmers))

}  // namespace battle
