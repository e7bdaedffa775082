// Blocks that stand a number of blows, and the hammer that deals them, one block after the other.
#pragma once

#include "battle/map/phased_piece.h"

namespace engine {
class Sprite;
}

/// Cues: "rest", "warn", "hit".
class CrushableBlock : public MapSubComponent {
public:
    int _crushableCount = 1;
    engine::Ref<engine::Sprite> _spriteRenderer;
    std::vector<std::string> _spriteBlocks;  // with one hit left, with two, ...

    /// It is the next one to be struck.
    void Threaten() { cue("warn"); }
    void Crush(int count);

    void ResetMap() override;

private:
    void showDamage();

    int _tempCount = 0;
};
BOOST_DESCRIBE_STRUCT(CrushableBlock, (MapSubComponent), (_crushableCount, _spriteRenderer, _spriteBlocks))

/// Its body is kinematic. It takes aim from above, which is the warning, and then drops. Cues: "rest", "strike".
class BlockDestroyer : public PhasedPiece {
public:
    enum Phase { Aiming, Striking };

    std::vector<engine::Ref<CrushableBlock>> _targets;  // in the order of its blows
    float _cdtime = 3;
    float _speed = 2;  // the share of the way to its post that it would cover in a second
    float strikeTime = 0.5f;
    float reach = 1;                         // from its origin down to its face
    engine::Ref<engine::Object> _objAttack;  // hurts; there only while it drops

    void ResetMap() override;
    void created() override;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase == Aiming && _curTarget ? Striking : Aiming; }
    void during(int phase, float share) override;
    void chooseTarget();

    engine::Vec2 home_;
    engine::Ref<CrushableBlock> _curTarget;
    std::size_t _targetIndex = 0;
};
BOOST_DESCRIBE_STRUCT(BlockDestroyer, (PhasedPiece), (_targets, _cdtime, _speed, strikeTime, reach, _objAttack))
