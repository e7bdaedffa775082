// Where the world is seen from. Fights ask for the view's edges, so it moves in steps, with or without a window.
#pragma once

#include <optional>

#include "engine/core/colour.h"
#include "engine/core/object.h"

namespace engine {

/// Its object's position is the middle of the view. Of several, the one that was shown last counts.
class Camera : public Behaviour {
public:
    static constexpr float usualHeight = 24;
    static constexpr Colour usualBackground = Colour::hex(0xb9e6f3);

    float height = usualHeight;  // of the view, in metres
    Colour background = usualBackground;
    std::optional<Area> bounds;  // the view stays inside

    // With targets it moves by itself, so that all of them are seen.
    std::vector<Ref<Object>> targets;
    Vec2 margin{4, 3};                // kept free around them
    float headroom = 0;               // the upper share of the view that is kept free of them, for what covers it
    float leastHeight = usualHeight;  // it never comes closer
    float lag = 0.25f;                // seconds in which it covers two thirds of the way; 0 is at once

    /// None where the scene has none.
    static Camera* main();
    /// What the main camera sees on this device's screen; without one, the usual height around the origin.
    static Area view();

    /// Jumps there, as far as the bounds allow.
    void lookAt(Vec2 middle, float viewHeight);
    /// One step of the way there, by `lag`. For a behaviour that chooses the view itself, in place of targets.
    void glideTo(Vec2 middle, float viewHeight);
    /// Between the last two steps, as `Object::seenPose`.
    float seenHeight() const;

    void enabled() override;
    void disabled() override;
    void step() override;

private:
    void keepInBounds(Vec2& middle, float& viewHeight) const;

    float heightBefore_ = usualHeight;
    std::int64_t glidedInStep_ = -1;
};
BOOST_DESCRIBE_STRUCT(Camera, (Behaviour), (height, background, bounds, targets, margin, headroom, leastHeight, lag))

/// `the<Viewport>()`: what the world is drawn on. That is the screen, or in an upright one a band across its middle, so
/// that a fight is always seen in its whole width.
struct Viewport {
    static constexpr float leastAspect = 4.f / 3;

    Vec2 pixels{1280, 720};
    float top = 0;                 // pixels of the screen above it, and as many below
    std::vector<Camera*> cameras;  // those that are shown

    void fit(Vec2 screen);
    float aspect() const { return pixels.x / pixels.y; }
};

}  // namespace engine
