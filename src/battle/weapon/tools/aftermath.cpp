/*
 * Keeps a list of statuses and a list of loans, each entry with the device time at which it is
 * over. step drops what has run out, while endSkill and endAll take things back early.
 */
#include "battle/weapon/tools/aftermath.h"

#include "battle/fighter/status/abnormal_state.h"
#include "engine/core.h"

using namespace engine;

namespace weapons {

void Aftermath::afflict(Fighter& fighter, AbnormalType type, float seconds, Lasts lasts) {
    fighter.abnormalState->EnterAbnormalState(type, seconds);
    statuses_.push_back({&fighter, type, lasts, device().time() + seconds});
}

Loan& Aftermath::loanFor(float seconds) {
    TimedLoan& timed = loans_.emplace_back();
    // Half a step early, so that rounding in the clock cannot add a step.
    timed.until = device().time() + seconds - stepSeconds / 2;
    return timed.loan;
}

void Aftermath::step() {
    const auto isOver = [now = device().time()](const auto& entry) { return now >= entry.until; };
    // Only forgotten, not exited: the fighter was given the seconds on entering.
    std::erase_if(statuses_, isOver);
    loans_.remove_if(isOver);
}

void Aftermath::endSkill() { endStatuses(false); }

void Aftermath::endAll() {
    endStatuses(true);
    loans_.clear();
}

void Aftermath::endStatuses(bool all) {
    // The list is emptied before the walk, so that entries which stay can be pushed back without
    // disturbing it.
    for (const Status& status : std::exchange(statuses_, {})) {
        if (!all && status.lasts == Lasts::ItsTime) statuses_.push_back(status);
        else if (status.fighter) status.fighter->abnormalState->ExitAbnormalState(status.type);
    }
}

}  // namespace weapons
