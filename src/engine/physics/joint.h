// Joints: each holds the body on its own object to a partner. Joined bodies do not touch each other.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/physics/body.h"

namespace engine {

class Json;
class Reader;
struct LinkVisitor;

namespace physics {
class Link;
}

/// What a joint holds to: a body, nothing, or the world. Templates say a path or "world".
struct Partner : Ref<Body> {
    bool world = false;

    Partner() = default;
    Partner(std::nullptr_t) {}
    Partner(Body* body) : Ref(body) {}
    Partner(const Ref<Body>& body) : Ref(body) {}
    static Partner theWorld();

    void readFrom(const Json&, Reader&);
};
void visitLinks(Partner&, LinkVisitor&);

/// What all joints share; `object.get<Joint>(n)` counts them in template order.
/// A joint holds while it is on and both bodies are in the world. Its fields may be written at any time.
class Joint : public Component {
public:
    Partner partner;
    Vec2 anchor;             // in the own object's axes, scaled and mirrored with it
    Vec2 partnerAnchor;      // in the partner's axes, or in the world
    bool autoAnchor = true;  // on meeting a new partner, `partnerAnchor` is set to where `anchor` is now
    float breakForce = 0;    // 0: never. A joint that breaks switches itself off; switching it on mends it

    ~Joint() override;

    /// What is automatic is measured inside the call, also for the same partner as before.
    void setPartner(const Partner& newPartner);

    bool holds() const;
    /// From its own anchor to the partner's: nothing, unless something keeps the two bodies apart.
    Vec2 gap() const;
    bool broken() const { return broken_; }

    void enter() override;
    void leave() override;

protected:
    Joint();

    /// Sets what is automatic from how the two stand now.
    virtual void measure();
    Pose partnerPose() const;
    physics::Link* link() const { return link_.get(); }

private:
    friend class physics::Link;

    bool hasNewPartner() const;
    void meetPartner();

    std::unique_ptr<physics::Link> link_;
    Partner met_;  // for whom it was measured
    bool broken_ = false;
};
BOOST_DESCRIBE_STRUCT(Joint, (), (partner, anchor, partnerAnchor, autoAnchor, breakForce))

/// Keeps two anchors in one place and lets the bodies turn about it.
class Hinge : public Joint {
public:
    bool limits = false;
    float lower = 0;
    float upper = 0;
    float zeroAngle = 0;    // the partner's rotation minus the own at which the hinge's angle is 0
    bool autoAngle = true;  // on meeting a new partner, `zeroAngle` is set to how the two stand now
    bool snaps = false;     // does `snapToPartner` whenever it takes hold: for what comes back into a hand

    /// The partner's rotation minus the own, from `zeroAngle`: it grows when the own body turns clockwise.
    float angle() const;

    /// Switches the limits on and sets them.
    void setLimits(float lowerDegrees, float upperDegrees);

    /// Puts the own body to the partner's anchor at angle 0, with the partner's velocity.
    /// A hinge that closes over a distance would drag the partner half way instead.
    void snapToPartner();

private:
    void measure() override;
};
BOOST_DESCRIBE_STRUCT(Hinge, (Joint), (limits, lower, upper, zeroAngle, autoAngle, snaps))

/// A rubber band between two anchors. Unlike a hinge it closes a distance gently and tears nothing.
class Tie : public Joint {
public:
    float length = 0;
    float stiffness = 100;  // force for each unit that it is off its length
    float damping = 7;

    Tie() { autoAnchor = false; }
};
BOOST_DESCRIBE_STRUCT(Tie, (Joint), (length, stiffness, damping))

}  // namespace engine
