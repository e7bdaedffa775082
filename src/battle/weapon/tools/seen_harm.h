// Damage that is seen and heard like a blow, but needs no contact, pushes nothing and makes nobody limp.
#pragma once

#include "battle/fighter/harm/hit_rule.h"

namespace weapons {

/// For what runs on every copy; it counts on the device that decides the fighter. A decision calls `Logic::strike`.
/// Of the rule it heeds the zones, the two "spares" and the sound. `by` is anything of the striker's.
void strikePart(const engine::Object& part, float damage, const HitRule&, const engine::Object& by);

}  // namespace weapons
