// A collider while it is shown: keeps the solver's fixtures in step with the component, its object and its body.
#pragma once

#include <box2d/b2_fixture.h>

#include <cstdint>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/physics/inner/outline.h"
#include "engine/physics/inner/units.h"

namespace engine::physics {

class Rigid;
class World;

class Shape {
public:
    Shape(Collider& collider, World& world);
    ~Shape();
    Shape(const Shape&) = delete;
    Shape& operator=(const Shape&) = delete;

    static Shape* of(const Collider& collider) { return collider.shape_.get(); }
    static Shape& of(b2Fixture& fixture) { return *reinterpret_cast<Shape*>(fixture.GetUserData().pointer); }

    Collider& collider;
    World& world;
    const std::uint32_t number;  // in the order of entering; orders hang on this, never on addresses
    std::size_t rosterPlace = 0;

    /// Takes over what was written since the last call. Its body must have done so first.
    void sync();
    /// It stands elsewhere, or may have another body above it.
    void markPosed();
    void unbuild();
    void loseBody();

    Rigid* rigid() const { return rigid_; }
    /// False at scale zero and on a body that is not simulated.
    bool built() const { return !fixtures_.empty(); }
    const std::vector<b2Fixture*>& fixtures() const { return fixtures_; }
    /// Only while it is built.
    const b2Body& solid() const { return *fixtures_.front()->GetBody(); }
    b2AABB bounds() const;

    // As it was built.
    bool trigger() const { return form_.trigger; }
    int layer() const { return form_.layer; }
    const b2MassData& bulk() const { return bulk_; }  // at density 1, about its body's origin
    float thickness() const { return thickness_; }
    float reach() const { return reach_; }  // from its body's origin

private:
    /// What the fixtures were made of, besides the points.
    struct Form {
        Vec2 size;
        float radius = 0;
        Vec2 offset;
        bool trigger = false;
        int layer = 0;
        friend bool operator==(const Form&, const Form&) = default;
    };

    void takePose();
    void takeMaterial();
    void build();
    void addPolygon(b2Body& holder, Outline piece);
    void addFixture(b2Body& holder, const b2Shape& geometry);
    void dropFixtures();

    Rigid* rigid_ = nullptr;
    b2Body* scenery_ = nullptr;  // carries the fixtures where there is no body
    std::vector<b2Fixture*> fixtures_;

    Form form_;
    std::vector<Vec2> points_;
    std::vector<Outline> pieces_;  // of the points
    Pose onBody_;
    float friction_ = 0;
    float bounce_ = 0;
    bool posed_ = true;
    bool outdated_ = true;

    b2MassData bulk_{};
    float thickness_ = 0;
    float reach_ = 0;
};

}  // namespace engine::physics
