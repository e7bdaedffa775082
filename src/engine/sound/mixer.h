// Adds the effects to the music, and decides which of them are heard when too many come at once.
// Plain arithmetic: it knows no sound card and no thread.
#pragma once

#include <deque>
#include <span>
#include <string>
#include <vector>

#include "engine/sound/manner.h"

namespace engine {

/// A decoded effect.
struct Recording {
    std::vector<std::int16_t> samples;  // mono, at Mixer::rate
    std::string hitKind = {};           // empty unless it is a hit; hits of one kind share a limit
    bool kept = false;                  // never pushed out by another
};

class Mixer {
public:
    static constexpr int rate = 44100;
    static constexpr std::size_t mostVoices = 16;

    struct Levels {
        float effects = 1;
        float music = 1;
        float effectPitch = 1;
    };

    /// False if it has to give way to what is playing. The recording must outlive its playing.
    bool start(VoiceId id, const Recording& recording, const Manner& manner);
    void adjust(VoiceId id, const Manner& manner);
    /// Fades it out.
    void stop(VoiceId id);
    bool isPlaying(VoiceId id) const;

    /// Holds the effects that are playing now; those started later, the pause menu's for one, are heard.
    void hold(bool held);
    void dropHeld();
    void setLevels(const Levels& levels) { levels_ = levels; }

    /// `stereo` comes in holding the music, left and right in turns, and leaves as what is heard.
    void mix(std::span<float> stereo);

private:
    struct Voice {
        VoiceId id;
        const Recording* recording;
        Manner manner;
        double place = 0;
        float fade = 1;
        bool stopping = false;
        bool held = false;
        bool over = false;
    };
    struct Beginning {
        const Recording* recording;
        double time;
    };

    bool admits(const Recording& recording, const Manner& manner);
    bool makeRoom();
    std::size_t countHeard() const;
    void add(Voice& voice, std::span<float> stereo) const;
    void limit(std::span<float> stereo);

    std::vector<Voice> voices_;  // oldest first
    std::deque<Beginning> recent_;
    Levels levels_;
    double time_ = 0;  // seconds mixed
    float musicGain_ = 0;
    float limiterGain_ = 1;
};

}  // namespace engine
