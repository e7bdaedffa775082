#include "engine/network/pose/copies.h"

#include "engine/core/device.h"

namespace engine::poses {
namespace {

constexpr float pull = 0.35f;  // the share of its error that a copy makes good in one step ...
constexpr float topPull = 5;   // ... but no faster than this, on top of its original's speed
constexpr float topTurningPull = degrees(15);
// A copy does not tire, and two that press on blindly hurl each other about. So one that leans on somebody gives way.
constexpr float leaningPull = 0.1f;
constexpr float leaningSpeed = 5;
constexpr float farthestOff = 2;

Body* carrierOf(const Body& body) {
    return body.kind != BodyKind::Dynamic && body.object->parent() ? body.object->parent()->above<Body>() : nullptr;
}

/// The bits of `Freeze` in which speeds do not lead it.
int heldAxes(const Body& body) {
    return body.kind == BodyKind::Static || !body.simulated || carrierOf(body) ? Freeze::all : body.frozen;
}

/// What is as good as there stays, or scenery would be shifted by the rounding of its pose.
void put(Body& body, const Pose& goal, int axes = Freeze::all) {
    const Vec2 here = body.position();
    const Vec2 there{axes & Freeze::x ? goal.position.x : here.x, axes & Freeze::y ? goal.position.y : here.y};
    const float turn = axes & Freeze::rotation ? turnBetween(body.angle(), goal.angle) : 0;
    if (distance(here, there) > 0.001f || std::abs(turn) > 0.02f) body.place(there, body.angle() + turn);
}

/// A pose tells where a body's origin is, but a velocity moves its centre of mass.
Vec2 velocityFor(const Body& body, Vec2 way, float turn) {
    const Vec2 arm = body.centreOfMass() - body.position();
    return (way + arm.turned(turn) - arm) / stepSeconds;
}

// It gets the speed with which its original came, never the one with which it went on:
// so a blow that has ended there, on a copy of this device's fighter, still lands here in full.
void lead(Body& body, const Track::Point& goal) {
    const float turnOff = turnBetween(body.angle(), goal.pose.angle);
    const float spin =
        goal.turn / stepSeconds + std::clamp(pull * turnOff / stepSeconds, -topTurningPull, topTurningPull);
    const bool leans = body.kind == BodyKind::Dynamic && body.leansOnDriven();
    const Vec2 own = velocityFor(body, goal.way, spin * stepSeconds);
    const Vec2 back = (goal.pose.position - body.position()) * ((leans ? leaningPull : pull) / stepSeconds);
    body.steer((leans ? own.limited(leaningSpeed) : own) + back.limited(topPull), spin);
}

}  // namespace

void Copies::add(Body& body) {
    body.setDrivenHere(false);
    copies_.push_back({.body = &body, .teleports = body.teleports()});
}

void Copies::release() {
    for (const Copy& copy : std::exchange(copies_, {}))
        if (copy.body) copy.body->setDrivenHere(true);
}

void Copies::take(std::int64_t step, std::span<const Report> reports, Grain grain) {
    for (std::size_t i = 0; i < copies_.size(); ++i)
        copies_[i].track.add(step, i < reports.size() ? reports[i] : Report{}, grain);
}

void Copies::aim(double when, std::int64_t newest, float sag) {
    for (Copy& copy : copies_) {
        copy.goal.reset();
        if (!copy.body || !copy.body->live() || copy.body->sameEverywhere) continue;
        // A call has put it somewhere, and calls run ahead of the clock: older poses would take it back.
        if (copy.teleports != copy.body->teleports()) copy.notBefore = double(newest);
        copy.goal = copy.track.at(std::max(when, copy.notBefore));
        if (copy.goal) copy.goal->pose.position.y -= sag;
    }
}

bool Copies::astray(const Copy& copy) {
    return copy.goal && distance(copy.body->position(), copy.goal->pose.position - copy.goal->way) > farthestOff;
}

bool Copies::astray() const {
    return std::ranges::any_of(copies_, [](const Copy& copy) { return astray(copy); });
}

bool Copies::lean() const {
    return std::ranges::any_of(copies_, [](const Copy& copy) { return copy.body && copy.body->leansOnDriven(); });
}

bool Copies::stand() const {
    return std::ranges::any_of(copies_, [](const Copy& copy) { return copy.body && standsOnScenery(*copy.body); });
}

void Copies::steer(bool placeAll) {
    for (Copy& copy : copies_) {
        if (!copy.goal) continue;
        Body& body = *copy.body;
        const bool leapt = std::exchange(copy.leg, copy.goal->leg) != copy.goal->leg;
        if (heldAxes(body) == Freeze::all) continue;
        if (placeAll || leapt || astray(copy)) put(body, copy.goal->pose);
        lead(body, *copy.goal);
    }
}

void Copies::place(bool all) {
    for (const Copy& copy : copies_) {
        if (!copy.goal || !copy.body || !copy.body->live()) continue;
        Body& body = *copy.body;
        if (all) {
            put(body, copy.goal->pose);
            // One that is carried has the speed of its carrier already.
            if (!carrierOf(body))
                body.steer(velocityFor(body, copy.goal->way, copy.goal->turn), copy.goal->turn / stepSeconds);
        } else if (const int axes = heldAxes(body)) {
            put(body, carriedGoal(copy), axes);
        }
    }
    for (Copy& copy : copies_)
        if (copy.body) copy.teleports = copy.body->teleports();
}

/// What rides on a steered body is as far off its path as that one, or the two would come apart.
Pose Copies::carriedGoal(const Copy& copy) const {
    const Body* const body = carrierOf(*copy.body);
    const auto carrier = std::ranges::find(copies_, body, [](const Copy& other) { return other.body.get(); });
    if (!body || carrier == copies_.end() || !carrier->goal) return copy.goal->pose;
    const Pose &path = carrier->goal->pose, &own = copy.goal->pose;
    return Pose{body->position(), body->angle()} * Pose{path.toLocal(own.position), path.angleToLocal(own.angle)};
}

}  // namespace engine::poses
