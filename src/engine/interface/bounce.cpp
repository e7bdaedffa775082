/*
 * Plays the dip as two tweens of the scale and keeps the running movement in a component of the
 * same object. While that runs, bounce refuses another. A bounce with a callback is also noted in
 * Awaited, which answerIsDue reads.
 */
#include "engine/interface/bounce.h"

#include "engine/core.h"
#include "engine/sound/sound.h"

namespace engine {
namespace {

constexpr float dip = 0.95f, halfSeconds = 0.1f;

/// The object itself remembers its movement, so the memory ends with it.
struct Bounce : Behaviour {
    Pending movement;
};

/// The last bounce that somebody waits for.
struct Awaited {
    Pending movement;
};

}  // namespace

bool answerIsDue() { return the<Awaited>().movement.running(); }

bool bouncing(const Object& object) {
    const Bounce* const memory = object.get<Bounce>();
    return memory && memory->movement.running();
}

bool bounce(Object& object, std::function<void()> done) {
    if (object.gone() || bouncing(object)) return false;
    Bounce* const memory = object.get<Bounce>() ? object.get<Bounce>() : object.add<Bounce>();
    // Read only while no bounce runs; taken in mid-dip, a smaller scale would become the one to
    // return to.
    const Vec2 full = object.scale();
    // Asked before the move below, after which `done` can no longer tell.
    const bool isAwaited = bool(done);
    const auto finish = [done = std::move(done)] {
        the<Sound>().play("click_up");
        if (done) done();
    };
    Sequence downAndUp;
    downAndUp.append(tween::scale(object, full * dip, halfSeconds)).append(tween::scale(object, full, halfSeconds));
    memory->movement = memory->play(downAndUp.tween().realTime().then(finish));
    if (isAwaited) the<Awaited>().movement = memory->movement;
    return true;
}

}  // namespace engine
