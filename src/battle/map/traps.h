// Small things that many pieces of a map do.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {
class Collider;
class Object;
}  // namespace engine
class Fighter;

namespace traps {

void soundAt(std::string_view sound, engine::Vec2 place);
/// The map's effect for what comes or goes.
void puffAt(engine::Vec2 place);
/// Does nothing where the template has left the object out.
void show(engine::Object* object, bool isShown);

/// Throws it away from a place, and always somewhat upwards, so that the ground does not swallow the push.
void flingFrom(Fighter& fighter, engine::Vec2 place, float speed);

/// Those who touch it with a part of their body, each once.
std::vector<Fighter*> fightersOn(const engine::Collider& collider);

}  // namespace traps
