// A bomb: counts down, then is a blast for a moment that hurts and throws each fighter in it once.
#pragma once

#include "battle/fighter/harm/hit_rule.h"
#include "battle/map/phased_piece.h"

/// Cues: "rest" while it counts, "blast".
class MapBomb : public PhasedPiece {
public:
    enum Phase { Counting, Bombing, Gone };

    float _activeTime = 3;
    float _bombTime = 0.3f;
    float radius = 0.6f;
    float blastRadius = 2.5f;
    float damage = 0;
    float knockBack = 11;  // metres a second

    void enabled() override { ResetMap(); }
    void triggerBegin(const engine::Contact& contact) override;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase + 1; }

    Striker striker_;
};
BOOST_DESCRIBE_STRUCT(MapBomb, (PhasedPiece), (_activeTime, _bombTime, radius, blastRadius, damage, knockBack))
