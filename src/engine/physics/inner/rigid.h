// A body while it is shown: keeps the solver's body in step with the component's fields and its object's pose.
#pragma once

#include <box2d/b2_body.h>

#include <array>
#include <optional>
#include <vector>

#include "engine/physics/body.h"
#include "engine/physics/inner/units.h"

namespace engine::physics {

class Shape;
class World;

/// Where a body was between two pieces of a step, and how it was moving.
struct Moment {
    b2Vec2 position{0, 0};
    float angle = 0;
    b2Vec2 velocity{0, 0};
    float spin = 0;
};

class Rigid {
public:
    Rigid(Body& body, World& world);
    ~Rigid();
    Rigid(const Rigid&) = delete;
    Rigid& operator=(const Rigid&) = delete;

    static Rigid* of(const Body* body) { return body ? body->rigid_.get() : nullptr; }
    static Rigid* of(const b2Body& solid);
    static Rigid* atOrAbove(const Object* object);

    Body& body;
    World& world;
    std::size_t rosterPlace = 0;

    /// None while the body is not simulated.
    b2Body* solid() const { return solid_; }
    /// Takes over what was written to the fields and the object since the last call.
    void sync();
    /// With the inertia of its shapes, even if they were shown only a moment ago.
    b2Body& weighed();
    void markPosed();
    void unbuild();

    /// Its object's scale in the world, negative where mirrored.
    Vec2 stretch() const { return stretch_; }
    /// Counts how often code has put the body somewhere else.
    unsigned teleports() const { return teleports_; }

    void attach(Shape& shape);
    void detach(Shape& shape);
    /// Works out mass, centre and inertia anew; due after every change of its shapes.
    void weigh();

    /// Something has changed that may have left it inside another body.
    bool fresh = false;

    // The forces and moves asked for the next step.
    b2Vec2 pushed{0, 0};
    b2Vec2 pushedBefore{0, 0};  // in the last one
    std::optional<b2Vec2> way;
    std::optional<float> turn;
    /// Without what leads along a frozen axis.
    b2Vec2 unfrozen(Vec2 v) const { return {frozen_ & Freeze::x ? 0 : v.x, frozen_ & Freeze::y ? 0 : v.y}; }
    void stop();

    // One step, in this order (rigid_motion.cpp).
    void beginStep();
    void endPiece(int piece);
    void endStep();
    void rideAlong();

    const std::array<Moment, piecesPerStep + 1>& path() const { return path_; }
    /// The farthest that any point of it can have gone in the last step.
    float travelled() const;

private:
    void build();
    void takePose();
    void takeKind();
    void pin();

    void forgetPushes();
    void limitSpeed();
    bool mayTunnel() const;
    b2Vec2 withoutLeaning(b2Vec2 velocity) const;
    void poseObject();

    b2Body* solid_ = nullptr;
    b2Joint* pin_ = nullptr;  // holds a body whose place is frozen while it may still turn or slide
    std::vector<Shape*> shapes_;

    // The fields as the solver has them.
    BodyKind kind_ = BodyKind::Dynamic;
    int frozen_ = Freeze::none;
    float mass_ = 0;
    Vec2 centreShift_;

    Vec2 stretch_{1, 1};
    bool posed_ = true;
    bool carried_ = false;  // another body is above it
    unsigned teleports_ = 0;

    // From the shapes; kept while there are none.
    b2Vec2 middle_{0, 0};
    float inertiaPerMass_;
    float thickness_ = b2_maxFloat;
    float reach_ = 0;

    b2Vec2 oldVelocity_{0, 0};
    float oldSpin_ = 0;
    std::array<Moment, piecesPerStep + 1> path_;
};

}  // namespace engine::physics
