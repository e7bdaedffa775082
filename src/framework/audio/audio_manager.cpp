#include "framework/audio/audio_manager.h"

#include <algorithm>

#include "engine/sound/sound.h"

namespace Audio {
namespace {

constexpr const char* battleSong = "BattleSong";
constexpr const char* otherBattleSong = "BattleSong2";

engine::Sound& sound() { return engine::the<engine::Sound>(); }

float fromSetting(float value) { return std::clamp(value / 10, 0.f, 1.f); }

}  // namespace

AudioManager& AudioManager::Instance() { return engine::the<AudioManager>(); }

void AudioManager::PlayAudioEffect(std::string_view clip, float volumeScale) {
    sound().play(clip, {.volume = volumeScale});
}

void AudioManager::PlayBGAudio(const std::string& audioName) {
    const std::string name = audioName.empty() ? battleSong : audioName;
    if (name == musicAskedFor_ || !sound().hasMusic(name)) return;
    musicAskedFor_ = name;
    // Every other match has the second tune. Rounds ask for what is playing already, so it never changes within one.
    const bool otherTune = name == battleSong && ++battles_ % 2 == 0;
    sound().playMusic(otherTune ? otherBattleSong : name);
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

void AudioManager::apply() const {
    sound().musicVolume = music_.mute ? 0 : music_.volume;
    sound().effectVolume = effects_.mute ? 0 : effects_.volume;
}

}  // namespace Audio
