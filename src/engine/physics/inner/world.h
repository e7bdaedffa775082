// Everything that takes part in physics in one device, and the order of a step.
#pragma once

#include <box2d/b2_world.h>
#include <box2d/b2_world_callbacks.h>

#include <memory>

#include "engine/physics/inner/contact_list.h"
#include "engine/physics/inner/overlaps.h"
#include "engine/physics/inner/passes.h"
#include "engine/physics/inner/roster.h"

namespace engine {
class Effector;
class Joint;
}  // namespace engine

namespace engine::physics {

class Link;
class Rigid;
class Shape;

class World : private b2ContactFilter, private b2ContactListener {
public:
    World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    Roster<Rigid> rigids;
    Roster<Shape> shapes;
    Roster<Link> links;
    std::vector<Effector*> effectors;
    ContactList contacts;
    Passes passes;

    b2World& solver() { return *solver_; }
    /// A body without shapes that stands for the world in joints.
    b2Body& ground() { return *ground_; }
    std::uint32_t newNumber() { return ++numbers_; }

    /// Something has entered or was put elsewhere.
    void markChanged() { changed_ = true; }
    /// Brings the solver up to date if anything was marked. Runs no hook.
    void catchUp();

    void step(Vec2 gravity);
    /// Starts a solver that remembers nothing, so that a fight does not depend on the scenes before it.
    void renew();

private:
    void settle();
    void findPasses();
    void solve();
    std::vector<Ref<Joint>> overloadedJoints();

    bool ShouldCollide(b2Fixture* first, b2Fixture* second) override;
    void BeginContact(b2Contact* contact) override { contacts.solverBegan(*contact); }
    void EndContact(b2Contact* contact) override { contacts.solverEnded(*contact); }
    void PreSolve(b2Contact* contact, const b2Manifold*) override;

    std::unique_ptr<b2World> solver_;
    b2Body* ground_ = nullptr;
    Overlaps overlaps_;
    std::vector<Link*> breakable_;  // during a step
    std::uint32_t numbers_ = 0;
    bool changed_ = false;
};

}  // namespace engine::physics
