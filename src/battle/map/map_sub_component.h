// What all pieces of a map have in common: the reset, and cues for what is seen and heard.
// Of two devices, the first keeps the pieces' clocks and draws their lots; what happens to a fighter is the fighter's.
#pragma once

#include <map>
#include <string>

#include "engine/core/math.h"
#include "engine/network/networked.h"

class Fighter;

class MapSubComponent : public engine::Networked {
public:
    std::map<std::string, std::string> sounds;  // by cue

    /// Puts it as it is at the start of a round. The first round begins with this too, so all rounds are alike.
    /// It runs on both devices, which draw the same lots in it, and so must show nothing.
    virtual void ResetMap() = 0;

    /// For what was hidden when its map was reset.
    void start() override {
        if (!wasReset_) ResetMap();
    }

protected:
    /// Nothing moves from under fighters who are still held for the start, and nothing harms them.
    static bool roundHasBegun();
    /// Its clock goes, on this device.
    bool running() const { return roundHasBegun() && decides(); }

    /// Plays the clip of that name on this object, and the sound; either may be missing. Every reset cues "rest".
    void cue(const std::string& name);
    /// On both devices, from a decision.
    void showCue(const std::string& name) { show<&MapSubComponent::cue>(name); }

    /// Like `show`, but for the device that decides the fighter to whom it happens.
    template <auto function, class... Arguments>
    void showFor(Fighter& fighter, const Arguments&... arguments) {
        if (decides()) return show<function>(arguments...);
        runHere<function>(arguments...);
        ask<&MapSubComponent::witness<function, Arguments...>>(&fighter, arguments...);
    }

private:
    friend class MapReset;

    template <auto function, class... Arguments>
    void runHere(const Arguments&... arguments) {
        if (auto* const piece = dynamic_cast<typename engine::wire::SignatureOf<function>::Owner*>(this))
            (piece->*function)(arguments...);
    }
    template <auto function, class... Arguments>
    void witness(engine::Sender, Fighter* fighter, Arguments... arguments) {
        if (livesElsewhere(*fighter)) runHere<function>(arguments...);
    }
    static bool livesElsewhere(const Fighter&);

    bool wasReset_ = false;
};
BOOST_DESCRIBE_STRUCT(MapSubComponent, (), (sounds))
