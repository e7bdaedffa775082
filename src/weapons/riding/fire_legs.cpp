/*
 * Lets the stick drive the left foot and sets kicked fighters on fire. phaseBegan lends the hinge
 * and the speed for the skill; touched finds whom he kicks and, through AddFire, kindles the fire
 * kept under that fighter's playerIndex. From there FireLegDamage burns by its own count of steps.
 */
#include "weapons/riding/fire_legs.h"

#include "battle/fighter/steering/player_direction.h"
#include "battle/map/ceiling.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {
namespace {
const Registered<FireLegDamage> registeredFire("FireLegDamage");
}

void FireLegDamage::kindle(Fighter& fighter) {
    burning_ = &fighter;
    // After a full burn the count stands at 150, and without this the next fire would go out in
    // its first step.
    time = 0;
    SetTarget(*fighter.tranBodyUpper);
}

void FireLegDamage::step() {
    Follower::step();
    if (!burning_) return;
    // By default it strikes at steps 25, 50 and so on to 150, six times in all; the last strike
    // still comes before the switch-off in the same step.
    if (++time % stepsPerBurn == 0) strikePart(*burning_->tranBodyUpper, damage, rule, *object);
    if (time >= timeToDesactive) object->setActive(false);
}

void FireLegs::touched(const Contact& contact) {
    Fighter* const kicked = running() ? Fighter::withPart(*contact.object) : nullptr;
    // A fire still burning is left alone, so further kicks do not prolong it.
    if (kicked && !_allFireEffect.at(kicked->playerIndex)->object->active()) show<&FireLegs::AddFire>(kicked);
}

void FireLegs::phaseBegan(Phase phase) {
    wasThrownBack_ = false;
    for (Visual* const flame : _readyEffects) flame->colour = phase == Phase::Cooling ? Colour{} : readyColour;
    if (phase == Phase::Ready || (running() && rules.readySoundAlsoAtStart)) sound(_skillReadyclip);

    Hinge& pull = wielder().hinge(BodyPart::End);
    if (running())
        skillLoan.partner(pull, &wielder().part(BodyPart::FootLeft))
            .set(*wielder().playerDirection, &PlayerDirection::speed, _skillSpeed);
    pull.snapToPartner();  // or it would draw hand and foot together
}

void FireLegs::everyStep() {
    for (Object* const boot : boots) boot->setTilt({0, wielder().facesRight() ? 0.0f : 180.0f});
    // Kept until the next phase and set before the test below, so one throw by the ceiling ends
    // the air jumps from that same step.
    wasThrownBack_ |= battle::Ceiling::throwing(wielder()).has_value();
    if (running() && inHand() && timeSpent() > _jumpTime && !wasThrownBack_)
        wielder().playerDirection->SetColTime(PlayerDirection::groundSteps);
}

}  // namespace weapons::logic

namespace Game {
struct FireLeg : NewWeaponBase<weapons::logic::FireLegs> {};
struct NetworkFireLeg : NetworkWeaponBase<weapons::logic::FireLegs> {
    NetworkFireLeg() { rules.readySoundAlsoAtStart = true; }
};
}  // namespace Game
struct FusionFireLeg : FusionWeaponBase<weapons::logic::FireLegs> {
    FusionFireLeg() { rules.readySoundAlsoAtStart = true; }
};
static const weapons::Families<Game::FireLeg, Game::NetworkFireLeg, FusionFireLeg> registered;
