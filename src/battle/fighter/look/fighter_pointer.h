// The arrow in a fighter's colour. It hangs over the fighter of whoever plays here, and at the picture's edge it shows
// where anybody is who has left the picture.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Sprite;
class WorldText;
}  // namespace engine
class Fighter;

class FighterPointer : public engine::Behaviour {
public:
    engine::Ref<engine::Sprite> arrow;      // drawn pointing down
    engine::Ref<engine::WorldText> number;  // of the stick, for two people in one team: stands upright behind the arrow
    engine::Ref<engine::Object> perch;      // the arrow's place while the fighter is in the picture

    void created() override;
    void disabled() override;
    void lateFrame() override;

private:
    engine::Ref<Fighter> fighter_;
};
BOOST_DESCRIBE_STRUCT(FighterPointer, (), (arrow, number, perch))
