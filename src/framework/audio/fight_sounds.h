// Hits and swings sound as hard as they are. docs/sound.md has the figures.
#pragma once

#include <cstdint>
#include <map>
#include <string_view>
#include <utility>

#include "engine/sound/manner.h"

namespace Audio {

struct Hit {
    std::string_view clip;  // "hurt_blade", "clash_steel", "shield_hit", or the weapon's own
    float strength = 0.7f;  // 0 barely counts, 1 is the hardest blow of the game
    float side = 0;         // engine::sideOnScreen(place)
    bool hurts = false;     // it struck a fighter, not a weapon or shield
    bool head = false;
    /// Any two numbers for the two that met, in either order: physics reports one blow several times.
    std::pair<std::uint64_t, std::uint64_t> between = {};
};

struct Swing {
    std::string_view clip;  // "swing_small", "swing_big", "swing_blade"
    float speed = 0;        // of the weapon's end
    float side = 0;
    bool computer = false;
    std::uint64_t weapon = 0;  // any number for it
};

class FightSounds {
public:
    static FightSounds& Instance();

    void PlayHit(const Hit& hit);
    /// May be called in every step: it sounds when the weapon is fast enough and has not just been heard.
    void PlaySwing(const Swing& swing);

private:
    struct Heard {
        double time;
        float strength;
        engine::VoiceId voice;
    };

    std::map<std::pair<std::uint64_t, std::uint64_t>, Heard> hits_;
    std::map<std::uint64_t, double> swings_;
};

}  // namespace Audio
