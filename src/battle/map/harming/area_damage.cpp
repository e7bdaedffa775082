/*
 * Hurts a fighter inside its trigger, then lets `timeSpan` steps pass before the next hit. There
 * is one count for the whole area, so whoever's contact comes first takes the hit.
 */
#include "battle/map/harming/area_damage.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/tags.h"
#include "battle/settings/family.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace {
const Registered<AreaDamage> registered;

constexpr float shareTaken = 0.5f;
constexpr float shareTakenOnLan = 0.25f;
constexpr float strengthShown = 0.3f;
}  // namespace

void AreaDamage::triggerStay(const Contact& contact) {
    // A weapon reaching into the area neither takes the hit nor starts the pause.
    if (timeSpanCount > 0 || contact.object->tag == tags::weapon) return;
    timeSpanCount = timeSpan;
    Fighter* const fighter = Fighter::withPart(*contact.object);
    // A damage of 10 takes 5, or 2.5 on the LAN.
    const float taken = damage * (currentFamily() == Family::Lan ? shareTakenOnLan : shareTaken);
    if (!fighter || !hurt(*fighter, taken, rule)) return;
    fighter->showBlow({.struck = fighter,
                       .at = contact.object->position(),
                       .damage = taken,
                       .strength = strengthShown,
                       .sound = rule.sound});
}
