/*
 * Switches rising columns, warning marks and wind streaks on and off as the phases of the map
 * pieces begin. A piece's begin sets the scene for one phase and returns how many seconds it
 * lasts, and its phaseAfter names the phase that follows.
 */
#include "battle/map/updrafts.h"

#include "battle/map/traps.h"
#include "engine/core.h"
#include "engine/services/random.h"

using namespace engine;

namespace {
const Registered<MapFountain> registeredFountain;
const Registered<MapWind> registeredWind;
const Registered<MapDragonMonster> registeredMonster;
}  // namespace

float MapFountain::begin(int phase) {
    _objShow->setActive(phase == Running);
    switch (phase) {
        // The warning is taken out of the interval, so rest and warning together last
        // _intervalTime.
        case Resting: cue("rest"); return _intervalTime - warningSeconds;
        case Warning: cue("warn"); return warningSeconds;
        default: cue("blow"); return _showTime;
    }
}

void MapWind::ResetMap() {
    // Drawn before the base reset, so that a phase begun from there on already counts from the new
    // first wind.
    firstWind_ = the<Random>().range(0, int(_whirlwind.size()));
    PhasedPiece::ResetMap();
}

float MapWind::begin(int phase) {
    const bool warns = phase % 2 == 1;
    _objWarning->setActive(warns);
    // Without whirlwinds every phase is a calm one, which also keeps the modulo below from
    // dividing by zero.
    if (phase == 0 || _whirlwind.empty()) {
        ChangeWindActive(nullptr);
        return _startTime - warningSeconds;
    }
    // Two phases share a wind. With three winds and firstWind_ 2, phases 1 and 2 give wind 2,
    // phases 3 and 4 wind 0.
    const Object& wind = *_whirlwind[(firstWind_ + (phase - 1) / 2) % _whirlwind.size()];
    // The earlier wind blows on while the next one is announced, so it lasts _stateTime in all.
    if (warns) _objWarning->setPosition(wind.position());
    else ChangeWindActive(&wind);
    return warns ? warningSeconds : _stateTime - warningSeconds;
}

void MapWind::ChangeWindActive(const Object* blowing) {
    for (Object* const wind : _whirlwind) wind->setActive(wind == blowing);
    traps::show(_windines, blowing);
    if (_windines && blowing) _windines->setTilt({0, blowing->position().x < 0 ? 0.0f : 180.0f});
}

void MapDragonMonster::ResetMap() {
    EnterPhase(int(MapDragonMonsterType::Hide));
    cue("rest");  // at once, instead of sinking back
}

float MapDragonMonster::begin(int phase) {
    using enum MapDragonMonsterType;
    const auto type = MapDragonMonsterType(phase);
    traps::show(_objWarning, type == Storage);
    traps::show(_objUpPower, type == Dizzy);
    traps::show(_objUpPower2, type == Dizzy);
    switch (type) {
        case Hide: cue("hide"); return _hideTime;
        case Show: cue("show"); return _showTime;
        case Storage: cue("warn"); return _storageTime;
        default: cue("blow"); return _dizzyTime;
    }
}
