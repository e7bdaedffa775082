// What happens to a body around the pieces of a step: moves, the ceiling on speed, and the way back to its object.
#include <box2d/box2d.h>

#include <algorithm>

#include "engine/physics/inner/rigid.h"

namespace engine::physics {
namespace {

constexpr float topSpeed = longestWay / stepSeconds;
constexpr float topSpin = widestTurn / stepSeconds;

Moment momentOf(const b2Body& solid) {
    return {solid.GetPosition(), solid.GetAngle(), solid.GetLinearVelocity(), solid.GetAngularVelocity()};
}

}  // namespace

void Rigid::forgetPushes() {
    pushed.SetZero();
    way.reset();
    turn.reset();
}

void Rigid::stop() {
    forgetPushes();
    // Falling asleep is the library's one way to drop velocity, spin and torque together.
    solid_->SetAwake(false);
    solid_->SetAwake(true);
}

void Rigid::beginStep() {
    if (!solid_) return;
    if (frozen_ & Freeze::rotation) turn.reset();
    solid_->ApplyForceToCenter(pushed, true);
    solid_->SetGravityScale(way || !usable(body.gravityScale) ? 0 : body.gravityScale);
    // A copy gets the velocity of its original, which drag has slowed already.
    solid_->SetLinearDamping(way || !body.drivenHere() ? 0 : nonNegative(body.drag));
    solid_->SetAngularDamping(turn ? 0 : nonNegative(body.angularDrag));
    if (way) {
        oldVelocity_ = solid_->GetLinearVelocity();
        solid_->SetLinearVelocity(unfrozen(fromSolver(*way) / stepSeconds));
    }
    if (turn) {
        oldSpin_ = solid_->GetAngularVelocity();
        solid_->SetAngularVelocity(*turn / stepSeconds);
    }
    // A jointed body first shares a hard push with those it hangs on; cut now, most of the push would be lost.
    if (!solid_->GetJointList()) limitSpeed();
    solid_->SetBullet(body.continuous || mayTunnel());
    path_[0] = momentOf(*solid_);
}

void Rigid::endPiece(int piece) {
    if (solid_) {
        limitSpeed();
        path_[piece + 1] = momentOf(*solid_);
    }
}

// The library's own ceiling holds for a piece, and so is eight times too high.
void Rigid::limitSpeed() {
    const b2Vec2 velocity = solid_->GetLinearVelocity();
    if (velocity.LengthSquared() > topSpeed * topSpeed)
        solid_->SetLinearVelocity(topSpeed / velocity.Length() * velocity);
    if (std::abs(solid_->GetAngularVelocity()) > topSpin)
        solid_->SetAngularVelocity(std::copysign(topSpin, solid_->GetAngularVelocity()));
}

// Sweeping against other bodies ignores joints and is dear, so it is kept for those that could skip over something.
bool Rigid::mayTunnel() const {
    if (solid_->GetType() != b2_dynamicBody) return false;
    const b2Vec2 velocity = solid_->GetLinearVelocity() + stepSeconds / solid_->GetMass() * pushed;
    const float safeShare = solid_->GetJointList() ? 1 : 0.5f;
    const float safeWay = std::max(fastWay, safeShare * std::min(thickness_, longestWay) * piecesPerStep);
    return velocity.LengthSquared() * stepSeconds * stepSeconds > safeWay * safeWay;
}

void Rigid::endStep() {
    if (!solid_) return;
    if (way) solid_->SetLinearVelocity(withoutLeaning(oldVelocity_));
    if (turn) solid_->SetAngularVelocity(oldSpin_);
    pushedBefore = pushed;
    forgetPushes();
    if (solid_->GetType() != b2_staticBody) poseObject();
}

b2Vec2 Rigid::withoutLeaning(b2Vec2 velocity) const {
    if (solid_->GetType() != b2_dynamicBody) return velocity;
    for (const b2ContactEdge* edge = solid_->GetContactList(); edge; edge = edge->next) {
        const b2Contact& contact = *edge->contact;
        if (!contact.IsTouching() || !contact.IsEnabled()) continue;
        b2WorldManifold manifold;
        contact.GetWorldManifold(&manifold);
        const b2Vec2 inward = contact.GetFixtureA()->GetBody() == solid_ ? manifold.normal : -manifold.normal;
        const float givesWay = std::max(0.0f, b2Dot(edge->other->GetLinearVelocity(), inward));
        velocity -= std::max(0.0f, b2Dot(velocity, inward) - givesWay) * inward;
    }
    return velocity;
}

void Rigid::poseObject() {
    if (kind_ == BodyKind::Dynamic || !carried_) {
        body.object->follow(fromSolver(solid_->GetPosition()), degrees(solid_->GetAngle()));
        return;
    }
    // What carries it may have moved already, so only its own way is added.
    const b2Vec2 ownWay = solid_->GetPosition() - path_[0].position;
    const float ownTurn = solid_->GetAngle() - path_[0].angle;
    if (ownWay.LengthSquared() > 0 || ownTurn != 0) {
        const Pose pose = body.object->pose();
        body.object->follow(pose.position + fromSolver(ownWay), pose.angle + degrees(ownTurn));
    }
}

void Rigid::rideAlong() {
    if (!solid_ || !carried_ || kind_ == BodyKind::Dynamic) return;
    if (const Pose pose = body.object->pose(); usable(pose)) {
        solid_->SetTransform(toSolver(pose.position), radians(pose.angle));
        path_.back() = momentOf(*solid_);
    }
}

float Rigid::travelled() const {
    float far = 0;
    for (int piece = 0; piece < piecesPerStep; ++piece) {
        const b2Vec2 pieceWay = path_[piece + 1].position - path_[piece].position;
        const float pieceTurn = path_[piece + 1].angle - path_[piece].angle;
        far += std::abs(pieceWay.x) + std::abs(pieceWay.y) + std::abs(pieceTurn) * reach_;
    }
    return far;
}

}  // namespace engine::physics
