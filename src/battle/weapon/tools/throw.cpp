/*
 * Takes a piece of a weapon out of the hand and home again. The decisions launch, stick and
 * turnHome set the countdown and show a change of way; advance, once a step, then runs the
 * countdown, moves the piece and notices the catch. What a flight changes in body, colliders,
 * grips and blow is lent through one loan, which takeBack releases as a whole. OnInit has to come
 * first, as it finds the wielder, body and colliders.
 */
#include "battle/weapon/tools/throw.h"

#include "battle/fighter/harm/collision_weapon.h"
#include "battle/weapon/tools/bullet.h"
#include "battle/weapon/tools/grip.h"
#include "engine/core.h"
#include "engine/physics.h"

using namespace engine;

namespace weapons {

static const Registered<Throw> registered;

void Throw::OnInit(Fighter& wielder) {
    wielder_ = &wielder;
    body_ = &object->need<Body>();
    mark_ = object->add<teleportable>([](teleportable& mark) { mark.setOn(false); });
    for (Collider* const collider : object->allBelow<Collider>(Among::all)) colliders_.emplace_back(collider);
}

void Throw::launch(Vec2 velocity, float seconds) {
    turnHomeIn(seconds);
    show<&Throw::leaveHand>(velocity);
}

void Throw::steer(Vec2 velocity) {
    velocity_ = velocity;
    keepsCourse_ = true;
}

void Throw::stick(float seconds) {
    // Only a flying piece can stick. A second call while it is stuck does not prolong its time.
    if (way_ != Way::Out) return;
    turnHomeIn(seconds);
    show<&Throw::standStill>();
}

void Throw::turnHome() {
    // Advance asks for this in every step outside the arena. A piece already on its way back is
    // left alone, or its homing time would start from zero each time.
    if (way_ == Way::Out || way_ == Way::Stuck) show<&Throw::flyBack>();
}

Vec2 Throw::wayHome() const {
    const Grip* const grip = object->get<Grip>();
    // With a grip, home is the grip's anchor on the holding part, so it moves along with the hand.
    const Vec2 home =
        grip ? wielder_->part(grip->part).object->pose().toWorld(grip->partnerAnchor) : wielder_->transBout->position();
    return home - body_->position();
}

bool Throw::advance() {
    if (isHeld()) return false;
    if (time_.step() || !inArena(body_->position())) turnHome();
    // Turned step by step: with a lasting spin, each change of its size would throw it off its course.
    if (spin_ != 0) body_->turnBy(spin_ * stepSeconds);
    if (way_ == Way::Out && keepsCourse_) body_->moveBy(velocity_ * stepSeconds);
    // The way home is gone only while the piece is coming back; headHome both moves it and tells
    // whether it has arrived.
    if (way_ != Way::Back || !headHome()) return false;
    show<&Throw::takeBack>();
    return true;
}

bool Throw::headHome() {
    secondsHoming_ += stepSeconds;
    const Vec2 way = wayHome();
    // The faster of two speeds: with homeSpeed 10, homeGain 20 and homeShare 4, after half a
    // second at distance 6 it is the greater of 20 and 24.
    const float speed = std::max(homeSpeed + homeGain * secondsHoming_, homeShare * way.length());
    const bool caught = way.length() < catchDistance && secondsHoming_ >= earliestCatch;
    // Being near is not enough before earliestCatch. After longestWayHome it counts as back
    // wherever it is.
    if (caught || speed == 0 || secondsHoming_ >= longestWayHome) return true;
    body_->moveBy(way.limited(speed * stepSeconds));
    return false;
}

void Throw::lendLayer(int layer) {
    for (const Collider* const collider : colliders_) loan_.layer(*collider->object, layer);
}

void Throw::leaveHand(Vec2 velocity) {
    way_ = Way::Out;
    velocity_ = velocity;
    keepsCourse_ = straight || pierces;
    // Thrown to the right, a spin of 360 becomes -360; to the left it stays 360. Straight up
    // counts as right.
    spin_ = velocity.x < 0 ? spin : -spin;

    for (Grip* const grip : object->all<Grip>()) loan_.on(*grip, false);
    loan_.on(*mark_, true).kind(*body_, pierces ? BodyKind::Kinematic : BodyKind::Dynamic);
    lendLayer(wielder_->bulletLayer());
    if (pierces)
        for (Collider* const collider : colliders_) loan_.set(*collider, &Collider::trigger, true);
    if (CollisionWeapon* const blow = object->get<CollisionWeapon>()) {
        loan_.set(*blow, &CollisionWeapon::numbsArm, false);
        if (damage) loan_.set(*blow, &CollisionWeapon::DAMAGE, *damage);
        if (damage && pierces) loan_.set(*blow, &CollisionWeapon::blast, true);
    }
    if (pointFirst) {
        body_->place(body_->position(), velocity.angle());
        loan_.freeze(*body_, Freeze::rotation);
    }
    body_->stop();  // with the swing of the hand, half of all throws would go astray
    // One that keeps its course gets no velocity here, as advance moves it step by step.
    if (!keepsCourse_) body_->setVelocity(velocity);
}

void Throw::standStill() {
    // It may have been taken back already; then nothing may be lent anew, or it would be stuck in
    // the hand.
    if (isHeld()) return;
    way_ = Way::Stuck;
    loan_.kind(*body_, BodyKind::Static);
    lendLayer(layers::nothing);
}

void Throw::flyBack() {
    if (isHeld()) return;
    way_ = Way::Back;
    secondsHoming_ = 0;
    // Sticking has made the body static, so it must be made movable again before it can come home.
    loan_.kind(*body_, pierces ? BodyKind::Kinematic : BodyKind::Dynamic);
    lendLayer(strikesOnWayHome ? wielder_->bulletLayer() : layers::nothing);
    body_->stop();
}

void Throw::takeBack() {
    way_ = Way::Held;
    loan_.release();
}

}  // namespace weapons
