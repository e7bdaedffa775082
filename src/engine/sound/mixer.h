// Adds the effects to the music, and decides which of them are heard when too many come at once.
// Plain arithmetic: it knows no sound card and no thread.
#pragma once

#include <deque>
#include <map>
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
    std::string name = {};
};

/// What some time of the mix was made of: for tools that measure it.
struct MixReport {
    struct Share {
        int times = 0;      // begun
        double energy = 0;  // the sum of its squares
    };
    std::vector<float> stereo;  // as it is heard, left and right in turns
    std::map<std::string, Share> effects;
    std::size_t limited = 0;  // samples on each side that the limiter took back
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
    /// Into this one goes what `mix` does from now on, until it is told another or none.
    void reportTo(MixReport* report) { report_ = report; }

private:
    struct Voice {
        VoiceId id;
        const Recording* recording;
        Manner manner;
        double place = 0;
        float age = 0;  // seconds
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
    void calmDown(std::span<float> effects);
    void limit(std::span<float> stereo);

    std::vector<Voice> voices_;  // oldest first
    std::deque<Beginning> recent_;
    Levels levels_;
    double time_ = 0;  // seconds mixed
    float musicGain_ = 0;
    std::vector<float> effects_;
    float crowd_ = 0;  // the effects' power, smoothed
    float crowdGain_ = 1;
    float limiterGain_ = 1;
    MixReport* report_ = nullptr;
};

}  // namespace engine
