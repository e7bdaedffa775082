// A rigid body: what falls, is pushed and moved, and carries the colliders at and below its object.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

namespace physics {
class Rigid;
}

enum class BodyKind { Dynamic, Kinematic, Static };
BOOST_DESCRIBE_ENUM(BodyKind, Dynamic, Kinematic, Static)

/// The bits of `Body::frozen`.
namespace Freeze {
inline constexpr int none = 0;
inline constexpr int x = 1;
inline constexpr int y = 2;
inline constexpr int position = x | y;
inline constexpr int rotation = 4;
inline constexpr int all = position | rotation;
}  // namespace Freeze

/// The fields may be written at any time and count from the next step or push on. Angles are degrees.
/// Pushes, moves and speeds do nothing while the body is hidden, unsimulated or driven by another device.
class Body : public Component {
public:
    BodyKind kind = BodyKind::Dynamic;
    bool simulated = true;  // off: the body, its colliders and joints are out of the world and the object is free
    int frozen = Freeze::none;
    float mass = 1;
    float drag = 0;
    float angularDrag = 0.05f;
    float gravityScale = 1;
    float friction = 0.4f;  // this and the bounce hold for colliders that name none
    float bounce = 0;
    Vec2 centreShift;             // moves the centre of mass away from the middle of the shapes
    bool continuous = false;      // always swept against other bodies, not only when it is fast
    bool sameEverywhere = false;  // of two devices, each moves its own: no poses travel, and it is never a copy

    Body();
    ~Body() override;

    // These three act inside the call: what is frozen or made static and released again is at rest.
    void setKind(BodyKind newKind);
    void setSimulated(bool isSimulated);
    void freeze(int bits);

    Vec2 position() const;
    float angle() const;  // not wrapped into one turn
    Vec2 centreOfMass() const;

    Vec2 velocity() const;
    float angularVelocity() const;
    /// The speed that forces gave it in the last step, or would have given it had it not been moved.
    Vec2 gained() const;
    void setVelocity(Vec2 velocity);
    void setAngularVelocity(float degreesPerSecond);
    /// No velocity, no spin, and none of the forces and moves given since the last step.
    void stop();

    // A force or torque acts through the next step, an impulse at once. "Own" is in the body's own axes.
    void force(Vec2 force);
    void forceOwn(Vec2 force);
    void torque(float torque);
    void impulse(Vec2 impulse);
    void impulseOwn(Vec2 impulse);
    void torqueImpulse(float impulse);

    // Swept moves: for the next step the body gets the velocity that takes it there (2 units, 90 degrees at most),
    // then its old one back. It still collides and its joints still pull. The last call of a step wins.
    void moveTo(Vec2 target);
    void moveBy(Vec2 way);
    void turnTo(float degrees);  // the shorter way round
    void turnBy(float degrees);

    // Teleports, also of a frozen body. Everything below comes along, the velocity stays.
    void place(Vec2 position);
    void place(Vec2 position, float degrees);
    /// Counts how often it was shown or put somewhere else, by whatever means.
    unsigned teleports() const { return teleports_; }

    /// False on the copy of a body that another device moves: then only `steer` and `place` move it.
    bool drivenHere() const { return drivenHere_ || sameEverywhere; }
    void setDrivenHere(bool here) { drivenHere_ = here; }
    void steer(Vec2 velocity, float degreesPerSecond);
    /// It touches a dynamic body that this device drives.
    bool leansOnDriven() const;

    void enter() override;
    void part() override;
    void leave() override;
    void changed(Change) override;

private:
    friend class physics::Rigid;

    physics::Rigid* simulation() const;
    physics::Rigid* obedient() const;

    std::unique_ptr<physics::Rigid> rigid_;
    unsigned teleports_ = 0;
    bool drivenHere_ = true;
};
BOOST_DESCRIBE_STRUCT(Body, (),
                      (kind, simulated, frozen, mass, drag, angularDrag, gravityScale, friction, bounce, centreShift,
                       continuous, sameEverywhere))

/// Teleports every body at and below `figure` by the same way; the objects between them stay where they are.
void placeAll(Object& figure, Vec2 way);

}  // namespace engine
