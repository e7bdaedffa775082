/*
 * Ties a joint's fields to a link in the solver that lives from `enter` to `leave`. `met_`
 * remembers the partner last measured and outlives the link. Meeting a partner cuts the link, then
 * takes the automatic anchor, and for a hinge the zero angle, from how the two stand.
 */
#include "engine/physics/joint.h"

#include "engine/core/type.h"
#include "engine/physics/inner/link.h"
#include "engine/physics/inner/rigid.h"
#include "engine/physics/physics.h"

namespace engine {

static const Registered<Hinge> hinge;
static const Registered<Tie> tie;

Partner Partner::theWorld() {
    Partner partner;
    partner.world = true;
    return partner;
}

void Partner::readFrom(const Json& json, Reader& reader) {
    *this = json.isText() && json.text() == "world" ? theWorld() : Partner();
    if (!world) read(json, static_cast<Ref<Body>&>(*this), reader);
}

void visitLinks(Partner& partner, LinkVisitor& visitor) { visitor.visit(partner, detail::fit<Body>); }

Joint::Joint() = default;
Joint::~Joint() = default;

void Joint::enter() {
    broken_ = false;
    link_ = std::make_unique<physics::Link>(*this, the<Physics>().world());
    // After `leave` with the same partner nothing is measured again, so the joint keeps its
    // earlier anchors.
    if (hasNewPartner()) meetPartner();
}

void Joint::leave() { link_.reset(); }

void Joint::setPartner(const Partner& newPartner) {
    partner = newPartner;
    meetPartner();
}

bool Joint::hasNewPartner() const { return partner.get() != met_.get() || partner.world != met_.world; }

void Joint::meetPartner() {
    if (link_) link_->cut();
    met_ = partner;
    if (partner || partner.world) measure();
}

void Joint::measure() {
    if (autoAnchor) partnerAnchor = partnerPose().toLocal(object->pose().toWorld(anchor));
}

Pose Joint::partnerPose() const { return partner ? partner->object->pose() : Pose{}; }

bool Joint::holds() const {
    // Fields may have been written since the last step, so the link takes them over before it
    // answers.
    if (link_) link_->sync();
    return link_ && link_->holds();
}

Vec2 Joint::gap() const { return partnerPose().toWorld(partnerAnchor) - object->pose().toWorld(anchor); }

void Hinge::measure() {
    Joint::measure();
    if (autoAngle) zeroAngle = partnerPose().angle - object->angle();
}

float Hinge::angle() const { return holds() ? link()->angle() : 0; }

void Hinge::setLimits(float lowerDegrees, float upperDegrees) {
    limits = true;
    lower = lowerDegrees;
    upper = upperDegrees;
}

void Hinge::snapToPartner() {
    if (!partner && !partner.world) return;
    const Pose there = partnerPose();
    // With the partner at 90 and `zeroAngle` 30 the own angle becomes 60. This pose lies at the
    // origin, so the anchor seen through it is a bare offset: a partner's anchor at (5, 2) and an
    // offset of (1, 0) put the object at (4, 2).
    const Pose own{{}, there.angle - zeroAngle, object->pose().stretch};
    object->setPose(there.toWorld(partnerAnchor) - own.toWorld(anchor), own.angle);
    if (Body* const body = object->get<Body>(); physics::Rigid* const rigid = physics::Rigid::of(body)) {
        body->setVelocity(partner ? partner->velocity() : Vec2{});
        body->setAngularVelocity(0);
        // The next step clears this mark and looks for new pairs and passes around the body.
        rigid->fresh = true;
    }
}

}  // namespace engine
