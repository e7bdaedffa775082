// What a weapon calls up and leaves to itself: it runs its course from each showing, on every copy, and is gone.
#pragma once

#include "engine/core/object.h"

namespace weapons {

class Apparition : public engine::Behaviour {
public:
    float age() const { return float(steps_) * engine::stepSeconds; }
    /// It has been there for at least so long.
    bool reached(float seconds) const { return age() > seconds - engine::stepSeconds / 2; }

    void enabled() final {
        steps_ = 0;
        appear();
    }
    void step() final {
        ++steps_;
        advance();
        if (reached(life())) object->setActive(false);
    }

protected:
    virtual float life() const = 0;
    virtual void appear() {}
    virtual void advance() {}

private:
    int steps_ = 0;
};

}  // namespace weapons
