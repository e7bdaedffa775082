#include "battle/fighter/steering/footing.h"

#include "battle/fighter/fighter.h"
#include "engine/core.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"

using namespace engine;

namespace battle {
namespace {

// Heights are those of the hips above what bears him, lengths in metres, speeds in metres a second.
constexpr float highestStride = 2.3f, proppedHeight = 2.7f;
constexpr float hopSpeed = 3, slidingSpeed = 2;
constexpr float restingRoom = 0.5f;
constexpr int shortestRest = 40;  // steps; at the top of a leap he is as close for less
constexpr float slotWidth = 1.5f, reach = 0.6f;
constexpr float wallDistance = 1;  // from the middle of the body

}  // namespace

void Footing::take(Fighter& fighter) { fighter_ = &fighter; }

/// The legs of whoever hangs by his weapon go on running and swing his hips, so he rests if his chest gets nowhere, not
/// if he is slow.
void Footing::step() {
    const Vec2 chest = fighter_->part(BodyPart::Torso).position();
    if (distance(chest, restingPlace_) > restingRoom) {
        restingPlace_ = chest;
        restingSteps_ = 0;
    }
    ++restingSteps_;
}

bool Footing::isPropped() const {
    const Vec2 hips = fighter_->position();
    const Filter walls{.mask = layers::scenery, .triggers = false};
    const Filter bearing{.mask = layers::scenery | fighter_->enemyMask(), .triggers = false};
    if (restingSteps_ >= shortestRest && !the<Physics>().overlapCircle(hips, slotWidth, walls).empty()) return true;
    return fighter_->velocity().y > -hopSpeed && the<Physics>().ray(hips, {0, -1}, proppedHeight, bearing.mask) &&
           std::ranges::any_of(fighter_->figure(), [&](const Body* part) {
               return !the<Physics>().overlapCircle(part->position(), reach, bearing).empty();
           });
}

bool Footing::hangsOnWall(float side) const {
    if (side == 0 || the<Physics>().gravity.isZero() || std::abs(fighter_->velocity().y) > slidingSpeed) return false;
    return std::ranges::any_of(std::array{BodyPart::Torso, BodyPart::Trunk}, [&](BodyPart part) {
        return the<Physics>()
            .ray(fighter_->part(part).position(), {side, 0}, wallDistance, layers::scenery)
            .has_value();
    });
}

std::optional<Vec2> Footing::floor() const {
    const auto ground = the<Physics>().ray(fighter_->position(), {0, -1}, highestStride, layers::scenery);
    if (!ground) return std::nullopt;
    const Body* const platform = ground->collider->body();
    const Vec2 drift = platform ? platform->velocity() : Vec2{};
    return std::abs(fighter_->velocity().y - drift.y) > hopSpeed ? std::nullopt : std::optional(drift);
}

}  // namespace battle
