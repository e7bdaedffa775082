/*
 * Harms the fighter a part belongs to and shows the blow in one go; parts without a living fighter
 * are ignored.
 */
#include "battle/weapon/tools/seen_harm.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/tags.h"
#include "engine/core.h"

namespace weapons {

void strikePart(const engine::Object& part, float damage, const HitRule& rule, const engine::Object& by) {
    constexpr float faintest = 0.25f, hardestDamage = 0.15f;
    Fighter* const fighter = Fighter::withPart(part);
    if (!fighter || !fighter->live()) return;
    damage = std::max(damage, 0.0f) * (rule.byZone ? zoneFactor(part.tag) : 1);
    // The harm is done while the blow is being described. If hurt refuses, the damage shown is 0,
    // but the strength still follows the computed damage: 0.075 gives 0.625.
    fighter->showBlow({.struck = fighter,
                       .by = Fighter::above(by),
                       .at = part.position(),
                       .damage = hurt(*fighter, damage, rule) ? damage : 0,
                       .strength = engine::mix(faintest, 1.0f, std::min(1.0f, damage / hardestDamage)),
                       .head = part.tag == tags::head,
                       .shielded = rule.shieldSpares && fighter->shieldUp(),
                       .sound = rule.sound});
}

}  // namespace weapons
