// What a visual paints with. The world has metres and y up, drawings have centimetres and y down: here they meet.
#pragma once

#include "engine/draw/canvas.h"
#include "engine/visual/pictures.h"
#include "engine/visual/visual.h"

namespace engine {

inline constexpr float unitsPerMetre = 100;

inline draw::Point toDrawing(Vec2 metres) { return {metres.x * unitsPerMetre, -metres.y * unitsPerMetre}; }
/// Leads from a drawing that has this pose to the world's drawing units.
draw::Matrix toDrawing(const Pose&);

class Painter {
public:
    /// What the groups above a visual, and the page that it lies on, add to its own look.
    struct Shade {
        Colour tint;
        float flash = 0;
        bool grey = false;
    };

    draw::Canvas& canvas;
    Pictures& pictures;
    draw::Matrix world;    // from the world's drawing units to those of the canvas
    Vec2 screen;           // in pixels; zero on a page
    float top = 0;         // where the screen begins on the canvas
    Vec2 eye;              // where the camera stands
    bool zooming = false;  // the view's scale has changed lately
    bool ahead = false;    // what is painted is still hidden: only its pictures are wanted
    Shade shade;

    draw::Matrix place(const Pose& pose) const { return world * toDrawing(pose); }
    /// Pixels on the screen for each unit of a drawing at this place, along its more stretched axis.
    float density(const draw::Matrix& place) const;
    draw::Look look(const Visual&, Colour colour) const;
};

/// For `Component::check`.
void checkPicture(const std::string& name, std::vector<std::string>& problems);

}  // namespace engine
