// Tells the other device where the bodies are that this one moves, and leads the copies of those that it does not.
// It serves every group of an open link; the game never calls it.
#pragma once

#include <array>

#include "engine/network/group.h"
#include "engine/network/pose/copies.h"
#include "engine/network/pose/original.h"
#include "engine/network/pose/pose_clock.h"

namespace engine {

class Link;

/// All groups of a step share one entry and one clock, so a weapon is never a step apart from its hand.
class PoseSync : public Thing {
public:
    /// Stands where a call has its address.
    static constexpr std::uint8_t entryMark = 0xff;

    explicit PoseSync(Link&);
    ~PoseSync() override;

    /// The step, then address and reports of each group that has any. Throws `wire::Damaged` before anything is taken.
    void take(std::span<const std::uint8_t> entry);
    /// For a new round: nothing that was told holds any more.
    void forget() { parts_ = {}; }

private:
    struct Part {
        Ref<Group> group;
        std::size_t objects = 0;  // of the group's, that have been searched for bodies
        std::vector<poses::Original> originals;
        poses::Copies copies;
    };

    void findBodies();
    bool steers() const;
    float sagOfFigure();
    void beforePhysics();
    void afterPhysics();
    void send();

    std::int64_t steps() const;

    Link& link_;
    const std::int64_t openedInStep_;
    std::array<Part, Address::count> parts_;
    poses::PoseClock clock_;
    std::vector<poses::Report> reports_;
    int hanging_ = 0;  // steps for which the two figures have borne each other in the air
    int saved_ = 0;    // bytes that this device has lately sent less than it may
};

}  // namespace engine
