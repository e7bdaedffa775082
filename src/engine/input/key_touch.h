// Keys that stand in for fingers, since a mouse cannot hold two sticks and a button. Put one on the object that takes
// the touches: its pointer hooks are called as for any finger. Hidden or covered by a dialog, it does nothing.
#pragma once

#include "engine/interface/rect.h"

namespace engine {

struct KeyFinger : Behaviour {
    Ref<Rect> at;  // the finger goes down in the middle of this; without it, of its own object

    void created() override;
    void disabled() override;

protected:
    virtual void keyChanged(const std::string& name) = 0;
    draw::Point target() const;
    void press();

    int finger_ = 0;
    draw::Point pressedAt_;
};
BOOST_DESCRIBE_STRUCT(KeyFinger, (), (at))

/// Touches while one of its keys is held: { "type": "KeyTouch", "keys": ["Space", "J"] }
struct KeyTouch : KeyFinger {
    std::vector<std::string> keys;

    void check(std::vector<std::string>& problems) const override;

protected:
    void keyChanged(const std::string& name) override;
};
BOOST_DESCRIBE_STRUCT(KeyTouch, (KeyFinger), (keys))

/// Drags in the direction of the held keys: { "type": "KeyStick", "left": "A", "right": "D", "up": "W", "down": "S" }
struct KeyStick : KeyFinger {
    std::vector<std::string> left, right, up, down;
    float travel = 80;  // how far the finger moves, in units

    /// Keys that are held already take hold as soon as the stick can be touched, as at the start of a round.
    void frame() override;
    void check(std::vector<std::string>& problems) const override;

protected:
    void keyChanged(const std::string&) override { frame(); }

private:
    Vec2 steadied(Vec2 way);

    Vec2 diagonal_;
    double diagonalUntil_ = 0;
};
BOOST_DESCRIBE_STRUCT(KeyStick, (KeyFinger), (left, right, up, down, travel))

}  // namespace engine
