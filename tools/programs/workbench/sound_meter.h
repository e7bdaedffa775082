// Listens to a device through the game's own mixer, and puts into figures how loud it is and what one hears.
#pragma once

#include <boost/describe.hpp>
#include <map>
#include <string>
#include <vector>

namespace workbench {

struct HeardEffect {
    float share = 0;      // of the energy of all effects
    float perMinute = 0;  // begun
};
BOOST_DESCRIBE_STRUCT(HeardEffect, (), (share, perMinute))

struct Hearing {
    float loudness = 0;  // LUFS over the whole, without the silence
    float limited = 0;   // share of the time in which the limiter is at work
    std::map<std::string, HeardEffect> effects;
};
BOOST_DESCRIBE_STRUCT(Hearing, (), (loudness, limited, effects))

/// For the current device. It needs no sound card, and takes the sound from one that there is.
class SoundMeter {
public:
    SoundMeter();

    /// After each step or frame of that length.
    void listen(float seconds);
    Hearing hearing() const;

private:
    /// One channel as the ear weighs it: the head lifts what is high, and the deepest is hardly heard.
    struct Ear {
        double hear(double sample);
        double shelf[2] = {}, cut[2] = {};
    };

    Ear ears_[2];
    std::vector<double> powers_;  // of each tenth of a second
    double energy_ = 0;
    int samples_ = 0;
    std::size_t frames_ = 0, limited_ = 0;
    std::map<std::string, std::pair<int, double>> effects_;  // times begun, energy
};

}  // namespace workbench
