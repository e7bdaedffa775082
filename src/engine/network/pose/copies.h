// The bodies of a group that the other device moves, led along the paths that arrive.
#pragma once

#include "engine/network/pose/track.h"
#include "engine/physics/body.h"
#include "engine/physics/footing.h"

namespace engine::poses {

class Copies {
public:
    void add(Body&);
    /// Gives them back to this device.
    void release();
    /// Also of a step that says nothing of this group. Reports beyond the bodies that there are yet are dropped.
    void take(std::int64_t step, std::span<const Report>, Grain);

    /// First in a step: finds where each is to be, `sag` below its path.
    void aim(double when, std::int64_t newest, float sag);
    /// One of them is too far off to be steered back.
    bool astray() const;
    /// One of them touches what this device drives.
    bool lean() const;
    bool stand() const;
    /// Before the physics, for copies that must strike and bear: gives them their speeds. `placeAll` first puts them
    /// right.
    void steer(bool placeAll);
    /// After the physics: puts on its path what could not be steered, or all if nothing was.
    void place(bool all);

private:
    struct Copy {
        Ref<Body> body;
        Track track;
        std::optional<Track::Point> goal;
        int leg = -1;
        unsigned teleports = 0;
        double notBefore = 0;
    };
    static bool astray(const Copy&);
    Pose carriedGoal(const Copy&) const;

    std::vector<Copy> copies_;
};

}  // namespace engine::poses
