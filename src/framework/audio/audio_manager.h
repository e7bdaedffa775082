// The game's one way to music and sound effects: Audio::AudioManager::Instance().PlayAudioEffect("click").
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Audio {

/// A clip is the name of a file in assets/Audio/Effect, or of a set of them without the number ("hurt_blade").
using AudioClip = std::string;

class AudioManager {
public:
    static AudioManager& Instance();

    /// Once. An empty or unknown clip plays nothing.
    void PlayAudioEffect(std::string_view clip, float volumeScale = 1);
    /// Music from assets/Audio; no name means "BattleSong", and an unknown one changes nothing. "BattleSong",
    /// "BattleSong2" and so on take turns: asked for again, a tune goes on until it has played for two minutes.
    void PlayBGAudio(const std::string& audioName = {});

    // On the settings' scale of 0 to 10.
    void SetBgmVolume(float value);
    void SetAudioVolume(float value);
    void SetBgmMute(bool mute);
    void SetAudioMute(bool mute);

    /// 0 to 1. Every SoundSource follows it already: copied onto one, it would count twice.
    float GetAudioVolume() const { return effects_.volume; }

private:
    struct Channel {
        float volume = 1;
        bool mute = false;
    };

    void apply() const;
    std::string nextTune(const std::string& name);

    Channel music_;
    Channel effects_;
    std::string musicAskedFor_;
    double musicBegan_ = 0;
    std::map<std::string, int> lastTunes_;  // their numbers
};

}  // namespace Audio
