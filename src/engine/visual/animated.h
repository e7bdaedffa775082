// What runs for a while and then rests: particles and clips. Only while it runs does it cost anything.
#pragma once

#include "engine/core/component.h"

namespace engine {

class Animated {
public:
    virtual bool running() const = 0;
    virtual void advance(float seconds) = 0;

protected:
    ~Animated() = default;
    /// From now on, and as long as it is `running`, it advances: after the physics of each step, or in each frame.
    /// Unlike a delayed call, this outlasts `cancelPending`.
    void keepAdvancing(Component& self, Clock);

private:
    friend class Animations;
    bool listed_ = false;
};

}  // namespace engine
