// What all pieces of a map have in common: the reset, the question who decides, and cues for what is seen and heard.
#pragma once

#include <map>
#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

class MapSubComponent : public engine::Behaviour {
public:
    std::map<std::string, std::string> sounds;  // by cue

    /// Puts it as it is at the start of a round. The first round begins with this too, so all rounds are alike.
    virtual void ResetMap() = 0;

    void start() override { ResetMap(); }

protected:
    /// Does this device keep the piece's clock and draw its lots? Of two devices, one only follows.
    virtual bool decides() const { return true; }
    /// Nothing moves from under fighters who are still held for the start.
    bool running() const;

    /// Plays the clip of that name on this object, and the sound; either may be missing. Every reset cues "rest".
    void cue(const std::string& name);
};
BOOST_DESCRIBE_STRUCT(MapSubComponent, (), (sounds))
