// Finds the touches that the solver leaves out: those of triggers, and those between bodies that it does not move.
#pragma once

#include <box2d/b2_collision.h>

#include <vector>

#include "engine/physics/inner/roster.h"
#include "engine/physics/layers.h"

namespace engine::physics {

class ContactList;
class Shape;

class Overlaps {
public:
    /// After the pieces of a step.
    void find(const Roster<Shape>& shapes, ContactList& contacts);

private:
    struct Candidate {
        Shape* shape;
        b2AABB bounds;  // of its whole way if it is fast
        LayerMask layer;
        LayerMask meets;
        bool trigger;
        bool unsolved;  // the solver does not move it
        bool masonry;   // a solid piece of the map that only code moves
        bool plain;     // a piece of the map without a body, or with a static one
        bool fast;

        /// Of each pair that is ours, at least one side searches.
        bool searches() const { return trigger || (unsolved && !masonry); }
    };

    static Candidate candidateFor(Shape& shape);
    static bool isOurs(const Candidate& first, const Candidate& second);

    std::vector<Candidate> candidates_;
};

}  // namespace engine::physics
