// How one sound effect is played.
#pragma once

#include <cstdint>

namespace engine {

struct Manner {
    float volume = 1;    // the levels are in the files: 1 is right unless there is a reason
    float pitch = 1;     // 2 is an octave up, and twice as fast
    float side = 0;      // -1 at the left edge of the screen, 1 at the right
    bool loop = false;   // until it is stopped
    bool minor = false;  // steps and swings of computer players: left out when much else is heard
};

/// Names one playing of an effect; 0 names none.
using VoiceId = std::uint64_t;

}  // namespace engine
