// A sound that belongs to an object: it is heard from the object's side of the screen, and stops when that is hidden.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/sound/manner.h"

namespace engine {

/// For Manner::side: -1 at the left edge of the view, 1 at the right.
float sideOnScreen(Vec2 place);

class SoundSource : public Behaviour {
public:
    std::string sound;  // an effect or a set, as Sound::play takes it
    float volume = 1;   // on top of the player's setting
    float pitch = 1;
    bool loop = false;  // a loop follows volume, pitch and place while it plays
    bool playOnShow = false;

    /// `sound`, in place of whatever this source is playing. A hidden source plays nothing.
    void play();
    /// Another effect, once, on top of the rest.
    void playOnce(const std::string& effect);
    void stop();

    void enabled() override;
    void disabled() override { stop(); }
    void frame() override;

private:
    Manner manner(bool looping) const;

    VoiceId main_ = 0;
    std::vector<VoiceId> others_;
};
BOOST_DESCRIBE_STRUCT(SoundSource, (Behaviour), (sound, volume, pitch, loop, playOnShow, play, playOnce, stop))

}  // namespace engine
