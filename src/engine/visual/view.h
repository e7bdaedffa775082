// Turns what is shown into the shapes of a frame.
#pragma once

#include "engine/core/object.h"
#include "engine/draw/canvas.h"

namespace engine {

/// The current device's world as its camera sees it, over the whole of a canvas that was begun. Leaves out what hangs
/// at or below a `Rect`: that lies on a page. The canvas keeps its view; all shapes have order 0.
void drawWorld(draw::Canvas&, int width, int height);

/// In the next frames, has the pictures of all that is still hidden below `top` made, so that no frame waits for them
/// when it is shown.
void drawAhead(const Object& top);

/// What is shown at and below `top`, without the branches that have a `Rect` of their own. `place` leads from the
/// drawing units around `top` (centimetres, y down) to those of the canvas; the pose of `top` itself does not count.
void drawTree(draw::Canvas&, const Object& top, const draw::Matrix& place, Colour tint = {});

}  // namespace engine
