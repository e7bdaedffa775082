// The sound card: it reads the Ogg files, plays the music, and runs the mixer on its own thread.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/sound/effect_catalogue.h"
#include "engine/sound/mixer.h"

struct _Mix_Music;

namespace engine {

class Loudspeaker {
public:
    /// None on a machine without a sound card or an Ogg decoder. The effects are all that it will be asked for.
    static std::unique_ptr<Loudspeaker> open(const std::vector<Effect>& effects);
    ~Loudspeaker();

    /// Empty if the file cannot be read.
    const Recording& recording(const Effect& effect);
    /// In a ring. An empty path is silence.
    void playMusic(const std::filesystem::path& file);
    /// Music and effects stand still, and go on where they were.
    void setSuspended(bool suspended);

    /// The next seconds at once, for tools that measure them. The card is silent from then on.
    MixReport record(float seconds);

    /// The only way to the mixer, which the card's thread uses too.
    void withMixer(const std::function<void(Mixer&)>& work);

private:
    struct Tape {
        std::filesystem::path file;
        Recording recording;
        std::once_flag decoded = {};
        std::string fault = {};
    };

    explicit Loudspeaker(const std::vector<Effect>& effects);
    static void fill(void* self, unsigned char* stream, int bytes);
    static void decode(Tape&);
    void playAlong(std::span<float> stereo);

    std::map<std::string, Tape> tapes_;  // its entries stay the same, since two threads read it
    std::atomic<bool> closing_ = false;
    std::thread decoder_;
    _Mix_Music* music_ = nullptr;
    std::filesystem::path musicFile_;
    /// The music as `record` plays it, since SDL's own goes by the clock.
    struct {
        std::filesystem::path file;
        std::vector<float> samples;
        std::size_t place = 0;
    } reel_;
    std::mutex mutex_;
    Mixer mixer_;
    bool suspended_ = false;
};

}  // namespace engine
