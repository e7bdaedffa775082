// The solver's measures, and the way between its numbers and the engine's.
#pragma once

#include <box2d/b2_math.h>

#include "engine/core/device.h"

namespace engine::physics {

// Solved in one piece, struck limbs leave their joints; more iterations do not make up for fewer pieces.
inline constexpr int piecesPerStep = 8;
inline constexpr int velocityIterations = 4;
inline constexpr int positionIterations = 2;
inline constexpr float pieceSeconds = stepSeconds / piecesPerStep;

// In one step.
inline constexpr float longestWay = 2;
inline constexpr float widestTurn = radians(90);
inline constexpr float fastWay = 0.2f;  // whatever goes further is looked at along its way

inline b2Vec2 toSolver(Vec2 v) { return {v.x, v.y}; }
inline Vec2 fromSolver(b2Vec2 v) { return {v.x, v.y}; }

// The solver stops the program on a number that is none, so nothing reaches it unchecked.
inline bool usable(float value) { return std::abs(value) < 1e9f; }
inline bool usable(Vec2 v) { return usable(v.x) && usable(v.y); }
inline bool usable(const Pose& pose) { return usable(pose.position) && usable(pose.angle) && usable(pose.stretch); }
inline float nonNegative(float value) { return usable(value) ? std::max(value, 0.0f) : 0; }

}  // namespace engine::physics
