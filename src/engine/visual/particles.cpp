/*
 * Bears particles in bursts and at a steady rate, moves them step by step and draws them between
 * two steps. `begin` sets the times on `clock_`; `advance` then drops the old ones, flies the
 * rest, bears new ones, tells hits and may hide the object. `bearing_` stands for births still to
 * come and `lastEnd_` for the latest end of those born; together they decide when a run is over.
 */
#include "engine/visual/particles.h"

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/services/random.h"
#include "engine/visual/painter.h"

namespace engine {
namespace {

const Registered<Particles> registered;

constexpr double slack = 1e-5;       // so that 0.1 s are five steps, although a float cannot say 0.1
constexpr float burstJitter = 0.3f;  // of the gap between two neighbours in a burst

}  // namespace

void Spread::readFrom(const Json& json, Reader& reader) {
    Vec2 both;
    // The two numbers may come in either order.
    read(json, both, reader);
    *this = {std::min(both.x, both.y), std::max(both.x, both.y)};
}

void Particles::enter() {
    Visual::enter();
    hidItself_ = false;
    if (playsOnShow) begin();
}

void Particles::leave() {
    clear(With::itself);
    Visual::leave();
}

std::vector<Particles*> Particles::chosen(With with) {
    return with == With::children ? object->allBelow<Particles>() : std::vector{this};
}

void Particles::play(With with) {
    if (hidItself_) object->setActive(true);
    for (Particles* const one : chosen(with))
        if (one->entered() && !one->bearing_) one->begin();
}

void Particles::begin() {
    playing_ = bearing_ = true;
    hideWhenDone_ = hides;
    // Counted from the present clock, so particles of an earlier run that still fly are not
    // disturbed.
    birthsBegin_ = nextBurst_ = clock_ + delay;
    owed_ = 0;
    keepAdvancing(*this, inFrames() ? Clock::real : Clock::game);
}

void Particles::stop(With with) {
    // This ends the births alone. What flies goes on to its end, and the object may still be
    // hidden after that.
    for (Particles* const one : chosen(with)) one->playing_ = one->bearing_ = false;
}

void Particles::clear(With with) {
    stop(with);
    for (Particles* const one : chosen(with)) {
        one->flying_.clear();
        one->clock_ = one->lastEnd_ = 0;
        // Otherwise clearing would count as done, and the next step could hide the object.
        one->hideWhenDone_ = false;
    }
}

void Particles::emit(int count) {
    if (!entered()) return;
    add(count, 0);
    keepAdvancing(*this, inFrames() ? Clock::real : Clock::game);
}

/// `share`: where in the fan it starts, 0 to 1.
Particles::Particle Particles::newborn(float share, const Pose& from, Random& random) const {
    const auto drawn = [&random](Spread between) { return random.range(between.least, between.most); };
    // A share of 0.5 is the middle of the fan: with direction 90 and spread 60, shares 0 to 1 lead
    // from 60 to 120 degrees.
    const Vec2 along = engine::direction(direction + spread * (share - 0.5f));
    const Vec2 inBox{box.x * (random.value() - 0.5f), box.y * (random.value() - 0.5f)};
    const Vec2 position = from.toWorld(along * radius + inBox);
    // Velocity follows the stretch of each axis, but size has just one number and takes their
    // geometric mean: a stretch of 4 by 1 doubles it. An aligned one keeps its angle relative to
    // its flight, which `paint` adds.
    return {.position = position,
            .before = position,
            .velocity = (along * drawn(speed)).scaled(from.stretch).turned(from.angle),
            .age = 0,
            .life = drawn(life),
            .size = drawn(size) * std::sqrt(std::fabs(from.stretch.x * from.stretch.y)),
            .angle = aligned ? drawn(turn) : from.angleToWorld(drawn(turn)),
            .spin = drawn(spin),
            .colour = colour};
}

/// `age`: how long ago they were due.
void Particles::add(int count, float age) {
    if (count <= 0) return;
    // The latest end possible, with the longest life, and one step more because a particle stays
    // for the step in which it reaches its end.
    lastEnd_ = std::max(lastEnd_, clock_ - age + life.most + stepSeconds);
    // Particles that can hit draw from another generator than those that are mere looks, so the
    // looks use up none of its numbers.
    Random& random = hitMask ? the<Random>() : the<LooksRandom>();
    const Pose from = inWorld() ? object->pose() : Pose{};
    const float first = random.value();
    for (int i = 0; i < count && this->count() < most; ++i) {
        // Even gaps from a random start, with some jitter. Without jitter, four particles and a
        // start of 0.5 give 0.125, 0.375, 0.625 and 0.875. What leaves the range from 0 to 1 comes
        // in again at the other side.
        const float share = (float(i) + first + random.range(-burstJitter, burstJitter)) / float(count);
        // Flown at once for the time since it was due, so that it is where it would be by now.
        fly(flying_.emplace_back(newborn(share - std::floor(share), from, random)), age);
    }
}

void Particles::giveBirth(float seconds) {
    // At least one step, or a looping burst with no duration would keep the loop below going
    // forever.
    const double round = std::max(duration, stepSeconds);
    while (nextBurst_ + slack < clock_) {
        add(burst, float(clock_ - nextBurst_));
        // Infinity stands for no further burst, which the end of this method asks for.
        nextBurst_ = loop ? nextBurst_ + round : HUGE_VAL;
    }
    const double birthsEnd = loop ? HUGE_VAL : birthsBegin_ + (rate > 0 ? round : 0);
    // The part of this step that lies within the time of births, negative if they do not overlap.
    const double bearingFor = std::min(clock_, birthsEnd) - std::max(clock_ - seconds, birthsBegin_);
    owed_ += rate * float(std::max(0.0, bearingFor));
    // Fractions are carried over: at a rate of 30, a step of 0.02 s owes 0.6, so the first bears
    // none and the second, at 1.2, bears one and keeps 0.2. The small addition lets a sum just
    // below a whole number count.
    const int due = int(owed_ + 0.001f);
    owed_ -= float(due);
    // Spread over the step, so that they leave no clumps: two in 0.02 s are 0.01 s and 0.02 s old.
    for (int i = 1; i <= due; ++i) add(1, seconds * float(i) / float(due));
    if (nextBurst_ == HUGE_VAL && clock_ + slack >= birthsEnd) bearing_ = false;
}

void Particles::fly(Particle& particle, float seconds) const {
    particle.before = particle.position;
    particle.age += seconds;
    particle.velocity.y -= gravity * seconds;
    // Dividing slows a particle without ever turning it round: where drag times seconds is 2, a
    // third of the velocity is left.
    particle.velocity *= 1 / (1 + drag * seconds);
    particle.position += particle.velocity * seconds;
}

std::vector<ParticleHit> Particles::collide() {
    std::vector<ParticleHit> hits;
    std::erase_if(flying_, [&](const Particle& particle) {
        const Vec2 way = particle.position - particle.before;
        // Without movement there is no direction to cast the ray in.
        if (way.isZero()) return false;
        const auto hit = the<Physics>().ray(particle.before, way.unit(), way.length(), hitMask);
        if (hit) hits.push_back({this, hit->collider->object, hit->collider, hit->point, hit->normal});
        return hit.has_value();
    });
    return hits;
}

void Particles::advance(float seconds) {
    clock_ += seconds;
    // One that has just reached its end stays for this step: frames show the time between two steps.
    std::erase_if(flying_, [](const Particle& particle) { return particle.age + slack >= particle.life; });
    // Before the births, since `add` has already flown the new ones and they would move twice.
    for (Particle& particle : flying_) fly(particle, seconds);
    if (bearing_) giveBirth(seconds);
    if (!bearing_ && clock_ + slack >= lastEnd_) {
        playing_ = false;
        // The clock may stand a hair before the end, and `hideIfDone` would then still take it for
        // busy.
        lastEnd_ = clock_;
        flying_.clear();
    }
    // The hits are collected before any hook runs, so a hook may clear or emit particles without
    // upsetting the search.
    for (const ParticleHit& hit : hitMask ? collide() : std::vector<ParticleHit>{}) {
        for (Object* const told : {object, hit.object.get()}) {
            if (!hit.object || !hit.collider->live()) break;  // a hook has taken it away
            told->tell(onParticleHit, "particleHit", [&](Behaviour& behaviour) { behaviour.particleHit(hit); });
            // Its own collider was hit, and the object is not told twice.
            if (hit.object == object) break;
        }
    }
    if (hideWhenDone_) hideIfDone();
}

void Particles::hideIfDone() {
    const auto busy = [](const Particles* one) { return one->playing_ || one->clock_ < one->lastEnd_; };
    // Particles from `emit` do not set `playing_`, so the clock is asked as well. Those of the
    // children must be done too.
    if (busy(this) || std::ranges::any_of(chosen(With::children), busy)) return;
    object->setActive(false);
    // Set after hiding, for `play` to know that it has to show the object again.
    hidItself_ = !object->active();
}

void Particles::paint(Painter& painter, const Pose& seen) const {
    // While still hidden it goes on without particles, so that the picture is asked for in time.
    if (flying_.empty() && !painter.ahead) return;
    const draw::Matrix space = inWorld() ? painter.world : painter.place(seen);
    float largest = painter.ahead ? size.most : 0;
    for (const Particle& particle : flying_) largest = std::max(largest, particle.size);
    float peak = 0;
    for (const auto& key : sizeOverLife.keys) peak = std::max(peak, key.value);
    // One picture serves all, so it must be fine enough for the largest particle at the peak of
    // its curve.
    const float density = painter.density(space) * largest * peak;
    const draw::Picture* const made =
        density > 0 ? painter.pictures.moving(picture, density, painter.shade.grey) : nullptr;
    if (!made) return;

    const float stepShare = inFrames() ? 1 : device().stepShare();
    for (const Particle& particle : flying_) {
        // Frames lie between the last two steps: with steps of 0.02 s and a share of 0.25, an age
        // of 0.1 is shown as 0.085.
        const float age = particle.age - (1 - stepShare) * stepSeconds;
        // At the moment shown it is not yet born or already gone.
        if (age < -slack || age + slack >= particle.life) continue;
        const float share = age / particle.life, scale = particle.size * sizeOverLife(share);
        const float angle = particle.angle + particle.spin * age + (aligned ? particle.velocity.angle() : 0);
        const Pose pose{mix(particle.before, particle.position, stepShare), angle, {scale, scale}};
        Colour shown = particle.colour * colourOverLife(share);
        shown.a *= opacityOverLife(share);
        painter.canvas.picture(*made, space * toDrawing(pose), painter.look(*this, shown));
    }
}

void Particles::check(std::vector<std::string>& problems) const { checkPicture(picture, problems); }

}  // namespace engine
