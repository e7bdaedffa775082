/*
 * play picks a file, remembers it and hands it to the loudspeaker's mixer; the number it returns
 * is what adjust and stop go by. Music is only wished for in playMusic: follow, called on the
 * device's onSend, fades the old piece out, swaps files and fades the new one in. tellMixer turns
 * volumes, ducking and the time scale into levels, and holds the effects when time stands still.
 * Without a loudspeaker effects are still drawn, numbered and remembered, but nothing sounds.
 */
#include "engine/sound/sound.h"

#include <algorithm>

#include "engine/core/scenes.h"
#include "engine/services/random.h"
#include "engine/sound/loudspeaker.h"

namespace engine {
namespace {

// timesPlayed therefore looks back over the last 1000 only.
constexpr std::size_t mostRemembered = 1000;
constexpr float pitchSpread = 0.04f;
constexpr float softestVariation = 0.84f;  // -1.5 dB
constexpr float musicLevel = 1.88f;        // 5.5 dB above its files, whose peaks leave room for that
constexpr float musicFadeSeconds = 0.3f;   // out, and again in
constexpr float duckSeconds = 0.25f;
constexpr float duckedVolume = 0.71f;  // -3 dB
constexpr float pausedMusicVolume = 0.5f;
constexpr float slowestPitch = 0.8f;

std::filesystem::path musicFile(const std::string& name) { return device().assetFile("Audio/" + name + ".ogg"); }

Manner varied(Manner manner) {
    // Drawn from LooksRandom, so a sound that is played leaves the numbers of Random untouched.
    Random& random = the<LooksRandom>();
    manner.pitch *= random.range(1 - pitchSpread, 1 + pitchSpread);
    manner.volume *= random.range(softestVariation, 1.f);
    return manner;
}

}  // namespace

Sound::Sound() : catalogue_(std::make_unique<EffectCatalogue>(device().assetFile("Audio"))) {
    device().onSend.add(this, &Sound::follow);
    the<Scenes>().onCleared.add(this, &Sound::dropHeld);
}

Sound::~Sound() = default;

bool Sound::openLoudspeaker() {
    // Once open it stays; after a failure the next call tries again.
    if (!speaker_) speaker_ = Loudspeaker::open(catalogue_->all());
    return speaker_ != nullptr;
}

// Only after openLoudspeaker has returned true.
MixReport Sound::record(float seconds) { return speaker_->record(seconds); }

const Effect* Sound::draw(std::string_view name) {
    const std::vector<Effect>& set = catalogue_->find(name);
    const int size = int(set.size());
    if (size < 2) return set.empty() ? nullptr : &set.front();
    int& last = lastDrawn_[std::string(name)];
    // A step of 1 to size - 1 never lands on the same entry twice running. With three entries,
    // last 2 and step 1 give (2 + 1) % 3 = 0.
    last = (last + the<LooksRandom>().range(1, size)) % size;
    return &set[last];
}

VoiceId Sound::play(std::string_view name, const Manner& manner) {
    const Effect* effect = draw(name);
    if (!effect) return 0;
    played_.push_back({std::string(name), effect->name, manner});
    if (played_.size() > mostRemembered) played_.pop_front();
    const VoiceId voice = ++lastVoice_;
    // While suspended a single effect is dropped, but a loop is started, to be heard afterwards.
    // The number is returned either way; the mixer ignores those it does not know.
    if (!speaker_ || (suspended_ && !manner.loop)) return voice;

    const Recording& recording = speaker_->recording(*effect);
    // adjust sets a manner just as given, so a loop varied here would jump in pitch and volume at
    // its first adjustment.
    const Manner heard = effect->hasNotes || manner.loop ? manner : varied(manner);
    tellMixer();  // a pause that began in this frame must not hold what is played after it
    speaker_->withMixer([&](Mixer& mixer) { mixer.start(voice, recording, heard); });
    return voice;
}

void Sound::adjust(VoiceId voice, const Manner& manner) {
    if (speaker_) speaker_->withMixer([&](Mixer& mixer) { mixer.adjust(voice, manner); });
}

void Sound::stop(VoiceId voice) {
    if (speaker_) speaker_->withMixer([&](Mixer& mixer) { mixer.stop(voice); });
}

bool Sound::hasEffect(std::string_view name) const { return !catalogue_->find(name).empty(); }

int Sound::timesPlayed(std::string_view name) const { return int(std::ranges::count(played_, name, &Played::name)); }

bool Sound::hasMusic(const std::string& name) const {
    std::error_code unreadable;
    return std::filesystem::exists(musicFile(name), unreadable);
}

void Sound::playMusic(const std::string& name) {
    // A name without a file leaves the present music playing.
    if (hasMusic(name)) music_ = name;
}

// Begins the time afresh, so ducks in quick succession do not add up.
void Sound::duckMusic() { duckLeft_ = duckSeconds; }

void Sound::setSuspended(bool suspended) {
    suspended_ = suspended;
    if (speaker_) speaker_->setSuspended(suspended);
}

// A fight that is left from its pause must not ring on in the menus.
void Sound::dropHeld() {
    if (speaker_) speaker_->withMixer(&Mixer::dropHeld);
}

void Sound::follow() {
    // While suspended, fades and ducking stand still with the sound.
    if (!speaker_ || suspended_ || device().inStep()) return;
    // Real time, so that music still fades while the game's time is stopped.
    const float seconds = device().frameSeconds(Clock::real);
    duckLeft_ = std::max(0.f, duckLeft_ - seconds);
    fadeMusic(seconds);
    tellMixer();
}

void Sound::fadeMusic(float seconds) {
    // The clamp below reaches 0 exactly, so this comparison holds. If the old piece is wished for
    // again before that, it just rises from where it is.
    if (musicHeard_ != music_ && musicFade_ == 0) {
        musicHeard_ = music_;
        speaker_->playMusic(musicFile(music_));
    }
    const bool rising = musicHeard_ == music_ && !music_.empty();
    // A frame of 0.03 s moves the fade by a tenth.
    musicFade_ = std::clamp(musicFade_ + (rising ? seconds : -seconds) / musicFadeSeconds, 0.f, 1.f);
}

void Sound::tellMixer() {
    const float scale = device().timeScaleInForce();
    // In a pause the pitch is 1, for the menu's effects. Otherwise a scale of 0.5 gives 0.9, and
    // above 1 nothing changes.
    const bool paused = scale == 0;
    const Mixer::Levels levels{.effects = effectVolume,
                               .music = musicLevel * musicVolume * musicFade_ * (paused ? pausedMusicVolume : 1) *
                                        (duckLeft_ > 0 ? duckedVolume : 1),
                               .effectPitch = paused ? 1 : std::lerp(slowestPitch, 1.f, std::min(scale, 1.f))};
    speaker_->withMixer([&](Mixer& mixer) {
        mixer.setLevels(levels);
        // Only on a change: hold(true) in every frame would also silence effects started during
        // the pause.
        if (paused != holding_) mixer.hold(paused);
    });
    holding_ = paused;
}

}  // namespace engine
