/*
 * Turns hits and swings into sounds without letting repeated reports pile up. Reports on the same
 * pair within a tenth of a second count as one blow with one voice, which is adjusted as stronger
 * ones arrive; a weapon's swings keep a minimum gap. Both methods first drop entries that have run
 * out, then look up their own.
 */
#include "framework/audio/fight_sounds.h"

#include <algorithm>
#include <cmath>

#include "engine/sound/sound.h"

namespace Audio {
namespace {

constexpr float faintestHit = 0.1f;  // weapons that lean on each other must not rattle
constexpr float heavyHit = 0.7f;
constexpr double sameBlowSeconds = 0.1;
constexpr float headPitch = 1.06f;

constexpr float slowestSwing = 12;
constexpr float fastestSwing = 30;
constexpr double swingGapSeconds = 0.25;

float shareBetween(float value, float low, float high) { return std::clamp((value - low) / (high - low), 0.f, 1.f); }

float fromDecibels(float decibels) { return std::pow(10.f, decibels / 20); }

// Strength 0.1 gives -10 dB and pitch 1.1; 0.4 gives -5 dB, a volume of about 0.56, and pitch
// 1.025. Above 0.7 the volume stays full and the pitch sinks from 1 to 0.9.
engine::Manner mannerOf(const Hit& hit) {
    const float share = shareBetween(hit.strength, faintestHit, heavyHit);
    const float pitch = hit.strength > heavyHit ? std::lerp(1.f, 0.9f, shareBetween(hit.strength, heavyHit, 1))
                                                : std::lerp(1.1f, 0.95f, share);
    return {.volume = fromDecibels(-10 * (1 - share)), .pitch = pitch * (hit.head ? headPitch : 1), .side = hit.side};
}

}  // namespace

FightSounds& FightSounds::Instance() { return engine::the<FightSounds>(); }

void FightSounds::PlayHit(const Hit& hit) {
    if (!(hit.strength >= faintestHit)) return;
    engine::Sound& sound = engine::the<engine::Sound>();
    const double now = engine::device().time();
    // Must come before the lookup, or the strength of an old blow would silence a new, weaker one.
    // The time is that of the first report and is not renewed.
    std::erase_if(hits_, [now](const auto& entry) { return now - entry.second.time >= sameBlowSeconds; });
    // Ordering the pair makes a hit of A on B and one of B on A the same blow.
    Heard& heard = hits_.try_emplace(std::minmax(hit.between.first, hit.between.second), now, 0.f, 0).first->second;
    if (hit.strength <= heard.strength) return;

    const bool wasHeavy = heard.strength > heavyHit;
    heard.strength = hit.strength;
    if (heard.voice) sound.adjust(heard.voice, mannerOf(hit));
    else heard.voice = sound.play(hit.clip, mannerOf(hit));
    // Runs once a blow, when it first becomes heavy. Reports of 0.3, 0.8 and 0.9 play the clip,
    // then adjust it and duck the music, then only adjust it.
    if (hit.strength <= heavyHit || wasHeavy) return;
    if (hit.hurts) sound.play("hurt_heavy", mannerOf(hit));
    sound.duckMusic();
}

void FightSounds::PlaySwing(const Swing& swing) {
    if (!(swing.speed > slowestSwing)) return;
    const double now = engine::device().time();
    std::erase_if(swings_, [now](const auto& entry) { return now - entry.second >= swingGapSeconds; });
    // Fails while the weapon's last sound is under 0.25 s old. That entry keeps its time, so a
    // long swing sounds again after each gap.
    if (!swings_.emplace(swing.weapon, now).second) return;
    // Speed 21 is halfway: -3 dB and pitch 1.025.
    const float share = shareBetween(swing.speed, slowestSwing, fastestSwing);
    engine::the<engine::Sound>().play(swing.clip, {.volume = fromDecibels(-6 * (1 - share)),
                                                   .pitch = std::lerp(0.9f, 1.15f, share),
                                                   .side = swing.side,
                                                   .minor = swing.computer});
}

}  // namespace Audio
