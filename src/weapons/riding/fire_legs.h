// Fire legs: burning boots, and empty hands. In the skill the stick pulls the left foot at twice the speed, soon he
// jumps in the air at will, and whom he kicks catches fire.
#pragma once

#include "battle/weapon/logic.h"
#include "engine/core/colour.h"

namespace weapons::logic {

/// The fire on a kicked fighter.
class FireLegDamage : public Follower {
public:
    int timeToDesactive = 150;  // steps
    int stepsPerBurn = 25;
    float damage = 0.01f;
    HitRule rule{.byZone = false};

    void kindle(Fighter&);

    void step() override;

private:
    Ref<Fighter> burning_;
    int time = 0;
};
BOOST_DESCRIBE_STRUCT(FireLegDamage, (Follower), (timeToDesactive, stepsPerBurn, damage, rule))

class FireLegs : public Logic {
public:
    struct Rules {
        bool readySoundAlsoAtStart = false;
    } rules;

    float _stateTime = 4;
    float _waitTime = 4;
    float _jumpTime = 1;
    float _skillSpeed = 40;
    std::vector<Ref<engine::Object>> boots;  // their looks
    std::vector<Ref<engine::Visual>> _readyEffects;
    engine::Colour readyColour{0, 0, 1, 1};
    std::array<Ref<FireLegDamage>, engine::layers::fighters> _allFireEffect;  // by the index of whom it burns
    std::string _skillReadyclip;

private:
    void useSkill() override { runSkill(_stateTime, _waitTime); }
    void touched(const engine::Contact&) override;
    void phaseBegan(Phase) override;
    void everyStep() override;

    // Shown
    void AddFire(Fighter* fighter) { _allFireEffect.at(fighter->playerIndex)->kindle(*fighter); }

    bool wasThrownBack_ = false;  // by the ceiling, in this use: the air carries him no more

    BOOST_DESCRIBE_CLASS(FireLegs, (Logic),
                         (_stateTime, _waitTime, _jumpTime, _skillSpeed, boots, _readyEffects, readyColour,
                          _allFireEffect, _skillReadyclip),
                         (), ())
};

}  // namespace weapons::logic
