// A window onto something larger, which a finger or the mouse wheel moves.
#pragma once

#include "engine/interface/control.h"

namespace engine {

struct ScrollView : Control {
    Ref<Rect> content;  // its own place is the truth: code may read, set and tween it
    Ref<Rect> bar;      // a child beside the content that shows where one is; may be missing
    bool horizontal = false, vertical = true;
    bool inertia = true;      // goes on after the finger has left
    bool springsBack = true;  // from beyond its ends; false where code moves the content to places of its own
    Event<> onDragBegin, onDragEnd;

    /// As the axes go: (0, 1) is the upper left end, (1, 0) the lower right one.
    Vec2 position() const;
    void setPosition(Vec2);
    void setVertical(float share) { setPosition({position().x, share}); }
    void setHorizontal(float share) { setPosition({share, position().y}); }
    bool isDragged() const { return held_; }
    /// As a finger does that comes down on it. True if it was gliding: then nothing that lies on it was meant.
    bool stop();
    /// Moves as little as needed to bring this rectangle into sight.
    void show(const Rect&, float margin = 16);

    ScrollView() { sound.clear(); }
    void created() override;
    void disabled() override;
    void frame() override;
    void lateFrame() override;
    void dragBegin(Pointer&) override;
    void drag(Pointer&) override;
    void dragEnd(Pointer&) override;
    void wheel(float lines) override;
    void check(std::vector<std::string>& problems) const override;

private:
    Vec2 scrolled() const;  // how far the content has moved out at the left and at the top
    void scrollTo(Vec2);
    Vec2 range() const;
    Vec2 beyondEnds() const;
    void followFinger(float seconds);

    Vec2 speed_;   // units a second
    Vec2 pulled_;  // by the finger, since the last frame
    bool held_ = false;
};
BOOST_DESCRIBE_STRUCT(ScrollView, (Control),
                      (content, bar, horizontal, vertical, inertia, springsBack, onDragBegin, onDragEnd, setVertical,
                       setHorizontal))

}  // namespace engine
