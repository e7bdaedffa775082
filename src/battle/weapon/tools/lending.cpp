/*
 * Changes weapon and fighter by way of the loan alone, so that each change lasts no longer than
 * the loan. The functions keep no state and build on one another: absence begins with putting the
 * weapon away, and a standstill pins single body parts.
 */
#include "battle/weapon/tools/lending.h"

#include "battle/fighter/body/balance.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/weapon/logic.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/visual/visual.h"

using namespace engine;

namespace weapons {

void putAway(Loan& loan, const Logic& weapon) { loan.shown(*weapon.held, false); }

void lendUnseen(Loan& loan, const Logic& weapon) {
    weapon.wielder().look->lendInvisibility(loan);
    for (Visual* const visual : weapon.held->allBelow<Visual>(Among::all)) loan.on(*visual, false);
}

void lendUntouchable(Loan& loan, const Logic& weapon) {
    weapon.wielder().lendLayer(loan, layers::invincible);
    for (Collider* const collider : weapon.held->allBelow<Collider>(Among::all))
        if (!collider->trigger) loan.on(*collider, false);
}

// Putting away covers only what is held. The figure needs its own three loans: unseen, frozen, and
// on the empty layer.
void lendAbsence(Loan& loan, const Logic& weapon) {
    putAway(loan, weapon);
    const Fighter& wielder = weapon.wielder();
    wielder.look->lendInvisibility(loan);
    wielder.lendFreeze(loan, Freeze::all);
    wielder.lendLayer(loan, layers::nothing);
    // A jump would raise dust, and a shield its bubble, where nobody is.
    loan.set(*wielder.playerDirection, &PlayerDirection::isDizzy, true);
}

void pin(Loan& loan, Body& body) {
    constexpr float unmoved = 10'000;
    constexpr float heavy = 8;  // a factor, or free arms would pull him along
    // Only the rotation is frozen. The place is held by missing gravity and huge drag, which still
    // lets a platform push the body.
    loan.freeze(body, Freeze::rotation)
        .set(body, &Body::gravityScale, 0)
        .set(body, &Body::drag, unmoved)
        .multiply(body, &Body::mass, heavy);
}

void lendStandstill(Loan& loan, const Fighter& fighter) {
    for (const BodyPart part : {BodyPart::Head, BodyPart::Torso, BodyPart::ThighLeft, BodyPart::ThighRight})
        pin(loan, fighter.part(part));
}

void lendNoJumps(Loan& loan, const Fighter& fighter) {
    constexpr float outOfReach = 2;  // of a stick
    // A stick's push never gets as long as 2, so the jump distance is not reached.
    loan.set(*fighter.playerDirection, &PlayerDirection::jumpDistance, outOfReach);
}

void lendNoBalance(Loan& loan, const Fighter& fighter) {
    loan.on(fighter.part(BodyPart::Trunk).object->need<Equilibre>(), false);
}

}  // namespace weapons
