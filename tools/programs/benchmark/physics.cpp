// What the engine costs on top of the bare physics library, what idle objects cost, and what a copy costs.
// The machine's mood changes by the second, so two things are compared in alternating blocks: see the "ratio" column.
#include "engine/physics.h"

#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

#include "engine/core.h"
#include "timing.h"

namespace physics_benchmark {
using namespace engine;

struct Limb {
    Vec2 at, size;
    float mass;
    // An index into `limbs` that must be lower than the limb's own, since `addFigure` looks for
    // the partner among those already made.
    int partner;  // -1: none
    // Measured from the limb's own middle: the upper body at 0.89 with -0.37 turns about a point
    // 0.52 above the figure's start.
    Vec2 anchor;
    // In degrees to either side of the pose in which the figure is built.
    float limit;  // 0: free
};

constexpr Limb limbs[] = {
    {{0, 0.2f}, {0.36f, 0.66f}, 9.5f, -1, {}, 0},              // lower body
    {{0, 0.89f}, {0.45f, 0.74f}, 2, 0, {0, -0.37f}, 3},        // upper body
    {{0, 1.72f}, {0.95f, 0.95f}, 1.6f, 1, {0, -0.46f}, 14},    // head
    {{0, 0.79f}, {0.25f, 0.56f}, 0.7f, 1, {0, 0.28f}, 0},      // arms
    {{0, 0.79f}, {0.25f, 0.56f}, 0.7f, 1, {0, 0.28f}, 0},      //
    {{0, 0.26f}, {0.3f, 0.5f}, 0.6f, 3, {0, 0.25f}, 35},       // hands
    {{0, 0.26f}, {0.3f, 0.5f}, 0.6f, 4, {0, 0.25f}, 35},       //
    {{0, -0.38f}, {0.3f, 0.76f}, 2, 0, {0, 0.38f}, 48},        // thighs
    {{0, -0.38f}, {0.3f, 0.76f}, 2, 0, {0, 0.38f}, 48},        //
    {{0, -1.2f}, {0.4f, 0.88f}, 0.8f, 7, {0, 0.44f}, 40},      // feet
    {{0, -1.2f}, {0.4f, 0.88f}, 0.8f, 8, {0, 0.44f}, 40},      //
    {{0.95f, 0.02f}, {1.9f, 0.2f}, 0.7f, 5, {-0.95f, 0}, 25},  // weapon
};
constexpr Vec2 starts[] = {{-3, 1.7f}, {3, 1.7f}};
// A closed box: the floor's top is at 0, the ceiling at 20 and the sides at -20 and 20, so that
// shoved figures stay inside.
constexpr Area walls[] = {{{-22, -2}, {22, 0}}, {{-22, 20}, {22, 22}}, {{-22, 0}, {-20, 20}}, {{20, 0}, {22, 20}}};
constexpr float limbFriction = 0.05f, wallFriction = 0.6f;

/// Throws the figures up and against each other again and again.
Vec2 shove(std::int64_t step, Vec2 position) {
    // In the first 10 of every 100 steps this pushes towards x = 0 and upwards, otherwise not at
    // all. Callers multiply it by the mass, so it acts as an acceleration, alike for light and
    // heavy limbs.
    return step % 100 < 10 ? Vec2{position.x < 0 ? 15.f : -15.f, 35} : Vec2{};
}

/// The library alone: one body for the map and 24 for the figures.
class BareDuel {
public:
    BareDuel() {
        // Sleeping bodies would cost hardly anything and make the base look cheaper than a full
        // fight.
        world_.SetAllowSleeping(false);
        // One step is made of eight pieces. Cleared automatically, the forces would act in the
        // first piece alone, so `step` clears them itself after the last.
        world_.SetAutoClearForces(false);
        const b2BodyDef map;
        b2Body* const body = world_.CreateBody(&map);
        for (const Area& wall : walls) addBox(*body, wall, wallFriction, 0, 0);
        for (int fighter = 0; fighter < 2; ++fighter) addFigure(fighter);
    }

    void step() {
        ++steps_;
        for (b2Body* const body : bodies_) {
            const Vec2 force = shove(steps_, {body->GetPosition().x, 0}) * body->GetMass();
            body->ApplyForceToCenter({force.x, force.y}, true);
        }
        for (int piece = 0; piece < 8; ++piece) world_.Step(stepSeconds / 8, 4, 2);
        world_.ClearForces();
    }

private:
    static void addBox(b2Body& body, Area box, float friction, float mass, int group) {
        b2PolygonShape shape;
        shape.SetAsBox(box.size().x / 2, box.size().y / 2, {box.middle().x, box.middle().y}, 0);
        b2FixtureDef fixture;
        fixture.shape = &shape;
        fixture.friction = friction;
        // The library works out the mass from density and area: 9.5 on a box of 0.36 by 0.66 needs
        // a density of about 40.
        fixture.density = mass / (box.size().x * box.size().y);
        // Fixtures that share a negative group never collide, so the limbs of one figure pass
        // through each other. With -1 for one figure and -2 for the other, the two still hit each
        // other, and the walls' 0 lets them stop both.
        fixture.filter.groupIndex = static_cast<std::int16_t>(group);
        body.CreateFixture(&fixture);
    }

    void addFigure(int fighter) {
        // Partners are counted from the figure's own first body: in the second figure, limb 5 with
        // partner 3 is joined to body 12 + 3 = 15.
        const std::size_t first = bodies_.size();
        for (const Limb& limb : limbs) {
            b2BodyDef definition;
            definition.type = b2_dynamicBody;
            definition.position = {starts[fighter].x + limb.at.x, starts[fighter].y + limb.at.y};
            definition.angularDamping = 1;
            b2Body* const body = bodies_.emplace_back(world_.CreateBody(&definition));
            addBox(*body, Area::around({}, limb.size), limbFriction, limb.mass, -1 - fighter);
            if (limb.partner < 0) continue;

            b2RevoluteJointDef hinge;
            // Takes the anchor in world coordinates and keeps the angle between the bodies as they
            // stand, so the limits count from this pose.
            hinge.Initialize(body, bodies_[first + limb.partner], body->GetWorldPoint({limb.anchor.x, limb.anchor.y}));
            hinge.enableLimit = limb.limit > 0;
            hinge.lowerAngle = radians(-limb.limit);
            hinge.upperAngle = radians(limb.limit);
            world_.CreateJoint(&hinge);
        }
    }

    b2World world_{{0, Physics::usualGravity.y}};
    std::vector<b2Body*> bodies_;
    std::int64_t steps_ = 0;
};

struct Shoved : Behaviour {
    Ref<Body> body;
    int touches = 0;

    void step() override { body->force(shove(device().steps(), body->position()) * body->mass); }
    void contactBegin(const Contact&) override { ++touches; }
    void contactStay(const Contact&) override { ++touches; }
};
BOOST_DESCRIBE_STRUCT(Shoved, (), (body))
const Registered<Shoved> shoved("Shoved");

struct Idle : Behaviour {};

/// The same in the engine, with a step hook and contact hooks on every limb.
class Duel {
public:
    Duel() {
        const Device::Use use(device_);
        Object& map = device_.make("Map");
        map.setLayer(layers::map);
        for (const Area& wall : walls) {
            Collider& collider = *map.add<Collider>();
            collider.size = wall.size();
            // One object carries all four walls, so each collider is shifted to its own place.
            collider.offset = wall.middle();
        }
        for (int fighter = 0; fighter < 2; ++fighter) addFigure(fighter);
    }

    void addIdleObjects(int count) {
        const Device::Use use(device_);
        for (int i = 0; i < count; ++i) device_.make("Idle").add<Idle>();
    }

    // A frame as long as one step, to match the time that `BareDuel::step` covers in its eight
    // pieces.
    void step() { device_.frame(stepSeconds); }

private:
    void addFigure(int fighter) {
        Object& root = device_.make("Figure");
        for (const Limb& limb : limbs) {
            Object& object = device_.make("Limb", &root);
            object.setPosition(starts[fighter] + limb.at);
            object.setLayer(layers::body[fighter]);
            Body& body = *object.add<Body>();
            body.mass = limb.mass;
            body.friction = limbFriction;
            body.angularDrag = 1;
            object.add<Collider>()->size = limb.size;
            object.add<Shoved>()->body = &body;
            if (limb.partner < 0) continue;

            Hinge& hinge = *object.add<Hinge>();
            hinge.anchor = limb.anchor;
            // Holds as long as the root has no children but the limbs, made in the table's order,
            // so that a place in the table is also a place among the children.
            hinge.setPartner(root.children()[limb.partner]->get<Body>());
            if (limb.limit > 0) hinge.setLimits(-limb.limit, limb.limit);
        }
    }

    Device device_;
};

void compare(benchmark::State& state, auto& base, auto& measured) {
    // The length of one cycle of `shove`, so that each block holds both the push and the fall
    // after it.
    constexpr int stepsInBlock = 100;
    std::vector<double> ratios;
    for (auto _ : state) {
        const double baseSeconds = timing::secondsOfStep(base, stepsInBlock);
        const double seconds = timing::secondsOfStep(measured, stepsInBlock);
        state.SetIterationTime(seconds);
        // Each ratio compares two blocks run one right after the other. A moment in which the
        // machine is slow spoils a few ratios but hardly moves their median.
        ratios.push_back(seconds / baseSeconds);
    }
    state.counters["ratio"] = timing::median(ratios);
}

void stepAgainstBareLibrary(benchmark::State& state) {
    BareDuel bare;
    Duel ours;
    compare(state, bare, ours);
    state.SetLabel("ratio at most 1.2");
}
BENCHMARK(stepAgainstBareLibrary)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void stepAmongIdleObjects(benchmark::State& state) {
    // Both run the same duel, so the ratio shows what the 10,000 idle objects add.
    Duel alone;
    Duel crowded;
    crowded.addIdleObjects(10'000);
    compare(state, alone, crowded);
    state.SetLabel("ratio below 1.05");
}
BENCHMARK(stepAmongIdleObjects)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

/// 20 objects: a root, a chain of five bodies, and 14 plain objects below them.
std::string chainTemplate() {
    std::string links;
    for (int i = 0; i < 5; ++i) {
        const std::string number = std::to_string(i);
        const std::string partner = i > 0 ? "Link" + std::to_string(i - 1) : "world";
        // Two plain objects for each link, and a third for all but the first, make 5 * 2 + 4 = 14.
        // The first link hangs from the world, each later one from the link before.
        links += (i > 0 ? "," : "") + (R"({ "name": "Link)" + number + R"(", "at": [)" + number + R"(, 0],
            "components": [ { "type": "Body" }, { "type": "Collider", "size": [0.9, 0.2] },
                            { "type": "Hinge", "partner": ")" +
                                       partner + R"(" }, { "type": "Shoved", "body": "./" } ],
            "children": [ { "name": "Picture" }, { "name": "Tip" })" +
                                       (i > 0 ? R"(, { "name": "Glow" })" : "") + "] }");
    }
    return R"({ "children": [)" + links + "] }";
}

void copyOfATemplate(benchmark::State& state) {
    Device device;
    const Device::Use use(device);
    the<Templates>().define("Chain", chainTemplate());
    for (auto _ : state) {
        const Ref<Object> copy = device.copy("Chain");
        // Shapes and joints are made when first needed; this needs them, so that their making is counted.
        benchmark::DoNotOptimize(the<Physics>().overlapCircle({}, 1));
        // Removing the copy is not timed, yet it must happen in each round, or the chains would
        // pile up and later copies would be made in a fuller world.
        state.PauseTiming();
        copy->destroy();
        device.step();
        state.ResumeTiming();
    }
    state.SetLabel("below 100 us");
}
BENCHMARK(copyOfATemplate)->Unit(benchmark::kMicrosecond);

}  // namespace physics_benchmark
