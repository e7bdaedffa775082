// What a weapon does to fighters beside its blows.
#include "battle/weapon/kit.h"

namespace weapons {

// While deciding_ is set the strike goes through show; otherwise takeStrike runs directly and
// nothing is passed on from here. afflict and cure choose in the same way.
void Logic::strike(engine::Object& part, float damage, const HitRule& rule) {
    if (deciding_) show<&Logic::takeStrike>(&part, damage, rule);
    else takeStrike(&part, damage, rule);
}

void Logic::takeStrike(engine::Object* part, float damage, const HitRule& rule) {
    strikePart(*part, damage, rule, *object);
}

void Logic::afflict(Fighter& fighter, AbnormalType type, float seconds, Lasts lasts) {
    if (deciding_) show<&Logic::giveStatus>(&fighter, type, seconds, lasts);
    else giveStatus(&fighter, type, seconds, lasts);
}

// Goes through aftermath_, which remembers the status so that the end of the skill or a reset can
// take it back.
void Logic::giveStatus(Fighter* fighter, AbnormalType type, float seconds, Lasts lasts) {
    aftermath_.afflict(*fighter, type, seconds, lasts);
}

void Logic::cure(Fighter& fighter, AbnormalType type) {
    if (deciding_) show<&Logic::endStatus>(&fighter, type);
    else endStatus(&fighter, type);
}

// Names only the type, so it does not ask who gave the status.
void Logic::endStatus(Fighter* fighter, AbnormalType type) { fighter->abnormalState->ExitAbnormalState(type); }

}  // namespace weapons
