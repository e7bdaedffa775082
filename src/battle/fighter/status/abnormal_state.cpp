/*
 * Statuses change in two stages. `EnterAbnormalState` and `ExitAbnormalState` settle the matter
 * and the end time on the deciding device; `begin` and `end`, sent through `show`, then change the
 * fighter on both. What `lend` puts into a status's loan, `end` releases again, and `step` ends
 * whatever has run out.
 */
#include "battle/fighter/status/abnormal_state.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/player_direction.h"
#include "engine/core.h"
#include "engine/physics/collider.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_source.h"

using namespace engine;

namespace {

const Registered<AbnormalState> registered;

constexpr float lessenedScale = 0.7f;
constexpr float bigHeadScale = 2;
// Keeps a rounding error from costing one more step: with an end at 5 s, a clock at 4.99995 s is
// late enough.
constexpr double roundingSlack = 1e-4;
constexpr float shortestHeard = 0.3f;  // a blade that holds for a moment at each cut has a sound of its own
// Indexed by `AbnormalType`, so the order must be the enum's.
constexpr std::array<const char*, abnormalTypeCount> sounds{"dizzy",     "disarmed", "frozen",
                                                            "portal_in", "shrunk",   "grown"};

}  // namespace

void AbnormalState::created() { fighter_ = Fighter::above(*object); }

void AbnormalState::EnterAbnormalState(AbnormalType abnormalType, float time) {
    if (!live() || !decides()) return;
    Status& status = statuses_[int(abnormalType)];
    const double until = device().time() + time;
    if (status.active) {
        // A palsy due to end at 10 s and entered again at 8 s ends at 9 if given 1 s, but still at
        // 10 if given 5 s. Dizziness given those 5 s would end at 13.
        if (abnormalType == AbnormalType::Palsy) status.end = std::min(status.end, until);
        else if (abnormalType != AbnormalType::Lessen && abnormalType != AbnormalType::BigHead) status.end = until;
        return;
    }
    status.end = until;
    // Judged here because the other device is not told the time, only whether it is brief.
    show<&AbnormalState::begin>(abnormalType, time < shortestHeard);
}

void AbnormalState::ExitAbnormalState(AbnormalType abnormalType) {
    if (isIn(abnormalType) && decides()) show<&AbnormalState::end>(abnormalType);
}

void AbnormalState::begin(AbnormalType type, bool isBrief) {
    Status& status = statuses_[int(type)];
    // `live()` comes first, so a fighter that is not live is not marked active without a loan. The
    // exchange keeps a repeated call from lending twice.
    if (!live() || std::exchange(status.active, true)) return;
    lend(type, status.loan);
    announce(type, true);
    if (!isBrief) the<Sound>().play(sounds[int(type)], {.side = sideOnScreen(fighter_->position())});
}

void AbnormalState::end(AbnormalType type) {
    Status& status = statuses_[int(type)];
    // Does not ask for `live()`, unlike `begin`: a loan must go back even while the fighter is
    // being hidden.
    if (!std::exchange(status.active, false)) return;
    status.loan.release();
    announce(type, false);
}

void AbnormalState::step() {
    for (int i = 0; i < abnormalTypeCount; ++i)
        if (statuses_[i].active && device().time() >= statuses_[i].end - roundingSlack)
            ExitAbnormalState(AbnormalType(i));
}

void AbnormalState::disabled() {
    // Goes past `decides()`, so each device clears its own fighter.
    for (int i = 0; i < abnormalTypeCount; ++i) end(AbnormalType(i));
    if (puffEffect) puffEffect->setActive(false);
}

void AbnormalState::lend(AbnormalType type, Loan& loan) {
    switch (type) {
        case AbnormalType::Dizzy:
            loan.set(*fighter_->playerDirection, &PlayerDirection::isDizzy, true).shown(*dizzyEffect, true);
            break;
        case AbnormalType::Disarm: loan.shown(*_objDisarm, true); break;
        case AbnormalType::Palsy:
            for (Body* const body : fighter_->figure()) loan.freeze(*body, Freeze::rotation);
            loan.shown(*palsyEffect, true);
            break;
        case AbnormalType::Nihility:
            fighter_->look->lendInvisibility(loan);
            // With his colliders off nothing would bear him, so his bodies are held too.
            fighter_->lendFreeze(loan, Freeze::all);
            for (Collider* const collider : fighter_->GetColliderList()) loan.on(*collider, false);
            break;
        case AbnormalType::Lessen:
            for (const Body* const body : fighter_->parts()) loan.scale(*body->object, lessenedScale);
            break;
        case AbnormalType::BigHead: loan.scale(*fighter_->tranHead, bigHeadScale); break;
    }
}

void AbnormalState::announce(AbnormalType type, bool begins) {
    if (live()) {
        const Vec2 place = (type == AbnormalType::BigHead ? fighter_->tranHead : fighter_->tranBodyUpper)->position();
        // Rests on the order of the enum: the values from 3 to 5 puff, at their beginning and at
        // their end.
        const bool changesShape = type >= AbnormalType::Nihility;
        if (changesShape) Fighter::showEffect(*puffEffect, place);
    }
    fighter_->onStatus(type, begins);
}
