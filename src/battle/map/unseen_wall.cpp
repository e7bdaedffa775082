/*
 * Lights up a wall where a live fighter touches it. In each frame all shimmers fade first, then
 * those of touching fighters return to full, so the glow lasts during a touch and dies away after
 * it.
 */
#include "battle/map/unseen_wall.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "engine/core.h"
#include "engine/visual/sprite.h"

using namespace engine;

namespace {

const Registered<battle::UnseenWall> registered;

constexpr float touchingDistance = 0.75f;  // from the middle of a part
constexpr float shimmerSeconds = 0.5f;

bool touchesWallAt(const Fighter& fighter, float x) {
    return fighter.live() && std::ranges::any_of(fighter.parts(), [x](const Body* part) {
               // Only the sideways distance counts, at whatever height.
               return std::abs(part->position().x - x) < touchingDistance;
           });
}

}  // namespace

void battle::UnseenWall::lateFrame() {
    for (Sprite* const shimmer : shimmers) {
        // Frames of 0.05 seconds take 0.1 each, so it is gone after ten.
        shimmer->colour.a -= device().frameSeconds() / shimmerSeconds;
        if (shimmer->colour.a <= 0) shimmer->setOn(false);
    }
    for (const Fighter* const fighter : Fighters::Instance().all()) {
        // One for each player, so the list must reach the highest `playerIndex`.
        Sprite& shimmer = *shimmers.at(fighter->playerIndex);
        const float face = shimmer.object->position().x;
        if (!touchesWallAt(*fighter, face)) continue;
        shimmer.object->setPosition({face, fighter->tranBodyUpper->seenPose().position.y});
        shimmer.colour.a = 1;
        shimmer.setOn(true);
    }
}
