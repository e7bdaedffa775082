// A piece that goes through timed phases. Only the deciding device counts; all that is seen follows from `EnterPhase`.
#pragma once

#include "battle/map/map_sub_component.h"

class PhasedPiece : public MapSubComponent {
public:
    static constexpr float warningSeconds = 1;  // danger shows itself so long before it comes

    void EnterPhase(int phase);
    int phase() const { return phase_; }

    /// Enters phase 0.
    void ResetMap() override;
    void step() override;

protected:
    /// On both devices: shows the phase and returns its length in seconds.
    virtual float begin(int phase) = 0;
    virtual int phaseAfter(int phase) const = 0;
    /// In every step of the deciding device; `share` reaches 1 in the phase's last one.
    virtual void during(int /*phase*/, float /*share*/) {}

private:
    void enterNextPhase() { EnterPhase(phaseAfter(phase_)); }

    int phase_ = 0;
    int steps_ = 0;
    int length_ = 1;
};
BOOST_DESCRIBE_STRUCT(PhasedPiece, (MapSubComponent), ())
