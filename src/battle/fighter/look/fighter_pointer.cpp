#include "battle/fighter/look/fighter_pointer.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"
#include "engine/visual/camera.h"
#include "engine/visual/sprite.h"
#include "engine/visual/world_text.h"

using namespace engine;

namespace {

const Registered<FighterPointer> registered;

constexpr float edgeMargin = 0.8f;
constexpr float boardShare = 0.12f;  // of the view's height, under the score board
constexpr float numberDistance = 1.1f;
constexpr float downToRight = 90;
constexpr float sizeAtEdge = 1.5f;

/// Between the last two steps, as it is drawn: by the step's own view the arrow would tremble at the edge.
Area seenBy(const Camera& camera) {
    const float height = camera.seenHeight();
    return Area::around(camera.object->seenPose().position, {height * the<Viewport>().aspect(), height});
}

/// Where a mark is wholly seen.
Area clearPart(const Area& view) {
    const Vec2 margin{edgeMargin, edgeMargin};
    return {view.min + margin, view.max - margin - Vec2{0, view.size().y * boardShare}};
}

Vec2 keptInside(Vec2 place, const Area& area) {
    return {std::clamp(place.x, area.min.x, area.max.x), std::clamp(place.y, area.min.y, area.max.y)};
}

/// Behind an arrow that points along `ahead`. Where there is no room above it, the number slips to its side.
Vec2 numberPlace(Vec2 arrow, Vec2 ahead, float distance, const Area& clear) {
    const Vec2 behind = ahead * -distance;
    const float room = clear.max.y - arrow.y;
    if (behind.y <= room) return arrow + behind;
    const float aside = std::sqrt(distance * distance - room * room);
    return arrow + Vec2{std::copysign(aside, clear.middle().x - arrow.x), room};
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

    const Area clear = clearPart(view);
    const Vec2 place = keptInside(outside ? hips : perch->position(), clear);
    const bool isUnderneath = place.y < hips.y;  // there is no room over his head
    const Vec2 ahead = outside || isUnderneath ? (hips - place).unit() : Vec2{0, -1};
    const float size = outside ? sizeAtEdge : 1;
    arrow->object->setActive(outside || playsHere);
    arrow->colour = fighter_->look->colour();
    arrow->object->setPosition(place);
    arrow->object->setAngle(ahead.angle() + downToRight);
    arrow->object->setScale(Vec2{1, 1} * size);
    number->object->setPosition(numberPlace(place, ahead, numberDistance * size, clear));
    number->object->setAngle(0);
}
