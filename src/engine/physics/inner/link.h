// A joint while it is on and shown: has a joint in the solver whenever both of its bodies are there.
#pragma once

#include <box2d/b2_joint.h>

#include "engine/physics/inner/units.h"
#include "engine/physics/joint.h"

namespace engine::physics {

class Rigid;
class World;

class Link {
public:
    Link(Joint& joint, World& world);
    ~Link();
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;

    /// None for a joint that the engine has made for itself.
    static Link* of(b2Joint& made) { return reinterpret_cast<Link*>(made.GetUserData().pointer); }

    Joint& joint;
    World& world;
    std::size_t rosterPlace = 0;

    /// Takes over what was written since the last call.
    void sync();
    void cut();
    bool holds() const { return made_ != nullptr; }
    /// Of a hinge that holds.
    float angle() const;

    void endPiece();
    /// Whether it bore more than it can, taken over the whole step: a single piece is far too rough.
    bool endStep();
    /// Switches the joint off and tells its object.
    static void breakOff(Joint& joint);

private:
    void make();
    void updateHinge();
    void updateTie();
    void dropWholeTurns();
    b2Vec2 ownAnchor() const;
    b2Vec2 partnerAnchor() const;
    unsigned teleports() const;

    Hinge* const hinge_;
    Ref<Body> body_;  // on its own object
    b2Joint* made_ = nullptr;
    Rigid* own_ = nullptr;      // these two only while it holds
    Rigid* partner_ = nullptr;  // none for the world

    unsigned teleports_ = 0;
    float zeroAngle_ = 0;
    b2Vec2 borne_{0, 0};
};

}  // namespace engine::physics
