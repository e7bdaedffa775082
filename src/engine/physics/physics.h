// The device's physics as a whole, `the<Physics>()`: gravity, and questions about what is where.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "engine/physics/layers.h"

namespace engine {

class Collider;

namespace physics {
class World;
}

/// Whom a query sees.
struct Filter {
    LayerMask mask = layers::all;
    bool triggers = true;
};

struct Hit {
    Collider* collider = nullptr;
    Vec2 point;
    Vec2 normal;  // of the surface that was met; may be zero where a cast starts inside it
    float distance = 0;
};

class Physics : public Thing {
public:
    static constexpr Vec2 usualGravity{0, -9.81f};

    Vec2 gravity = usualGravity;  // outlives the scene

    Physics();
    ~Physics() override;

    /// The first solid collider on the way. Rays pass through triggers, and through what they start in.
    std::optional<Hit> ray(Vec2 from, Vec2 direction, float distance, LayerMask mask = layers::all);
    /// The same among all as the last step has left it, for what is only seen or heard: any other question takes over
    /// what was written since, and a fight would go on differently.
    std::optional<Hit> glimpse(Vec2 from, Vec2 direction, float distance, LayerMask mask = layers::all) const;

    // Overlaps come in the order in which the colliders entered the world.
    std::vector<Collider*> overlapCircle(Vec2 centre, float radius, Filter filter = {});
    /// What a collider lies in right now, whatever the table of layers says, leaving out its own body.
    std::vector<Collider*> overlap(const Collider& collider, Filter filter = {});
    /// The same along a way, nearest first.
    std::vector<Hit> cast(const Collider& collider, Vec2 way, Filter filter = {});

    /// The world of the scene on screen; for the engine's own use.
    physics::World& world() { return *world_; }

private:
    std::unique_ptr<physics::World> world_;
};

}  // namespace engine
