// Puts into figures how well two devices share a fight.
#pragma once

#include <boost/describe.hpp>
#include <deque>

#include "battle/fighter/fighter.h"
#include "ring.h"

namespace workbench {

struct LineFigures {
    bool agree = false;               // on winner, health and score
    std::vector<int> bytesPerSecond;  // by seat, with headers
    float offPath = 0;                // metres from a copy's part to the path of its original, on average
};
BOOST_DESCRIBE_STRUCT(LineFigures, (), (agree, bytesPerSecond, offPath))

class LineMeter {
public:
    explicit LineMeter(Ring& ring) : ring_(ring) {}

    /// After each step of the running round.
    void step();
    /// Lets the last messages arrive first.
    LineFigures finish();

private:
    using Places = std::array<engine::Vec2, bodyPartCount>;

    void follow(int index);
    bool agree();

    Ring& ring_;
    std::array<std::deque<Places>, 2> paths_;  // of the originals, in the last second
    std::array<std::size_t, 2> bytesAtGo_{};
    double off_ = 0;
    int steps_ = 0, samples_ = 0;
};

}  // namespace workbench
