// The statuses of one fighter. Each is a loan with a clock, so they overlap freely and leave nothing behind.
// Only the deciding device enters and ends them and keeps their clocks; it shows both to the other.
#pragma once

#include <array>

#include "battle/fighter/loan.h"
#include "battle/fighter/status/abnormal_type.h"
#include "engine/network/networked.h"

class Fighter;

class BaseAbnormalState : public engine::Networked {
public:
    virtual void EnterAbnormalState(AbnormalType /*abnormalType*/, float /*time*/) {}
    virtual void ExitAbnormalState(AbnormalType /*abnormalType*/) {}
};
BOOST_DESCRIBE_STRUCT(BaseAbnormalState, (), ())

class AbnormalState : public BaseAbnormalState {
public:
    engine::Ref<engine::Object> dizzyEffect, _objDisarm, palsyEffect, puffEffect;

    /// For `time` seconds from now. Entering again replaces the end; but `Lessen` and `BigHead` keep their first end,
    /// and `Palsy` is never made longer.
    void EnterAbnormalState(AbnormalType abnormalType, float time) override;
    void ExitAbnormalState(AbnormalType abnormalType) override;
    bool isIn(AbnormalType abnormalType) const { return statuses_[int(abnormalType)].active; }

    void created() override;
    void step() override;
    /// A fighter that is hidden is rid of them all.
    void disabled() override;

private:
    struct Status {
        bool active = false;
        double end = 0;
        Loan loan;
    };

    // Shown
    void begin(AbnormalType type, bool isBrief);
    void end(AbnormalType type);

    void lend(AbnormalType type, Loan& loan);
    void announce(AbnormalType type, bool begins);

    engine::Ref<Fighter> fighter_;
    std::array<Status, abnormalTypeCount> statuses_;
};
BOOST_DESCRIBE_STRUCT(AbnormalState, (BaseAbnormalState), (dizzyEffect, _objDisarm, palsyEffect, puffEffect))
