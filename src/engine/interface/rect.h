// The rectangle of everything on a screen.
#pragma once

#include "engine/core/object.h"
#include "engine/draw/types.h"

namespace engine {

class Json;

/// Nothing here is kept up to date: size and place are worked out when asked, from the parents down. So there is no
/// layout pass to wait for, and no stale number. Of its object's pose only scale and angle count.
struct Rect final : Component {
    enum class Tall { keeps, height, whole };

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};  // shares of the parent; (0, 0) is its lower left corner
    Vec2 pivot{0.5f, 0.5f};                             // what `at`, turning and scaling refer to
    Vec2 at;                                            // from the anchor to the pivot; y goes up, as in the fight
    Vec2 extra{100, 100};                               // size beyond what the anchors span
    bool safe = false;                                  // covers the parent up to the safe edges
    bool clip = false;                                  // what hangs below is drawn and touched only inside
    Tall tall = Tall::keeps;                            // what grows on tall screens

    Vec2 size() const { return sizeIn(parentSize()); }
    /// The anchors stay, and so does the edge that hangs on them.
    void setWidth(float);
    void setHeight(float);
    void setSize(Vec2);
    void coverParent();

    /// Where the pivot lies on the sheet: units from its lower left corner.
    Vec2 world() const;
    void setWorld(Vec2);
    /// Where the pivot lies, counted from the parent's pivot.
    Vec2 inParent() const;
    void setInParent(Vec2 to) { at += to - inParent(); }
    /// A point of the sheet in this rectangle's own units, from its lower left corner.
    Vec2 local(Vec2 onSheet) const;

    /// Leads from this rectangle (origin: upper left corner, y down, as pictures are) to pixels.
    draw::Matrix onScreen() const;
    draw::Point middleOnScreen() const;
    /// For walks down the tree, which know the parent's size and place already.
    Vec2 sizeIn(Vec2 parentSize) const;
    draw::Matrix placeIn(const draw::Matrix& parent, Vec2 parentSize, Vec2 size) const;

    /// Templates say distances from edges: {"left": 24, "top": 12, "width": 92, "height": 92}.
    /// "x" and "y" count from the middle. [0.375, -175] counts from that share of the parent instead.
    void readShort(const Json&);
    static bool isShort(std::string_view name);

private:
    const Rect* above() const;
    Vec2 parentSize() const;
    draw::Matrix parentOnScreen() const;
    Vec2 pivotIn(Vec2 parentSize) const;
    float grown() const;  // how many times `extra.y` high
};
BOOST_DESCRIBE_ENUM(Rect::Tall, keeps, height, whole)
BOOST_DESCRIBE_STRUCT(Rect, (), (anchorMin, anchorMax, pivot, at, extra, safe, clip, tall))

}  // namespace engine
