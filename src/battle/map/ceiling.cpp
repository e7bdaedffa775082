#include "battle/fighter/fighter.h"
#include "battle/map/map_sub_component.h"
#include "engine/core.h"
#include "engine/physics.h"

namespace {

/// Lies high enough for every jump. Without weight a jump has no top: it comes down to the picture's edge, and throws
/// back whoever touches it, or nobody could get at who has come to rest up there.
class Ceiling : public MapSubComponent {
public:
    float height = 0, weightlessHeight = 0;  // of its middle
    float throwBack = 8;                     // metres a second, and towards the middle

    void ResetMap() override { object->setPosition({0, isWeightless() ? weightlessHeight : height}); }
    void contactStay(const engine::Contact& contact) override {
        const Fighter* const fighter = Fighter::withPart(*contact.object);
        if (!fighter || !isWeightless()) return;
        for (engine::Body* const body : fighter->figure())
            body->setVelocity(engine::Vec2{0, -throwBack}.turned(fighter->position().x < 0 ? 30 : -30));
    }

private:
    static bool isWeightless() { return engine::the<engine::Physics>().gravity.isZero(); }
};
BOOST_DESCRIBE_STRUCT(Ceiling, (MapSubComponent), (height, weightlessHeight, throwBack))

const engine::Registered<Ceiling> registered;

}  // namespace
