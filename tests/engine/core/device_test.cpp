/*
 * Checks that services asked for with the<T>() come to life on demand, may be replaced, and end
 * with their device. The tests that watch an ending put the TestDevice in an inner scope, plant an
 * action in atEnd or a deleter, and read the outcome from a variable outside that scope.
 */
#include "support/device_test.h"

namespace device_test {
using namespace engine;
using testing::ElementsAre;

/// Does something when it goes.
template <int>
struct Service {
    std::string name = "first";
    std::function<void()> atEnd;

    ~Service() {
        if (atEnd) atEnd();
    }
};

// Hen and Egg ask for each other in their constructors, so making either one would go round in a
// circle.
struct Egg;
struct Hen {
    Hen();
};
struct Egg {
    Egg() { the<Hen>(); }
};
Hen::Hen() { the<Egg>(); }

TEST(Device, ServicesThatAskForEachOtherWhileTheyAreMadeAreRefusedEachTime) {
    const TestDevice device;
    EXPECT_THROW(the<Hen>(), std::logic_error);
    EXPECT_THROW(the<Egg>(), std::logic_error);
}

TEST(Device, AServiceThatWasReplacedServesAgainWhenItsStandInHasEnded) {
    std::string served;
    {
        TestDevice device;
        the<Service<0>>();
        the<Service<1>>().atEnd = [&] { served = the<Service<0>>().name; };
        device.provide<Service<0>>().name = "a stand-in with a name that is too long to lie inside its string";
    }
    EXPECT_EQ(served, "first");
}

TEST(Device, WhatIsScheduledEndsBeforeTheServicesThatItMayNeed) {
    std::vector<std::string> ended;
    {
        const TestDevice device;
        the<Service<0>>().atEnd = [&] { ended.push_back("service"); };
        // A shared_ptr runs its deleter even for a null pointer, here when the scheduled call lets
        // go of the last copy.
        const std::shared_ptr<int> held(nullptr, [&](int*) { ended.push_back("call"); });
        the<Schedule>().after(nullptr, 100, [held] {});
    }
    EXPECT_THAT(ended, ElementsAre("call", "service"));
}

struct Lamp : Behaviour {
    int* lit = nullptr;

    void enabled() override { ++*lit; }
    void disabled() override { --*lit; }
};

TEST(Device, WhatAnEndingServiceMakesIsNeverShown) {
    int lit = 0;
    {
        TestDevice device;
        the<Service<0>>().atEnd = [&] {
            for (Object* const parent : {&the<Scenes>().root(), &the<Scenes>().kept()})
                engine::device().make("late", parent).add<Lamp>([&](Lamp& lamp) { lamp.lit = &lit; });
        };
    }
    EXPECT_EQ(lit, 0);
}

}  // namespace device_test
