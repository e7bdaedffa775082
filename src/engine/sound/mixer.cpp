/*
 * A new effect passes the limits in admits, then makeRoom finds it a place among the voices. Each
 * call of mix scales the music, adds the voices into a buffer of their own, turns that down if it
 * has been loud for long, joins the two and limits the sum. The order matters: calmDown must not
 * hear the music, and limit must see everything. Time advances only by what is mixed, so starts
 * between two calls count as simultaneous. Whoever shares a mixer between threads must lock it.
 */
#include "engine/sound/mixer.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>

namespace engine {
namespace {

constexpr int mostOfOneFile = 2;
// Seconds, as is hitWindow. It must not exceed hitWindow, after which admits forgets a beginning.
constexpr double sameFileGap = 0.06;
constexpr int mostHitsOfOneKind = 4;
constexpr double hitWindow = 0.1;
constexpr std::size_t tooBusyForMinor = 10;

// At side 1 the left channel falls to 0.6 and the right stays at 1.
constexpr float widestSide = 0.4f;
constexpr float fadeInStep = 1 / (0.05f * Mixer::rate);
constexpr float fadeOutStep = 1 / (0.12f * Mixer::rate);
constexpr float freshSeconds = 1;     // a loop is noticed when it begins ...
constexpr float settledShare = 0.5f;  // ... and a second later it has made room, or it would drone
constexpr float musicGainStep = 1 / (0.03f * Mixer::rate);  // a leap in volume would be heard as a click

constexpr float crowdSeconds = 0.5f;
constexpr float usualPower = 0.012f;  // of the effects in a usual duel
constexpr float crowdYields = 0.7f;   // of each decibel above that

constexpr float masterGain = 0.7f;
constexpr float ceiling = 0.98f;
constexpr float leastLimiting = 0.99f;  // what is less is not reported
constexpr float limiterRelease = 1 / (0.1f * Mixer::rate);

/// A number gone wrong in a fight must not reach the samples.
Manner bounded(Manner manner) {
    // clamp would pass NaN on, so it is replaced first: silence for volume, the plain value for
    // pitch and side. The lowest pitch is above 0, so a voice keeps moving.
    const auto within = [](float value, float low, float high, float otherwise) {
        return std::isnan(value) ? otherwise : std::clamp(value, low, high);
    };
    manner.volume = within(manner.volume, 0, 4, 0);
    manner.pitch = within(manner.pitch, 0.1f, 4, 1);
    manner.side = within(manner.side, -1, 1, 0);
    return manner;
}

}  // namespace

bool Mixer::start(VoiceId id, const Recording& recording, const Manner& manner) {
    // makeRoom comes last because it may throw out a voice, which a refused effect must not cause.
    if (recording.samples.empty() || !admits(recording, manner) || !makeRoom()) return false;
    // A loop fades in from nothing; a single effect starts at full strength, or its attack would
    // be lost.
    voices_.push_back({.id = id, .recording = &recording, .manner = bounded(manner), .fade = manner.loop ? 0.f : 1.f});
    recent_.push_back({&recording, time_});
    return true;
}

bool Mixer::admits(const Recording& recording, const Manner& manner) {
    while (!recent_.empty() && time_ - recent_.front().time >= hitWindow) recent_.pop_front();
    if (manner.minor && countHeard() >= tooBusyForMinor) return false;
    int hits = 0;
    for (const Beginning& other : recent_) {
        // Recordings are told apart by address, so another file of the same set is not held back
        // by this gap, only by the limit on hits.
        if (other.recording == &recording && !manner.loop && time_ - other.time < sameFileGap) return false;
        if (!recording.hitKind.empty() && other.recording->hitKind == recording.hitKind) ++hits;
    }
    if (hits >= mostHitsOfOneKind) return false;

    // The older one gives way: a shot that is seen must be heard, however long the one before rings on.
    const auto same = [&](const Voice& voice) { return voice.recording == &recording && !voice.stopping; };
    // Voices are in order of age, so the first match is the oldest. It fades out and is no longer
    // counted here.
    if (std::ranges::count_if(voices_, same) >= mostOfOneFile) std::ranges::find_if(voices_, same)->stopping = true;
    return true;
}

// Held voices are silent and take no place, so effects in a pause have all 16 to themselves.
std::size_t Mixer::countHeard() const { return std::ranges::count(voices_, false, &Voice::held); }

bool Mixer::makeRoom() {
    if (countHeard() < mostVoices) return true;
    // A voice that is fading out counts as silent, so it is the first to go.
    const auto loudness = [](const Voice& voice) { return voice.stopping ? 0 : voice.manner.volume; };
    auto softest = voices_.end();
    for (auto voice = voices_.begin(); voice != voices_.end(); ++voice) {
        if (voice->recording->kept || voice->held) continue;
        // Strictly less, so among equals the oldest goes.
        if (softest == voices_.end() || loudness(*voice) < loudness(*softest)) softest = voice;
    }
    // Everything heard is kept: the new effect is refused.
    if (softest == voices_.end()) return false;
    voices_.erase(softest);
    return true;
}

void Mixer::adjust(VoiceId id, const Manner& manner) {
    const auto voice = std::ranges::find(voices_, id, &Voice::id);
    // An unknown id is ignored, since the voice may have ended or never begun.
    if (voice != voices_.end()) voice->manner = bounded(manner);
}

void Mixer::stop(VoiceId id) {
    const auto voice = std::ranges::find(voices_, id, &Voice::id);
    if (voice == voices_.end()) return;
    voice->stopping = true;
    // mix passes over held voices, so this one would never finish its fade.
    if (voice->held) voices_.erase(voice);
}

bool Mixer::isPlaying(VoiceId id) const { return std::ranges::find(voices_, id, &Voice::id) != voices_.end(); }

void Mixer::hold(bool held) {
    for (Voice& voice : voices_) voice.held = held && !voice.recording->kept;
}

void Mixer::dropHeld() {
    std::erase_if(voices_, [](const Voice& voice) { return voice.held; });
}

void Mixer::mix(std::span<float> stereo) {
    for (std::size_t i = 0; i + 1 < stereo.size(); i += 2) {
        // At most one step for each pair of samples: from 0 to 1 takes 0.03 s, or 1323 pairs.
        musicGain_ += std::clamp(levels_.music - musicGain_, -musicGainStep, musicGainStep);
        stereo[i] *= musicGain_;
        stereo[i + 1] *= musicGain_;
    }
    // Refilled rather than made anew, so calls of equal size need no new memory.
    effects_.assign(stereo.size(), 0);
    for (Voice& voice : voices_)
        if (!voice.held) add(voice, effects_);
    std::erase_if(voices_, [](const Voice& voice) { return voice.over; });
    calmDown(effects_);
    std::ranges::transform(stereo, effects_, stereo.begin(), std::plus());
    limit(stereo);
    time_ += double(stereo.size() / 2) / rate;
}

void Mixer::add(Voice& voice, std::span<float> stereo) const {
    const std::vector<std::int16_t>& samples = voice.recording->samples;
    // A loop's share is 1 in its first second, 0.75 at 1.5 s and 0.5 from 2 s on.
    const float settling = voice.manner.loop ? std::clamp(voice.age - freshSeconds, 0.f, 1.f) : 0;
    const float gain = voice.manner.volume * levels_.effects * std::lerp(1.f, settledShare, settling) / 32768;
    voice.age += float(stereo.size() / 2) / rate;
    const float left = gain * std::min(1.f, 1 - voice.manner.side * widestSide);
    const float right = gain * std::min(1.f, 1 + voice.manner.side * widestSide);
    const double length = double(samples.size());
    const bool begins = voice.place == 0;
    float energy = 0;
    for (std::size_t i = 0; i + 1 < stereo.size() && !voice.over; i += 2) {
        voice.fade = std::clamp(voice.fade + (voice.stopping ? -fadeOutStep : fadeInStep), 0.f, 1.f);
        const std::size_t at = std::size_t(voice.place);
        // The place falls between samples when the pitch is not whole, so two neighbours are
        // blended. At the end a loop blends into its first sample, others into silence.
        const float next = at + 1 < samples.size() ? samples[at + 1] : (voice.manner.loop ? samples[0] : 0);
        const float sample = std::lerp(float(samples[at]), next, float(voice.place - double(at))) * voice.fade;
        stereo[i] += sample * left;
        stereo[i + 1] += sample * right;
        energy += sample * sample;
        voice.place += voice.manner.pitch * levels_.effectPitch;
        // fmod keeps the fraction beyond the end; going back to 0 would make the seam audible.
        if (voice.manner.loop && voice.place >= length) voice.place = std::fmod(voice.place, length);
        voice.over = voice.place >= length || (voice.stopping && voice.fade == 0);
    }
    if (report_) {
        MixReport::Share& share = report_->effects[voice.recording->name];
        share.times += begins;
        // Measured before panning, calmDown and limit. The gain is the same for the whole call, so
        // it can be applied to the sum.
        share.energy += double(energy * gain * gain);
    }
}

/// A crowd must not shout: where many sound for long, all of them are taken back. A single blow is over too soon.
void Mixer::calmDown(std::span<float> effects) {
    if (effects.empty()) return;
    const float power =
        std::inner_product(effects.begin(), effects.end(), effects.begin(), 0.f) / float(effects.size());
    // The part of half a second that this call covers: 512 pairs give about 0.023, so a short blow
    // hardly moves the average.
    const float share = std::min(1.f, float(effects.size() / 2) / (crowdSeconds * rate));
    crowd_ += (power - crowd_) * share;
    const float before = crowdGain_;
    // Halved because crowd_ is a power and the gain an amplitude. Four times the usual power, 6
    // dB, gives a gain of about 0.62, or -4.2 dB.
    crowdGain_ = std::pow(std::max(1.f, crowd_ / usualPower), -crowdYields / 2);
    // Slides from the old gain to the new, since a step between calls could click.
    for (std::size_t i = 0; i < effects.size(); ++i)
        effects[i] *= std::lerp(before, crowdGain_, float(i) / float(effects.size()));
}

void Mixer::limit(std::span<float> stereo) {
    for (std::size_t i = 0; i + 1 < stereo.size(); i += 2) {
        // One peak for both sides, so limiting does not shift the sound sideways.
        const float peak = std::max(std::abs(stereo[i]), std::abs(stereo[i + 1])) * masterGain;
        limiterGain_ += (1 - limiterGain_) * limiterRelease;
        // Down at once, up slowly. A sample of 2 has a peak of 1.4, so the gain becomes 0.7 and
        // 0.98 comes out.
        if (peak * limiterGain_ > ceiling) limiterGain_ = ceiling / peak;
        if (report_ && limiterGain_ < leastLimiting) ++report_->limited;
        stereo[i] *= masterGain * limiterGain_;
        stereo[i + 1] *= masterGain * limiterGain_;
    }
}

}  // namespace engine
