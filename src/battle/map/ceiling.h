// Nobody hides above the picture, with weight or without: who rises above `MapReset::ceiling` is thrown back. It is no
// wall, since whatever flies in a high arc or falls from the sky has to pass.
#pragma once

#include <array>
#include <optional>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/physics/layers.h"

class Fighter;

namespace battle {

class Ceiling : public engine::Behaviour {
public:
    float throwBack = 8;  // metres a second, and towards the middle

    /// The velocity with which that fighter is being thrown back, for a moment after he has come up against it. What
    /// moves a fighter by itself, against physics, has to give way to it.
    static std::optional<engine::Vec2> throwing(const Fighter&);

    void enabled() override;
    void step() override;

private:
    std::array<double, engine::layers::fighters> thrownUntil_{};
};
BOOST_DESCRIBE_STRUCT(Ceiling, (), (throwBack))

}  // namespace battle
