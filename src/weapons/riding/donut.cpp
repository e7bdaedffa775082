/*
 * Carries the wielder along the stick in a ring chosen by kind, and rolls the ring's picture by
 * the way he really covers. skillBegan hides him, lends the ring with the effects of its kind, and
 * resets the state of the other steps. Then stepHeld steers and everyStep rolls, while sway, which
 * hears of blows on others too, holds the steering back through swaySteps_.
 */
#include "weapons/riding/donut.h"

#include "battle/fighter/harm/barre.h"
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

void Donut::created() { Fighters::Instance().onBlow.add(this, &Donut::sway); }

void Donut::sway(const Blow& blow) {
    constexpr int steps = 15;
    const bool throws = blow.speed > 0;  // what only burns him does not
    // stepHeld lowers the count before its test, so 14 down to 0 leave him to the blow for 15
    // steps, and -1 steers again. A further blow starts the 15 anew.
    if (blow.struck == &wielder() && throws) swaySteps_ = steps;
}

void Donut::stepHeld() {
    // Carried on against whoever strikes him, he would be beaten to death on the spot.
    if (running() && --swaySteps_ < 0) carry(wielder(), stick().unit() * _skillSpeed.at(kind()));
}

void Donut::skillBegan() {
    putAway(skillLoan, *this);
    lendUnseen(skillLoan, *this);
    lendNoJumps(skillLoan, wielder());
    skillLoan.shown(ring(), true);
    rolledTo_ = wielder().position();
    // Otherwise a blow taken before the skill would delay the steering.
    swaySteps_ = 0;

    barre& health = *wielder().barre;
    switch (Game::DonutType(kind())) {
        case Game::DonutType::blackSkill:
            lendUntouchable(skillLoan, *this);
            skillLoan.set(health, &barre::_percentageDamage, 0);  // the map still stops him, and so do its spikes
            break;
        case Game::DonutType::blueSkill: sound(_splashClip, rolledTo_); break;
        case Game::DonutType::redSkill:
            sound(_fireClip, rolledTo_);
            skillLoan.set(health, &barre::_percentageDamage, _percentageDamage);
            break;
    }
}

void Donut::everyStep() {
    if (!running()) return;
    constexpr float degreesPerMetre = 38;
    const Vec2 way = wielder().position() - rolledTo_;
    rolledTo_ += way;
    Object& look = *ring().find("Look");
    // Half a metre to the right takes 19 degrees off the angle, and to the left adds 19. Height
    // counts too, as the whole length is used.
    look.setLocalAngle(look.localAngle() - std::copysign(way.length(), way.x) * degreesPerMetre);
}

}  // namespace weapons::logic

namespace Game {
struct Donut : NewWeaponBase<weapons::logic::Donut> {};
}  // namespace Game
struct NetworkDonut : NetworkWeaponBase<weapons::logic::Donut> {};
struct FusionDonut : FusionWeaponBase<weapons::logic::Donut> {};
static const weapons::Families<Game::Donut, NetworkDonut, FusionDonut> registered;
