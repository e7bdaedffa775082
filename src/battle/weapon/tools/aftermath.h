// What a weapon has done to fighters and has to take back: statuses that still last, and loans that end by time.
// Neither rests while its wielder is disarmed. Every copy of the weapon keeps its own.
#pragma once

#include <list>

#include "battle/fighter/fighter.h"

namespace weapons {

/// How long a status may last beside its seconds. The weapon's reset ends any.
enum class Lasts { ItsTime, WhileSkillRuns };
BOOST_DESCRIBE_ENUM(Lasts, ItsTime, WhileSkillRuns)

class Aftermath {
public:
    void afflict(Fighter&, AbnormalType, float seconds, Lasts);
    Loan& loanFor(float seconds);

    void step();
    void endSkill();
    void endAll();

private:
    struct Status {
        engine::Ref<Fighter> fighter;
        AbnormalType type;
        Lasts lasts;
        double until;
    };
    struct TimedLoan {
        Loan loan;
        double until = 0;
    };

    void endStatuses(bool all);

    std::vector<Status> statuses_;
    std::list<TimedLoan> loans_;
};

/// For "each fighter once".
class EachOnce {
public:
    /// True the first time that it is asked for this fighter.
    bool take(const Fighter& fighter) { return !std::exchange(taken_[fighter.playerIndex], true); }
    bool has(const Fighter& fighter) const { return taken_[fighter.playerIndex]; }
    void clear() { taken_ = {}; }

private:
    std::array<bool, engine::layers::fighters> taken_{};
};

}  // namespace weapons
