// What the tests of physics share: quick ways to put things into the world, and a behaviour that notes what it hears.
#pragma once

#include "engine/physics.h"
#include "support/device_test.h"

namespace physics_test {
using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

using Lines = std::vector<std::string>;

/// Notes "begin Ground", "trigger end Ball", ... Stays are only counted.
struct Ear : Behaviour {
    Lines heard;
    int stays = 0;
    std::function<void(const Contact&)> onBegin;

    Lines take() { return std::exchange(heard, {}); }

    void contactBegin(const Contact& contact) override { begin("begin ", contact); }
    void triggerBegin(const Contact& contact) override { begin("trigger begin ", contact); }
    void contactStay(const Contact&) override { ++stays; }
    void triggerStay(const Contact&) override { ++stays; }
    void contactEnd(const Contact& contact) override { heard.push_back("end " + contact.object->name); }
    void triggerEnd(const Contact& contact) override { heard.push_back("trigger end " + contact.object->name); }
    void jointBroke(Joint&) override { heard.push_back("broke"); }
    void disabled() override { heard.push_back("disabled"); }

    void begin(const std::string& what, const Contact& contact) {
        heard.push_back(what + contact.object->name);
        if (onBegin) {
            onBegin(contact);
        }
    }
};

/// A box with an ear.
struct Box {
    Object& object;
    Body* body;
    Collider& collider;
    Ear& ear;
};

/// Without gravity, unless a test asks for it.
class PhysicsTest : public DeviceTest {
protected:
    PhysicsTest() { the<Physics>().gravity = {}; }

    static void letThingsFall() { the<Physics>().gravity = Physics::usualGravity; }

    void step(int count = 1) {
        for (int i = 0; i < count; ++i) {
            device.step();
        }
    }

    /// Without a body.
    Box shape(const std::string& name, Vec2 at, Vec2 size = {1, 1}, Object* parent = nullptr) {
        Object& object = device.make(name, parent);
        object.setPosition(at);
        return {object, nullptr, *object.add<Collider>([&](Collider& made) { made.size = size; }), *object.add<Ear>()};
    }

    Box box(const std::string& name, Vec2 at, int layer = layers::plain, Vec2 size = {1, 1}) {
        Box made = shape(name, at, size);
        made.object.setLayer(layer);
        made.body = made.object.add<Body>([](Body& body) { body.angularDrag = 0; });
        return made;
    }

    /// Its upper edge lies at 0.
    Box ground() {
        Box made = shape("Ground", {0, -1}, {40, 2});
        made.object.setLayer(layers::map);
        return made;
    }

    Box zone(const std::string& name, Vec2 at, Vec2 size = {2, 2}) {
        Box made = shape(name, at, size);
        made.collider.trigger = true;
        return made;
    }

    static Hinge& hinge(const Box& own, const Partner& partner, Vec2 anchor = {}) {
        return *own.object.add<Hinge>([&](Hinge& made) {
            made.partner = partner;
            made.anchor = anchor;
        });
    }
};

}  // namespace physics_test
