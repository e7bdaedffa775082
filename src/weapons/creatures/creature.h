// What comes out of a thrown ball: it grows, comes to its place, acts for a time and is gone. Once it is released,
// every device runs its own. What it strikes with is its template's.
#pragma once

#include "battle/weapon/kit.h"

namespace weapons {

/// As the deciding device saw it: the other one has a view of its own.
struct Summons {
    Vec2 at;
    float side = 1;  // of the throw: 1 to the right, -1 to the left
    float viewLeft = 0, viewRight = 0, viewTop = 0;
};
BOOST_DESCRIBE_STRUCT(Summons, (), (at, side, viewLeft, viewRight, viewTop))

class BulletPokemon : public engine::Behaviour {
public:
    // Both as for a throw to the right.
    Vec2 offset;     // of its place from where the ball opened
    Vec2 comesFrom;  // from its place

    float _scaleTime = 0.4f;
    float _moveTime = 0;
    float _movespeed = 0;            // upwards, while it acts
    bool falls = false;              // while it acts it is solid and has weight
    Ref<engine::Object> grows;       // without it, it is whole at once
    Ref<engine::Object> entrance;    // shown until it is at its place ...
    Ref<engine::Object> action;      // ... and from then on
    Ref<engine::Collider> collider;  // of one that falls

    /// Of `waitTime` the growth is taken off, and it acts for the rest. It goes in the `puff`.
    void OnFire(const Summons&, float waitTime, engine::Object& puff);
    void step() override;

protected:
    struct Route {
        Vec2 from, to;
        float seconds;
    };

    virtual Route routeFor(const Summons&) const;
    virtual void beginAct() {}
    virtual void act() {}
    virtual void actRanOut() { vanish(); }

    float facing() const { return summons_.side; }
    const Summons& summons() const { return summons_; }
    engine::Body& body() const { return object->need<engine::Body>(); }
    void vanish();

    Countdown actTime_;

private:
    void enter(float age);
    void setActing(bool);

    Summons summons_;
    Route route_{};
    Ref<engine::Object> puff_;
    int steps_ = 0;
    bool acting_ = false;
};
BOOST_DESCRIBE_STRUCT(BulletPokemon, (),
                      (offset, comesFrom, _scaleTime, _moveTime, _movespeed, falls, grows, entrance, action, collider))

}  // namespace weapons
