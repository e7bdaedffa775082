#include "battle/map/map_sub_component.h"
#include "engine/core.h"
#include "engine/physics/physics.h"

namespace {

/// Lies high enough for every jump. Without weight a jump has no top, and it comes down to the picture's edge.
class Ceiling : public MapSubComponent {
public:
    float height = 0, weightlessHeight = 0;  // of its middle

    void ResetMap() override {
        const bool weightless = engine::the<engine::Physics>().gravity.isZero();
        object->setPosition({0, weightless ? weightlessHeight : height});
    }
};
BOOST_DESCRIBE_STRUCT(Ceiling, (MapSubComponent), (height, weightlessHeight))

const engine::Registered<Ceiling> registered;

}  // namespace
