// Pointing pieces and arms. Both act for one step, and turn by speed: an arm that is put where somebody stands tears.
#pragma once

#include "battle/fighter/fighter.h"

namespace weapons {

/// For what is joined to nothing.
void turnTowards(engine::Body&, float angle, float degreesInStep = 20);
/// Stretches the arm with that hand along the way, and the piece that the hand holds. Half a turn takes 0.2 s.
void pointArm(const Fighter&, BodyPart hand, engine::Vec2 way, engine::Body* piece = nullptr);

}  // namespace weapons
