#include "battle/fighter/look/fighter_pointer.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"
#include "engine/visual/camera.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<FighterPointer> registered;

constexpr float edgeMargin = 0.8f;
constexpr float downToRight = 90;
constexpr float sizeAtEdge = 1.5f;

/// Between the last two steps, as it is drawn: by the step's own view the arrow would tremble at the edge.
Area seenBy(const Camera& camera) {
    const float height = camera.seenHeight();
    return Area::around(camera.object->seenPose().position, {height * the<Viewport>().aspect(), height});
}

Vec2 keptInside(Vec2 place, const Area& view) {
    return {std::clamp(place.x, view.min.x + edgeMargin, view.max.x - edgeMargin),
            std::clamp(place.y, view.min.y + edgeMargin, view.max.y - edgeMargin)};
}

}  // namespace

void FighterPointer::created() { fighter_ = Fighter::above(*object); }

void FighterPointer::disabled() {
    if (arrow) arrow->object->setActive(false);
}

void FighterPointer::lateFrame() {
    const Camera* const camera = Camera::main();
    if (!camera) return;
    const Area view = seenBy(*camera);
    const Vec2 hips = fighter_->corpsDeAutreStick->object->seenPose().position;
    const bool outside = !view.contains(hips) && !view.contains(fighter_->tranHead->seenPose().position);
    const bool playsHere = !fighter_->playerDirection->AI && fighter_->playedHere();

    const Vec2 place = keptInside(outside ? hips : perch->position(), view);
    arrow->object->setActive(outside || playsHere);
    arrow->colour = fighter_->look->colour();
    arrow->object->setPosition(place);
    arrow->object->setAngle(outside ? (hips - place).angle() + downToRight : 0);
    arrow->object->setScale(Vec2{1, 1} * (outside ? sizeAtEdge : 1));
}
