/*
 * Three threads meet here: the caller's, one that decodes all effects ahead of time, and SDL's,
 * which calls fill with the music already in the buffer. A once_flag for each tape lets whoever
 * comes first decode it while the other waits. The mutex guards the mixer and the suspended flag
 * between caller and card. SDL's device must be open before the constructor runs, since decoding
 * converts to the device's format, and until the destructor has freed the music.
 */
#include "engine/sound/loudspeaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/services/format.h"

namespace engine {
namespace {

constexpr int bufferFrames = 512;  // 12 ms: a hit is heard in the frame that shows it

std::span<float> samplesIn(unsigned char* bytes, std::size_t count) {
    return {reinterpret_cast<float*>(bytes), count / sizeof(float)};
}

void quit() {
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}  // namespace

std::unique_ptr<Loudspeaker> Loudspeaker::open(const std::vector<Effect>& effects) {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return nullptr;
    // No changes to the format are allowed (the last 0), so SDL converts if the card differs, and
    // fill and decode can count on stereo floats at Mixer::rate.
    if (Mix_Init(MIX_INIT_OGG) == 0 ||
        Mix_OpenAudioDevice(Mixer::rate, AUDIO_F32SYS, 2, bufferFrames, nullptr, 0) != 0) {
        quit();
        return nullptr;
    }
    std::unique_ptr<Loudspeaker> speaker(new Loudspeaker(effects));
    Mix_SetPostMix(&Loudspeaker::fill, speaker.get());
    return speaker;
}

Loudspeaker::Loudspeaker(const std::vector<Effect>& effects) {
    // Built in place, as a once_flag cannot be moved. Map nodes stay put, so the mixer may keep
    // pointers to the recordings.
    for (const Effect& effect : effects)
        tapes_.try_emplace(effect.name, effect.file, Recording{{}, effect.hitKind, effect.kept, effect.name});
    // The first file sets up SDL's decoder and converter, without a lock: so it is read before two threads read files.
    if (!tapes_.empty()) std::call_once(tapes_.begin()->second.decoded, decode, tapes_.begin()->second);
    // A long one takes as long as a frame may last, so they are ready before anybody needs them.
    decoder_ = std::thread([this] {
        for (auto& [name, tape] : tapes_) {
            // Looked at between files, so the destructor waits for one decoding at most.
            if (closing_) return;
            std::call_once(tape.decoded, decode, tape);
        }
    });
}

Loudspeaker::~Loudspeaker() {
    closing_ = true;
    decoder_.join();
    // The callback goes before the members it uses do.
    Mix_SetPostMix(nullptr, nullptr);
    playMusic({});
    Mix_CloseAudio();
    quit();
}

void Loudspeaker::fill(void* self, unsigned char* stream, int bytes) {
    Loudspeaker& speaker = *static_cast<Loudspeaker*>(self);
    const std::span<float> stereo = samplesIn(stream, bytes);
    const std::lock_guard lock(speaker.mutex_);
    if (speaker.suspended_) std::ranges::fill(stereo, 0.f);
    else speaker.mixer_.mix(stereo);
}

void Loudspeaker::decode(Tape& tape) {
    const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(Mix_LoadWAV(tape.file.c_str()), Mix_FreeChunk);
    if (!chunk) {
        // Kept rather than logged, since this may be the decoder's thread. SDL's error text
        // belongs to the thread that failed, so it is fetched here.
        tape.fault = format("{0}: {1}", tape.file.string(), Mix_GetError());
        return;
    }
    const std::span<float> stereo = samplesIn(chunk->abuf, chunk->alen);
    std::vector<std::int16_t>& mono = tape.recording.samples;
    // Two floats make one sample: 0.5 and 0.25 average to 0.375, stored as 12287.
    mono.resize(stereo.size() / 2);
    for (std::size_t i = 0; i < mono.size(); ++i)
        mono[i] = std::int16_t(std::clamp((stereo[2 * i] + stereo[2 * i + 1]) / 2, -1.f, 1.f) * 32767);
}

const Recording& Loudspeaker::recording(const Effect& effect) {
    // Throws for an effect that was not given to open.
    Tape& tape = tapes_.at(effect.name);
    std::call_once(tape.decoded, decode, tape);
    // The exchange empties the fault, so each is logged once.
    if (!tape.fault.empty()) logError(std::exchange(tape.fault, {}));
    return tape.recording;
}

void Loudspeaker::playMusic(const std::filesystem::path& file) {
    Mix_FreeMusic(music_);
    music_ = nullptr;
    musicFile_ = file;
    if (file.empty()) return;
    constexpr int forEver = -1;
    music_ = Mix_LoadMUS(file.c_str());
    if (!music_ || Mix_PlayMusic(music_, forEver) != 0) logError(format("{0}: {1}", file.string(), Mix_GetError()));
}

void Loudspeaker::setSuspended(bool suspended) {
    // Outside the mutex: the callback runs under SDL's audio lock and then takes the mutex, so
    // calling SDL while holding it could end in a deadlock.
    suspended ? Mix_PauseMusic() : Mix_ResumeMusic();
    const std::lock_guard lock(mutex_);
    suspended_ = suspended;
}

MixReport Loudspeaker::record(float seconds) {
    // With the callback gone no other thread touches the mixer, so no lock is needed below.
    Mix_SetPostMix(nullptr, nullptr);
    MixReport report{.stereo = std::vector<float>(2 * std::size_t(std::lround(seconds * Mixer::rate)))};
    // The music must be in the buffer first, since mix adds the effects to what it finds there.
    playAlong(report.stereo);
    mixer_.reportTo(&report);
    mixer_.mix(report.stereo);
    mixer_.reportTo(nullptr);
    return report;
}

void Loudspeaker::playAlong(std::span<float> stereo) {
    if (reel_.file != musicFile_) {
        reel_ = {.file = musicFile_};
        const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(Mix_LoadWAV(musicFile_.c_str()),
                                                                         Mix_FreeChunk);
        if (chunk) std::ranges::copy(samplesIn(chunk->abuf, chunk->alen), std::back_inserter(reel_.samples));
    }
    if (reel_.samples.empty()) return;
    for (float& sample : stereo) {
        // The place outlasts the call, so the next recording goes on where this one ended.
        sample = reel_.samples[reel_.place];
        reel_.place = (reel_.place + 1) % reel_.samples.size();
    }
}

void Loudspeaker::withMixer(const std::function<void(Mixer&)>& work) {
    // The card's thread waits while work runs, so it should be short, and it must not call
    // withMixer again: the mutex is not recursive.
    const std::lock_guard lock(mutex_);
    work(mixer_);
}

}  // namespace engine
