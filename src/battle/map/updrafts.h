// Pieces that show and hide columns of rising water, wind or fire. The columns lift by their own effectors.
#pragma once

#include "battle/map/phased_piece.h"

/// Cues: "rest", "warn", "blow".
class MapFountain : public PhasedPiece {
public:
    enum Phase { Resting, Warning, Running };

    float _showTime = 3;
    float _intervalTime = 3;
    engine::Ref<engine::Object> _objShow;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase == Running ? Resting : phase + 1; }
};
BOOST_DESCRIBE_STRUCT(MapFountain, (PhasedPiece), (_showTime, _intervalTime, _objShow))

/// Whirlwinds that take turns. Streaks of wind come from the side of the one that blows.
class MapWind : public PhasedPiece {
public:
    float _startTime = 3;
    float _stateTime = 3;
    std::vector<engine::Ref<engine::Object>> _whirlwind;
    engine::Ref<engine::Object> _objWarning;  // lies where the next one will rise
    engine::Ref<engine::Object> _windines;    // the streaks, as they come from the left; may be missing

    void ResetMap() override;

private:
    // Phase 0 is the calm at the start; then each wind has two, its warning and its blowing.
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase + 1; }
    void ChangeWindActive(const engine::Object* blowing);

    int firstWind_ = 0;
};
BOOST_DESCRIBE_STRUCT(MapWind, (PhasedPiece), (_startTime, _stateTime, _whirlwind, _objWarning, _windines))

enum class MapDragonMonsterType { Hide, Show, Storage, Dizzy };

/// Hides, shows itself, draws breath and blasts. Cues: "rest", "show", "warn", "blow", "hide".
class MapDragonMonster : public PhasedPiece {
public:
    float _hideTime = 3;
    float _showTime = 2;
    float _storageTime = 4;
    float _dizzyTime = 2;
    engine::Ref<engine::Object> _objWarning;
    engine::Ref<engine::Object> _objUpPower, _objUpPower2;

    void ResetMap() override;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override { return phase == int(MapDragonMonsterType::Dizzy) ? 0 : phase + 1; }
};
BOOST_DESCRIBE_STRUCT(MapDragonMonster, (PhasedPiece),
                      (_hideTime, _showTime, _storageTime, _dizzyTime, _objWarning, _objUpPower, _objUpPower2))
