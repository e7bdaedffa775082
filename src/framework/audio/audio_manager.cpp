/*
 * Chooses which tune plays and turns the player's settings into the volumes of the engine's sound,
 * which does the playing. Each setter stores its value and then applies both channels.
 */
#include "framework/audio/audio_manager.h"

#include <algorithm>

#include "engine/sound/sound.h"

namespace Audio {
namespace {

constexpr double heardEnough = 120;  // seconds

engine::Sound& sound() { return engine::the<engine::Sound>(); }

// 7 becomes 0.7; 12 becomes 1.
float fromSetting(float value) { return std::clamp(value / 10, 0.f, 1.f); }

}  // namespace

AudioManager& AudioManager::Instance() { return engine::the<AudioManager>(); }

void AudioManager::PlayAudioEffect(std::string_view clip, float volumeScale) {
    sound().play(clip, {.volume = volumeScale});
}

void AudioManager::PlayBGAudio(const std::string& audioName) {
    const std::string name = audioName.empty() ? "BattleSong" : audioName;
    const double now = engine::device().time(engine::Clock::real);
    // Every round asks, so a tune ends with a round, and not before its later sections had their turn.
    const bool goesOn = name == musicAskedFor_ && now - musicBegan_ < heardEnough;
    // Leaves before anything is remembered, so an unknown name neither stops the current tune nor
    // restarts its two minutes.
    if (goesOn || !sound().hasMusic(name)) return;
    // The name as asked for, not the numbered tune, because the next request is compared with it.
    musicAskedFor_ = name;
    musicBegan_ = now;
    sound().playMusic(nextTune(name));
}

// The first call gives "BattleSong", the second "BattleSong2" if it exists. At the first missing
// number the count returns to 1 and the plain name plays.
std::string AudioManager::nextTune(const std::string& name) {
    int& number = lastTunes_[name];
    const std::string next = name + std::to_string(++number);
    if (number > 1 && sound().hasMusic(next)) return next;
    number = 1;
    return name;
}

void AudioManager::SetBgmVolume(float value) {
    music_.volume = fromSetting(value);
    apply();
}

void AudioManager::SetAudioVolume(float value) {
    effects_.volume = fromSetting(value);
    apply();
}

void AudioManager::SetBgmMute(bool mute) {
    music_.mute = mute;
    apply();
}

void AudioManager::SetAudioMute(bool mute) {
    effects_.mute = mute;
    apply();
}

// Muting leaves the stored volume alone, so unmuting brings it back.
void AudioManager::apply() const {
    sound().musicVolume = music_.mute ? 0 : music_.volume;
    sound().effectVolume = effects_.mute ? 0 : effects_.volume;
}

}  // namespace Audio
