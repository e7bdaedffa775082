// Cuts any outline into the convex pieces of at most eight corners that the solver takes.
#pragma once

#include <box2d/b2_polygon_shape.h>

#include <optional>
#include <vector>

namespace engine::physics {

using Outline = std::vector<b2Vec2>;

/// The outline may run either way round. Of one that crosses itself, as much is kept as can be cut off.
std::vector<Outline> convexPieces(Outline outline);

/// A convex piece as a shape; none if it is too small or too flat to be one.
std::optional<b2PolygonShape> polygonOf(Outline piece);

/// The least width of a shape: how far something must go to get through it.
float thicknessOf(const b2PolygonShape& polygon);

}  // namespace engine::physics
