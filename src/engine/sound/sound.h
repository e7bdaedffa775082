// Effects and music: the<Sound>().play("jump"). Silent until the loudspeaker is opened, yet a test reads what was
// played. A missing sound is silence. docs/sound.md has the rules of the mix.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/device.h"
#include "engine/sound/manner.h"

namespace engine {

class EffectCatalogue;
class Loudspeaker;
struct Effect;
struct MixReport;

class Sound : public Thing {
public:
    struct Played {
        std::string name;    // as it was asked for
        std::string effect;  // as it was drawn from the set
        Manner manner;       // as it was asked for
    };

    Sound();
    ~Sound() override;

    /// The game's window does this. False, and all stays silent, without a sound card.
    bool openLoudspeaker();

    /// What would be heard in the next seconds, for tools that measure it. Needs the loudspeaker, which is silent from
    /// then on.
    MixReport record(float seconds);

    /// `name` is a file in assets/Audio/Effect without its ending, or a set of them without the number: "jump" draws
    /// one of jump1 to jump3, never the same twice running. What has no notes varies a little in pitch and volume.
    VoiceId play(std::string_view name, const Manner& manner = {});
    void adjust(VoiceId voice, const Manner& manner);
    void stop(VoiceId voice);
    bool hasEffect(std::string_view name) const;

    /// `name` is a file in assets/Audio without its ending; it fades in and plays in a ring. If there is no such file,
    /// or it is playing already, nothing changes.
    void playMusic(const std::string& name);
    bool hasMusic(const std::string& name) const;
    const std::string& music() const { return music_; }
    /// Takes the music back for a moment, to make room for a heavy blow.
    void duckMusic();

    /// Everything stands still while the game is in the background.
    void setSuspended(bool suspended);
    bool suspended() const { return suspended_; }

    /// The latest effects, oldest first, whether or not they could be heard.
    const std::deque<Played>& played() const { return played_; }
    int timesPlayed(std::string_view name) const;
    void forgetPlayed() { played_.clear(); }

    // The player's settings, 0 to 1. They apply to every sound, also to those of a SoundSource.
    float effectVolume = 1;
    float musicVolume = 1;

private:
    void follow();
    void dropHeld();
    const Effect* draw(std::string_view name);
    void fadeMusic(float seconds);
    void tellMixer();

    std::unique_ptr<EffectCatalogue> catalogue_;
    std::unique_ptr<Loudspeaker> speaker_;
    std::map<std::string, int, std::less<>> lastDrawn_;
    std::deque<Played> played_;
    VoiceId lastVoice_ = 0;
    std::string music_;
    std::string musicHeard_;  // differs from music_ while the old piece fades out
    float musicFade_ = 0;
    float duckLeft_ = 0;
    bool holding_ = false;
    bool suspended_ = false;
};

}  // namespace engine
