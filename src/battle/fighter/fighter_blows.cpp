// How blows and clashes look and sound. The rest of `Fighter` is in fighter.cpp.
#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/look/fighter_look.h"
#include "battle/fighter/steering/shield_bubble.h"
#include "engine/core.h"
#include "engine/sound/sound_source.h"
#include "framework/audio/fight_sounds.h"

using namespace engine;

namespace {

constexpr double sparkPause = 0.08;  // a hail of small hits must not hide the faces
constexpr float loudestClash = 0.7f;
constexpr float hardestGround = 15;           // metres a second
// `presentClash` uses `layers::fighters` itself for a weapon of the map, so the ground takes the
// next number and the two are not confused.
constexpr int ground = layers::fighters + 1;  // stands beside the players' indices

std::optional<Fighter*> ifAny(Fighter* fighter) { return fighter ? std::optional(fighter) : std::nullopt; }

}  // namespace

void Fighter::showBlow(const Blow& blow) {
    if (!decides()) return;
    // `Blow` only views its sound's name, so the text is copied into a string that the message can
    // own.
    show<&Fighter::presentBlow>(ifAny(blow.by), blow.at, blow.damage, blow.strength, blow.speed, blow.head,
                                blow.shielded, std::string(blow.sound));
}

void Fighter::presentBlow(std::optional<Fighter*> by, Vec2 at, float damage, float strength, float speed, bool head,
                          bool shielded, const std::string& sound) {
    // The blow views the string passed in and lives only for this call; a listener of `onBlow`
    // that wants to keep the sound's name must copy it.
    const Blow blow{.struck = this,
                    .by = by.value_or(nullptr),
                    .at = at,
                    .damage = damage,
                    .strength = std::clamp(strength, 0.0f, 1.0f),
                    .speed = speed,
                    .head = head,
                    .shielded = shielded,
                    .sound = sound};
    if (shielded) objShield->need<ShieldBubble>().struck();
    else look->flash();
    // Only the spark is held back; flash, sound and event follow for every blow. Hits at 0, 0.05
    // and 0.09 seconds give sparks for the first and the third.
    if (device().time() - lastSpark_ >= sparkPause) {
        lastSpark_ = device().time();
        // A blow of strength 0.5 gets a spark of size 0.9.
        showEffect(*weaponEff, at, mix(0.55f, 1.25f, blow.strength));
    }
    soundBlow(blow);
    Fighters::Instance().onBlow(blow);
}

void Fighter::soundBlow(const Blow& blow) {
    // A shielded blow is heard even if its own sound is empty, because the shield's clip replaces
    // it.
    if (!blow.shielded && blow.sound.empty()) return;
    Audio::FightSounds::Instance().PlayHit({.clip = blow.shielded ? "shield_hit" : blow.sound,
                                            .strength = blow.strength,
                                            .side = sideOnScreen(blow.at),
                                            .hurts = !blow.shielded,
                                            .head = blow.head,
                                            .between = {playerIndex, playerIndex}});
}

void Fighter::showClash(const battle::Clash& clash) {
    if (decides()) show<&Fighter::presentClash>(ifAny(clash.with), clash.at, clash.strength, std::string(clash.sound));
}

void Fighter::presentClash(std::optional<Fighter*> with, Vec2 at, float strength, const std::string& sound) {
    const Fighter* const other = with.value_or(nullptr);
    // Clamped first, as both the star and the sound use it: 0.9 gives a star of size 0.945, while
    // the sound stops at 0.7.
    strength = std::clamp(strength, 0.0f, 1.0f);
    // Both weapons are told of a clash; one star is enough.
    if (!clashEff->active() && !(other && other->clashEff->active()))
        showEffect(*clashEff, at, mix(0.45f, 1.0f, strength));
    if (sound.empty()) return;
    Audio::FightSounds::Instance().PlayHit({.clip = sound,
                                            .strength = std::min(strength, loudestClash),
                                            .side = sideOnScreen(at),
                                            .between = {playerIndex, other ? other->playerIndex : layers::fighters}});
}

void Fighter::soundGround(std::string_view clip, float speed, Vec2 at) const {
    // A speed of 6 sounds at 0.4; from 10.5 upwards it stays at 0.7.
    Audio::FightSounds::Instance().PlayHit({.clip = clip,
                                            .strength = std::min(speed / hardestGround, loudestClash),
                                            .side = sideOnScreen(at),
                                            .between = {playerIndex, ground}});
}

void Fighter::showEffect(Object& effect, Vec2 at, float size) {
    // Switching it off first lets an effect that is still running start again, and place and size
    // are set while it is hidden.
    effect.setActive(false);
    effect.setPosition(at);
    effect.setScale({size, size});
    effect.setActive(true);
}
