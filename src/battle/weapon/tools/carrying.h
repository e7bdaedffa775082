// Moves a whole fighter. Pulling one of his parts hardly does, and tears him when it is hard enough.
// All of it acts only on the device that moves that fighter: for another than the wielder, call it on every copy.
#pragma once

#include "engine/core/math.h"

class Fighter;

namespace weapons {

/// For one step, exactly so and without weight; with no velocity he hangs where he is. Whatever is solid stops him,
/// and so do the arena's sides; the ceiling throws him back. He is at rest afterwards.
void carry(const Fighter&, engine::Vec2 velocity);
/// Carries his hips towards that place. True, and nothing is done, once they are so near.
bool reel(const Fighter&, engine::Vec2 to, float speed, float within = 0.3f);
/// Stops him dead.
void halt(const Fighter&);
/// He is at once at the nearest place that is free of scenery and enemies, and at rest. If there is none he stays:
/// false.
bool leap(Fighter&, engine::Vec2 hips);
/// For who becomes solid inside an enemy, with whom he would stay hooked together, or inside scenery that has moved.
/// The weapon's base calls this, and so do portals and doors.
void stepOut(Fighter&);

}  // namespace weapons
