// Finds what a player remembers of a bad fight: somebody torn, out of reach, or beaten by a single use of a skill.
#pragma once

#include <boost/describe.hpp>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

class Fighter;
struct Blow;

namespace workbench {

/// The worst of one fight. Times are in seconds, each without a break.
struct Trouble {
    float torn = 0;          // a limb was off its joint
    float outside = 0;       // above or beside the picture
    float hanging = 0;       // off the ground, in one place
    float costliestUse = 0;  // the health that one use took from the enemy, less what he gave back meanwhile
};
BOOST_DESCRIBE_STRUCT(Trouble, (), (torn, outside, hanging, costliestUse))

/// Watches the fighters of the current scene for as long as it lives.
class TroubleMeter {
public:
    TroubleMeter();
    ~TroubleMeter();
    TroubleMeter(const TroubleMeter&) = delete;

    /// After each step of the running round.
    void step();
    Trouble trouble() const;

private:
    struct Track {
        int tornSteps = 0, outsideSteps = 0, hangingSteps = 0;
        engine::Vec2 hangsAt;
        bool skillRuns = false;
        int useSteps = 0;  // until the use is over
        const Fighter* enemy = nullptr;
        float leadBefore = 0;  // over him, as the use began
        float hurtByMap = 0;
    };

    void watchPlace(const Fighter&, Track&);
    void watchUse(const Fighter&, Track&);
    /// In health, without what the map took.
    float lead(const Fighter&, const Fighter& enemy) const;

    engine::Ref<engine::Object> listener_;
    std::vector<Track> tracks_;  // by player index
    Trouble worst_;              // times in steps
};

}  // namespace workbench
