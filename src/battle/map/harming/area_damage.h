// A trigger that hurts at a fixed pace. The pace is the area's: all who are in it share one hit.
#pragma once

#include "battle/fighter/harm/hit_rule.h"
#include "engine/core/component.h"

class AreaDamage : public engine::Behaviour {
public:
    int timeSpan = 0;  // steps between two hits
    float damage = 0;  // half of it is taken, on the LAN a quarter
    HitRule rule{.shieldSpares = false};

    void enabled() override { timeSpanCount = 0; }
    void step() override { timeSpanCount = std::max(0, timeSpanCount - 1); }
    void triggerStay(const engine::Contact& contact) override;

private:
    int timeSpanCount = 0;
};
BOOST_DESCRIBE_STRUCT(AreaDamage, (), (timeSpan, damage, rule))
