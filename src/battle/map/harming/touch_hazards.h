// What harms by touch: scenery that hurts, and zones that give a status.
#pragma once

#include "battle/fighter/harm/hit_rule.h"
#include "battle/fighter/status/abnormal_type.h"
#include "battle/map/map_sub_component.h"

/// Solid or a trigger. One mishap makes many touches, so each fighter is left alone for a while after the first.
/// Cues: "rest", "touch".
class TouchHazard : public MapSubComponent {
public:
    float _damage = 0;
    float knockBack = 0;  // metres a second
    float graceTime = 0;  // 0: every new touch of every part counts
    HitRule rule{.byZone = false, .pause = 0};

    void ResetMap() override;
    void contactBegin(const engine::Contact& contact) override;
    void triggerBegin(const engine::Contact& contact) override { contactBegin(contact); }

protected:
    /// Returns for how many seconds that lasts; the grace begins afterwards.
    virtual float afflict(Fighter&) { return 0; }

private:
    void showTouch() { cue("touch"); }

    std::map<int, double> sparedUntil_;  // by player index
    Striker striker_;
};
BOOST_DESCRIBE_STRUCT(TouchHazard, (MapSubComponent), (_damage, knockBack, graceTime, rule))

/// Spikes, saws, embers. A loose one ends where it meets another.
class SceneDamageObject : public TouchHazard {
public:
    void contactBegin(const engine::Contact& contact) override;
};
BOOST_DESCRIBE_STRUCT(SceneDamageObject, (TouchHazard), ())

class MapAbnormalState : public TouchHazard {
public:
    AbnormalType abnormalType = AbnormalType::Dizzy;
    float time = 1;

private:
    float afflict(Fighter& fighter) override;
};
BOOST_DESCRIBE_STRUCT(MapAbnormalState, (TouchHazard), (abnormalType, time))
