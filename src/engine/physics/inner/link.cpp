/*
 * Keeps one solver joint in step with an engine joint. `sync` makes it once the own body and its
 * partner, or the world's ground, are in the solver, and cuts it when they no longer qualify;
 * after that it writes anchors, limits and spring values into the joint in place. `endPiece`
 * gathers the force borne in each piece of a step, `endStep` compares the sum with what the joint
 * can bear, and `breakOff` switches the joint off.
 */
#include "engine/physics/inner/link.h"

#include <box2d/box2d.h>

#include "engine/physics/inner/rigid.h"
#include "engine/physics/inner/world.h"

namespace engine::physics {
namespace {

constexpr float fullTurn = radians(360);
constexpr float limitSlack = radians(20);  // how far a blow may bend a hinge beyond its limits

// A joint that is made anew forgets what it bears, and sags. So its protected values are changed in place.
struct HingeInside : b2RevoluteJoint {
    static constexpr auto anchorA = &HingeInside::m_localAnchorA;
    static constexpr auto anchorB = &HingeInside::m_localAnchorB;
    static constexpr auto reference = &HingeInside::m_referenceAngle;
};

struct TieInside : b2DistanceJoint {
    static constexpr auto anchorA = &TieInside::m_localAnchorA;
    static constexpr auto anchorB = &TieInside::m_localAnchorB;
};

Rigid* simulated(const Body* body) {
    Rigid* const rigid = Rigid::of(body);
    return rigid && rigid->solid() ? rigid : nullptr;
}

bool mirrored(const Rigid& rigid) { return Pose{.stretch = rigid.stretch()}.mirrored(); }

// An anchor that is not usable is replaced by the body's origin before it reaches the solver.
b2Vec2 checked(Vec2 anchor) { return toSolver(usable(anchor) ? anchor : Vec2{}); }

b2DistanceJointDef tieDefinition() {
    b2DistanceJointDef definition;
    definition.maxLength = 1e6f;  // the library's endless length overflows between two bodies that it cannot move
    return definition;
}

}  // namespace

Link::Link(Joint& joint, World& world) : joint(joint), world(world), hinge_(dynamic_cast<Hinge*>(&joint)) {
    world.links.add(*this);
    world.markChanged();
}

Link::~Link() {
    cut();
    world.links.remove(*this);
}

void Link::cut() {
    if (made_) {
        world.solver().DestroyJoint(std::exchange(made_, nullptr));
        own_->fresh = true;
    }
}

void Link::sync() {
    if (joint.hasNewPartner()) joint.meetPartner();
    if (!body_) body_ = joint.object->get<Body>();
    Rigid* const own = simulated(body_);
    Rigid* const partner = simulated(joint.partner);
    // The same body on both sides cannot be joined to itself, and a missing partner is accepted
    // only for a joint to the world.
    if (!own || own == partner || (!partner && !joint.partner.world)) return cut();
    own->sync();
    if (partner) partner->sync();
    // Syncing may have taken a solver body away, so both are asked again before a joint is made on
    // them.
    if (!own->solid() || (partner && !partner->solid())) return;
    if (!made_) {
        own_ = own;
        partner_ = partner;
        make();
    }
    hinge_ ? updateHinge() : updateTie();
}

void Link::make() {
    // Snapping comes before the joint is created, and the second sync lets the solver body take
    // over the new pose.
    if (hinge_ && hinge_->snaps) {
        hinge_->snapToPartner();
        own_->sync();
    }
    const auto create = [&](auto definition) {
        // The own body comes first, so that the angle is the partner's minus the own.
        definition.bodyA = own_->solid();
        definition.bodyB = partner_ ? partner_->solid() : &world.ground();
        definition.userData.pointer = reinterpret_cast<std::uintptr_t>(this);
        return world.solver().CreateJoint(&definition);
    };
    made_ = hinge_ ? create(b2RevoluteJointDef()) : create(tieDefinition());
    own_->fresh = true;
    teleports_ = teleports() - 1;  // as if it had just been put there
}

// The sum serves as a stamp that changes when either body is teleported.
unsigned Link::teleports() const { return own_->teleports() + (partner_ ? partner_->teleports() : 0); }

b2Vec2 Link::ownAnchor() const { return checked(joint.anchor.scaled(own_->stretch())); }

b2Vec2 Link::partnerAnchor() const {
    return checked(partner_ ? joint.partnerAnchor.scaled(partner_->stretch()) : joint.partnerAnchor);
}

void Link::updateHinge() {
    auto& made = static_cast<b2RevoluteJoint&>(*made_);
    const bool placed = std::exchange(teleports_, teleports()) != teleports();
    // Pins the hinge to the world point where the own anchor lies now. `partnerAnchor` reads the
    // result below, so this has to come first.
    if (placed && !partner_ && joint.autoAnchor) joint.partnerAnchor = joint.object->pose().toWorld(joint.anchor);
    made.*HingeInside::anchorA = ownAnchor();
    made.*HingeInside::anchorB = partnerAnchor();

    const bool limited = hinge_->limits && usable(hinge_->lower) && usable(hinge_->upper);
    bool limitsChanged = limited != made.IsLimitEnabled();
    made.EnableLimit(limited);
    if (limited) {
        // A mirrored body turns the other way, so limits of 10 and 60 become -60 and -10; `minmax`
        // restores the order that the solver expects.
        const float sign = mirrored(*own_) ? -1 : 1;
        const auto [lower, upper] = std::minmax({sign * radians(hinge_->lower), sign * radians(hinge_->upper)});
        limitsChanged = limitsChanged || lower != made.GetLowerLimit() || upper != made.GetUpperLimit();
        made.SetLimits(lower, upper);
    }

    const bool startsAnew = placed || zeroAngle_ != hinge_->zeroAngle;
    if (startsAnew) {
        zeroAngle_ = hinge_->zeroAngle;
        const float apart = made.GetBodyB()->GetAngle() - made.GetBodyA()->GetAngle();
        const float zero = usable(zeroAngle_) ? radians(zeroAngle_) : 0;
        // Body angles run on past a full circle, so the reference takes up the nearest whole
        // turns: bodies 370 degrees apart with a zero of 0 get a reference of 360, and the hinge
        // reads 10.
        made.*HingeInside::reference = zero + fullTurn * std::round((apart - zero) / fullTurn);
    }
    if (limited && (startsAnew || limitsChanged)) dropWholeTurns();
}

// Otherwise a hinge that has turned freely twice would unwind both turns to get inside its limits.
void Link::dropWholeTurns() {
    auto& made = static_cast<b2RevoluteJoint&>(*made_);
    const float angle = made.GetJointAngle();
    // With limits of -45 and 45, an angle of 730 is past the slack: two turns go into the
    // reference and 10 degrees remain. An angle of 60 is within the slack and is left for the
    // solver to push back.
    if (angle < made.GetLowerLimit() - limitSlack || angle > made.GetUpperLimit() + limitSlack) {
        const float middle = (made.GetLowerLimit() + made.GetUpperLimit()) / 2;
        made.*HingeInside::reference += fullTurn * std::round((angle - middle) / fullTurn);
    }
}

void Link::updateTie() {
    const auto& tie = static_cast<const Tie&>(joint);
    auto& made = static_cast<b2DistanceJoint&>(*made_);
    made.*TieInside::anchorA = ownAnchor();
    made.*TieInside::anchorB = partnerAnchor();
    made.SetLength(nonNegative(tie.length));
    made.SetStiffness(nonNegative(tie.stiffness));
    made.SetDamping(nonNegative(tie.damping));
}

float Link::angle() const {
    const float angle = degrees(static_cast<const b2RevoluteJoint&>(*made_).GetJointAngle());
    return mirrored(*own_) ? -angle : angle;
}

void Link::endPiece() {
    // The impulse of a piece is divided by the length of the whole step, not of the piece, so the
    // sum is the mean force over the step. Vectors are added, so pulls in opposite directions
    // cancel out.
    if (made_) borne_ += made_->GetReactionForce(1 / stepSeconds);
}

// Asking also empties the sum for the next step, so ask once a step.
bool Link::endStep() { return std::exchange(borne_, b2Vec2(0, 0)).Length() > joint.breakForce; }

void Link::breakOff(Joint& joint) {
    // The hook comes last, so that behaviours find the joint already off and marked as broken.
    joint.setOn(false);
    joint.broken_ = true;
    joint.object->tell(onJointBroke, "jointBroke", [&](Behaviour& behaviour) { behaviour.jointBroke(joint); });
}

}  // namespace engine::physics
