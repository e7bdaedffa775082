/*
 * Turns the mixer's recorded stereo into loudness, the limiter's share and the share of each
 * effect. The constructor opens a silent loudspeaker, listen() then takes the sound of each step,
 * weighs it by channel and closes one power for every tenth of a second, and hearing() sums up
 * what has gathered. Filter memory and a half-filled tenth carry over from call to call, so steps
 * need not divide a tenth evenly.
 */
#include "sound_meter.h"

#include <cmath>
#include <cstdlib>
#include <numeric>
#include <span>

#include "engine/core.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound.h"

namespace workbench {
namespace {

using namespace engine;

constexpr int stretch = Mixer::rate / 10;
constexpr std::size_t blockStretches = 4;  // loudness is judged in blocks of 0.4 s that overlap
constexpr double silence = -70;            // LUFS
constexpr double softPassage = 10;         // dB below the rest; such blocks do not count

// The tiny addend keeps the logarithm finite: no power at all gives about -120.7. power() is the
// way back, apart from that addend.
double decibels(double power) { return 10 * std::log10(power + 1e-12) - 0.691; }
double power(double decibels) { return std::pow(10, (decibels + 0.691) / 10); }

/// One filter of two poles; `state` is what it remembers.
double filtered(double sample, double (&state)[2], const double (&b)[3], const double (&a)[2]) {
    const double out = b[0] * sample + state[0];
    // The order matters: the first memory takes the old value of the second, which is overwritten
    // only afterwards.
    state[0] = b[1] * sample - a[0] * out + state[1];
    state[1] = b[2] * sample - a[1] * out;
    return out;
}

double meanAbove(std::span<const double> blocks, double threshold) {
    double sum = 0;
    int count = 0;
    for (const double block : blocks)
        if (block > threshold) sum += block, ++count;
    // With no block above the threshold the answer is 0 instead of a division by zero, and
    // loudnessOf() turns that into about -120.7.
    return count ? sum / count : 0;
}

// Four stretches make one block and ten make seven, as each block starts one stretch after the
// last. Fewer than four make none.
double loudnessOf(std::span<const double> stretches) {
    std::vector<double> blocks;
    for (std::size_t i = blockStretches; i <= stretches.size(); ++i)
        blocks.push_back(std::accumulate(&stretches[i - blockStretches], stretches.data() + i, 0.0) / blockStretches);
    const double heard = meanAbove(blocks, power(silence));
    // The second threshold hangs on the first result: if the blocks above silence average -20,
    // only those above -30 count.
    return decibels(meanAbove(blocks, power(decibels(heard) - softPassage)));
}

float rounded(double figure, double places) { return float(std::round(figure * places) / places); }

}  // namespace

// The filters of ITU-R BS.1770 at 44,100 Hz.
double SoundMeter::Ear::hear(double sample) {
    const double lifted = filtered(sample, shelf, {1.5308412300503478, -2.6509799951547297, 1.1690790799215869},
                                   {-1.6636551132560204, 0.7125954280732254});
    return filtered(lifted, cut, {1, -2, 1}, {-1.9891696736297957, 0.9891990357870394});
}

SoundMeter::SoundMeter() {
    // SDL reads this variable when its audio starts, so it has to be set before the loudspeaker is
    // opened. The last argument replaces a driver chosen outside.
    setenv("SDL_AUDIODRIVER", "dummy", true);
    if (!the<Sound>().openLoudspeaker()) throw std::runtime_error("SDL has no silent sound card");
}

void SoundMeter::listen(float seconds) {
    const MixReport report = the<Sound>().record(seconds);
    for (std::size_t i = 0; i < report.stereo.size(); ++i) {
        const double heard = ears_[i % 2].hear(double(report.stereo[i]));
        energy_ += heard * heard;
        // Left and right samples alternate, so only every second one completes a pair and is
        // counted, while the energy takes in both channels.
        if (i % 2 == 0 || ++samples_ < stretch) continue;
        powers_.push_back(energy_ / stretch);
        energy_ = samples_ = 0;
    }
    frames_ += report.stereo.size() / 2;
    limited_ += report.limited;
    for (const auto& [name, share] : report.effects) {
        effects_[name].first += share.times;
        effects_[name].second += share.energy;
    }
}

Hearing SoundMeter::hearing() const {
    Hearing hearing{.loudness = rounded(loudnessOf(powers_), 10),
                    .limited = rounded(double(limited_) / double(frames_), 1000)};
    double all = 0;
    for (const auto& [name, effect] : effects_) all += effect.second;
    const double minutes = double(frames_) / Mixer::rate / 60;
    for (const auto& [name, effect] : effects_)
        hearing.effects[name] = {.share = rounded(effect.second / all, 1000),
                                 .perMinute = rounded(effect.first / minutes, 10)};
    return hearing;
}

}  // namespace workbench
