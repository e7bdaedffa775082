// Many small pictures that are born, fly and shrink. They run in steps, drawn or not, and can hit colliders.
#pragma once

#include <string>

#include "engine/core/curve.h"
#include "engine/visual/animated.h"
#include "engine/visual/visual.h"

namespace engine {

class Collider;
class Json;
class Particles;
class Random;
class Reader;

/// Each particle draws its own value from it. In a template: [least, most], or one number.
struct Spread {
    float least, most;

    Spread(float always = 0) : least(always), most(always) {}
    Spread(float least, float most) : least(least), most(most) {}
    void readFrom(const Json&, Reader&);
};

/// Told to the behaviours on the particles' object, then to those on the collider's. The particle ends there.
struct ParticleHit {
    Ref<Particles> particles;
    Ref<Object> object;  // the collider's
    Collider* collider;
    Vec2 point, normal;
};

/// Lengths and angles are its object's own: a scaled or turned object scales and turns the whole effect.
/// Hiding it ends all particles at once.
class Particles : public Visual, private Animated {
public:
    enum class With { children, itself };

    std::string picture;

    // When they are born
    int burst = 0;       // at the start of each round, spread evenly
    float rate = 0;      // a second
    float duration = 1;  // of a round
    float delay = 0;     // before the first round
    bool loop = false;
    bool playsOnShow = true;
    bool hides = false;     // hides its object when it and all below it have played to their end
    bool realTime = false;  // goes on in a pause: for pages
    int most = 500;         // alive at once

    // Where, and how they start
    float direction = 0, spread = 360;  // degrees: the middle of the fan, and its whole width
    float radius = 0;                   // they start this far out along their direction
    Vec2 box;                           // and anywhere in a rectangle of this size
    Spread life = 1, speed, size = 1, turn, spin;
    bool aligned = false;  // `turn` counts from the direction of flight
    bool local = false;    // they move with the object instead of staying behind

    // Over their life, from 0 to 1. `colour` is taken at birth
    float gravity = 0;  // downwards, in metres a second squared
    float drag = 0;
    Curve sizeOverLife = 1.f, opacityOverLife = 1.f;
    Gradient colourOverLife = Colour{};

    /// The layers they hit, a bit for each. Such particles are part of the fight: they draw from the game's random
    /// source, which all others leave alone, and are never `local`.
    std::uint32_t hitMask = 0;

    /// Starts the first round, unless it is giving birth already. Shows again an object that has hidden itself.
    void play(With = With::children);
    /// No more are born; those in flight go on.
    void stop(With = With::children);
    /// Stops, and ends those in flight too.
    void clear(With = With::children);
    /// So many more right now, playing or not.
    void emit(int count);
    /// From `play` until `stop`, or until the last one must be gone. Chance has no say in it.
    bool isPlaying() const { return playing_; }
    bool isStopped() const { return !playing_; }
    int count() const { return int(flying_.size()); }

    void enter() override;
    void leave() override;
    void paint(Painter&, const Pose& seen) const override;
    void check(std::vector<std::string>& problems) const override;

private:
    struct Particle {
        Vec2 position, before, velocity;
        float age, life, size, angle, spin;
        Colour colour;
    };

    bool running() const override { return playing_ || clock_ < lastEnd_ || hideWhenDone_; }
    void advance(float seconds) override;
    std::vector<Particles*> chosen(With);
    void begin();
    void giveBirth(float seconds);
    void add(int count, float age);
    Particle newborn(float share, const Pose& from, Random&) const;
    void fly(Particle&, float seconds) const;
    std::vector<ParticleHit> collide();
    void hideIfDone();
    bool inWorld() const { return !local || hitMask; }
    bool inFrames() const { return realTime && !hitMask; }

    std::vector<Particle> flying_;
    double clock_ = 0, nextBurst_ = 0, birthsBegin_ = 0, lastEnd_ = 0;
    float owed_ = 0;  // the part of a particle that `rate` has not paid out yet
    bool playing_ = false, bearing_ = false, hideWhenDone_ = false, hidItself_ = false;
};
BOOST_DESCRIBE_STRUCT(Particles, (Visual),
                      (picture, burst, rate, duration, delay, loop, playsOnShow, hides, realTime, most, direction,
                       spread, radius, box, life, speed, size, turn, spin, aligned, local, gravity, drag, sizeOverLife,
                       opacityOverLife, colourOverLife, hitMask, play, stop, clear, emit))

}  // namespace engine
