/*
 * Counts the steps of a phase and, after its last, enters the next on both devices.
 */
#include "battle/map/phased_piece.h"

#include "engine/core.h"

void PhasedPiece::EnterPhase(int phase) {
    phase_ = phase;
    steps_ = 0;
    // At least one step, so `share` never divides by zero.
    length_ = std::max(1, int(std::lround(begin(phase) / engine::stepSeconds)));
}

void PhasedPiece::ResetMap() {
    cue("rest");
    EnterPhase(0);
}

void PhasedPiece::step() {
    if (!running()) return;
    during(phase_, float(++steps_) / float(length_));
    if (steps_ >= length_) show<&PhasedPiece::enterNextPhase>();
}
