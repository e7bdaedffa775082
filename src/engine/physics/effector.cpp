/*
 * Keeps effectors in the world's list from `enter` to `leave` and turns the overlaps of their
 * colliders into forces on bodies. `push` gathers the bodies and asks the subclass through
 * `directionFor` which way to push.
 */
#include "engine/physics/effector.h"

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/inner/world.h"
#include "engine/physics/physics.h"

namespace engine {

static const Registered<AreaEffector> areaEffector;
static const Registered<PointEffector> pointEffector;

void Effector::enter() { the<Physics>().world().effectors.push_back(this); }

void Effector::leave() { std::erase(the<Physics>().world().effectors, this); }

void Effector::push() const {
    const Filter filter{mask & layers::metBy(object->layer())};
    std::vector<Body*> pushed;
    for (const Collider* const own : object->all<Collider>()) {
        for (const Collider* const other : the<Physics>().overlap(*own, filter)) {
            Body* const body = other->body();
            if (!body || std::ranges::count(pushed, body) > 0) continue;
            pushed.push_back(body);
            // Where `drag * stepSeconds` is 1, a step takes away half the velocity; where it is 9,
            // nine tenths.
            const float slowing = drag / (1 + drag * stepSeconds);  // however strong, it never turns a body round
            // The drag is multiplied by the mass so that it slows light and heavy bodies alike.
            body->force(directionFor(*body) * force * (byMass ? body->mass : 1) -
                        body->velocity() * slowing * body->mass);
        }
    }
}

Vec2 AreaEffector::directionFor(const Body&) const {
    const Vec2 along = direction(angle);
    return ownAxes ? object->right() * along.x + object->up() * along.y : along;
}

Vec2 PointEffector::directionFor(const Body& body) const { return (body.centreOfMass() - object->position()).unit(); }

}  // namespace engine
