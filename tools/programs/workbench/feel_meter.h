// Puts into figures how a fight looks: do the fighters trade blows and part again, or do they lie in a heap?
#pragma once

#include <boost/describe.hpp>
#include <vector>

#include "engine/core/component.h"

class Fighter;
struct Blow;

namespace workbench {

/// Shares are of the time for which the fighters were alive. Distances are from a torso to the nearest enemy's.
struct Feel {
    float clinch = 0;         // share within 1.5 m: the figures cover each other
    float close = 0;          // share within 4 m: weapons are crossed
    float down = 0;           // share with the trunk more than 60 degrees from upright
    float longestClinch = 0;  // seconds from a clinch until the two are no longer close
    float longestBout = 0;    // seconds from coming close until they are 6 m apart
    float exchanges = 0;      // bouts in which a blow landed, for each fighter
    int blows = 0;            // that fighters have landed on each other
    int swings = 0;           // those of them that met at 5 m/s or more
    std::vector<int> skills;  // by fighter
    int falls = 0;            // deaths in a kill zone
    int trapped = 0;          // deaths whose last blow was the map's
};
BOOST_DESCRIBE_STRUCT(Feel, (),
                      (clinch, close, down, longestClinch, longestBout, exchanges, blows, swings, skills, falls,
                       trapped))

/// Watches the fighters of the current scene for as long as it lives.
class FeelMeter {
public:
    FeelMeter();
    ~FeelMeter();
    FeelMeter(const FeelMeter&) = delete;

    /// After each step of the running round.
    void step();
    Feel feel() const;

private:
    struct Track {
        int clinchSteps = 0, boutSteps = 0;  // 0 while there is none
        bool boutHadBlow = false;
        bool skillReady = false;
        bool lastHurtByMap = false;
    };

    void watchDistance(const Fighter&, Track&);
    void watchSkill(const Fighter&, Track&);
    void onBlow(const Blow&);
    void onDeath(const Fighter&);

    engine::Ref<engine::Object> listener_;
    std::vector<Track> tracks_;  // by player index
    Feel sums_;                  // times in steps
    int steps_ = 0;              // of all fighters together
};

}  // namespace workbench
