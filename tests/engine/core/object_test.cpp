/*
 * Checks the order in which components hear their hooks as objects are shown, hidden, moved,
 * destroyed and carried over a change of scene. Witness and Runner write their hooks as
 * "name.hook" into a Diary, which is a service and so belongs to one device. A test acts on the
 * tree, lets the device step or run a frame, and compares the lines in the diary. Actions planted
 * in a Witness let a test interfere from inside a hook.
 */
#include "support/device_test.h"

namespace object_test {
using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

using Diary = std::vector<std::string>;

/// Writes its hooks into the device's diary, and does what a test has planted for them.
struct Witness : Behaviour {
    std::map<std::string, std::function<void()>> planted;

    // Writes the line before acting, so the diary shows the cause ahead of its effects. extract()
    // takes the action out of the map first, so it runs once and may come back to this hook
    // without repeating itself.
    void note(const std::string& hook) {
        the<Diary>().push_back(object->name + "." + hook);
        if (const auto action = planted.extract(hook)) action.mapped()();
    }
    void created() override { note("created"); }
    void enabled() override { note("enabled"); }
    void disabled() override { note("disabled"); }
    void destroyed() override { note("destroyed"); }
};

struct Runner : Witness {
    void start() override { note("start"); }
    void step() override { note("step"); }
    void frame() override { note("frame"); }
    void lateFrame() override { note("lateFrame"); }
    void paused(bool) override { note("paused"); }
};

const Registered<Witness> witness("Witness");
const Registered<Runner> runner("Runner");

class ObjectTest : public DeviceTest {
protected:
    // Hands over the lines and leaves the diary empty, so a test can call it alone to forget its
    // preparations.
    static Diary told() { return std::exchange(the<Diary>(), {}); }

    Ref<Object> family() {
        return device.build(R"({ "name": "a", "components": [ { "type": "Witness" } ], "children": [
            { "name": "b", "components": [ { "type": "Witness" } ] },
            { "name": "c", "active": false, "components": [ { "type": "Witness" } ] } ] })");
    }
    Runner& addRunner(const char* name) { return *device.make(name).add<Runner>(); }
};

TEST_F(ObjectTest, HooksOfShowingHidingAndDestroyingComeInOrder) {
    const auto a = family();
    // Both visible objects are created before the first is enabled; c is hidden and hears nothing
    // yet.
    EXPECT_THAT(told(), ElementsAre("a.created", "b.created", "a.enabled", "b.enabled"));
    a->setActive(true);
    EXPECT_THAT(told(), IsEmpty());
    // Hiding goes from the children up, showing from the parents down.
    a->restart();
    EXPECT_THAT(told(), ElementsAre("b.disabled", "a.disabled", "a.enabled", "b.enabled"));
    // disabled comes at once, destroyed waits for the next step.
    a->destroy();
    EXPECT_THAT(told(), ElementsAre("b.disabled", "a.disabled"));
    device.step();
    EXPECT_THAT(told(), ElementsAre("a.destroyed", "b.destroyed"));  // c was never created
}

TEST_F(ObjectTest, AnObjectThatHidesItselfWhenCreatedIsNotEnabled) {
    // Planted in the preparation, because add() runs created before it returns.
    device.make("a").add<Witness>(
        [](Witness& made) { made.planted["created"] = [&] { made.object->setActive(false); }; });
    EXPECT_THAT(told(), ElementsAre("a.created"));
}

TEST_F(ObjectTest, AChildThatDestroysItsParentWhileItIsHiddenDisablesEverybodyOnce) {
    const auto a = family();
    // Starts a second destruction, of the parent, in the middle of the child's own; b must still
    // be disabled once and a must follow.
    a->find("b")->need<Witness>().planted["disabled"] = [&] { a->destroy(); };
    told();
    a->find("b")->destroy();
    device.step();
    EXPECT_THAT(told(), ElementsAre("b.disabled", "a.disabled", "a.destroyed", "b.destroyed"));
}

TEST_F(ObjectTest, ReferencesReadAsNoneAtOnceButWorkUntilTheMemoryGoes) {
    const auto a = family();
    const Ref<Witness> inside = a->find("b")->get<Witness>();
    a->destroy();
    EXPECT_FALSE(a);
    EXPECT_FALSE(inside);
    EXPECT_THAT(the<Scenes>().root().children(), IsEmpty());
    // The Ref counts as none since destroy(), yet still leads to the component until the step
    // below frees it.
    EXPECT_EQ(inside->object->name, "b");
    device.step();
    EXPECT_THROW(inside->setOn(false), std::exception);
}

TEST_F(ObjectTest, UsingNoneEndsOnlyThatHook) {
    // Using an empty Ref throws, which ends a's step hook; b still gets its step and the error
    // names the hook.
    addRunner("a").planted["step"] = [] { Ref<Object>()->destroy(); };
    addRunner("b");
    device.step();
    EXPECT_THAT(told(), testing::Contains("b.step"));
    EXPECT_THAT(device.takeErrors(), ElementsAre(HasSubstr("Runner.step")));
}

TEST_F(ObjectTest, AHookThatFailsInEveryStepDoesNotFloodTheLog) {
    Runner& failing = addRunner("a");
    for (int i = 0; i < 1000; ++i) {
        // Planted anew in each round, since note() takes the action out when it runs.
        failing.planted["step"] = [] { Ref<Object>()->destroy(); };
        device.step();
    }
    const std::vector<std::string> errors = device.takeErrors();
    ASSERT_EQ(errors.size(), 10u);
    EXPECT_THAT(errors.back(), HasSubstr("not logged again"));
    logError("another one");
    EXPECT_THAT(device.takeErrors(), ElementsAre("another one"));
}

TEST_F(ObjectTest, AFrameRunsItsStepsFirstAndWhatIsShownInAStepWaitsForTheNext) {
    addRunner("a").planted["step"] = [&] { addRunner("b"); };
    told();
    // Two steps fit into this frame. b is made in the first, so it starts and steps in the second,
    // and the frame hooks follow after both.
    device.frame(2 * stepSeconds);
    EXPECT_THAT(told(), ElementsAre("a.start", "a.step", "b.created", "b.enabled", "b.start", "a.step", "b.step",
                                    "a.frame", "b.frame", "a.lateFrame", "b.lateFrame"));
}

TEST_F(ObjectTest, InAPauseOnlyStartsAndFramesGoOn) {
    device.timeScale = 0;
    addRunner("a");
    told();
    device.frame(1);
    EXPECT_THAT(told(), ElementsAre("a.start", "a.frame", "a.lateFrame"));
    EXPECT_EQ(device.time(), 0);
    EXPECT_EQ(device.time(Clock::real), 1);
}

TEST_F(ObjectTest, WhatIsHiddenSwitchedOffOrTakenOffHearsNothing) {
    addRunner("hidden").object->setActive(false);
    addRunner("off").setOn(false);
    Runner& takenOff = addRunner("taken");
    takenOff.destroy();
    // The object stays; its component is off the list already but still readable until the next
    // step.
    EXPECT_THAT(takenOff.object->components(), IsEmpty());
    told();
    device.run(0.1f);
    device.pause(true);
    EXPECT_THAT(told(), ElementsAre("taken.destroyed"));
}

TEST_F(ObjectTest, MovingToAnotherParentRunsHooksOnlyIfThatShowsOrHidesIt) {
    const auto a = family();
    Object& b = *a->find("b");
    told();
    b.setParent(nullptr);
    EXPECT_THAT(told(), IsEmpty());
    // c is hidden, so b goes out of sight while its own switch stays on: active() is true and
    // activeInScene() false.
    b.setParent(a->find("c"));
    EXPECT_THAT(told(), ElementsAre("b.disabled"));
    EXPECT_TRUE(b.active());
    EXPECT_FALSE(b.activeInScene());
    // b now lies below a by way of c, so this would close a circle.
    EXPECT_THROW(a->setParent(&b), std::exception);
}

TEST_F(ObjectTest, AChangeOfSceneEndsTheOldOneFirstAndSparesWhatIsKept) {
    the<Templates>().define("Scenes/Next", R"({ "name": "next", "components": [ { "type": "Witness" } ] })");
    Runner& kept = addRunner("kept");
    the<Scenes>().keep(*kept.object);
    kept.planted["step"] = [] { the<Scenes>().load("Next"); };
    device.make("old").add<Witness>();
    told();
    device.step();
    EXPECT_THAT(told(), ElementsAre("kept.start", "kept.step", "old.disabled", "old.destroyed", "next.created",
                                    "next.enabled"));
    EXPECT_EQ(the<Scenes>().name(), "Next");
    EXPECT_EQ(the<Scenes>().find("kept"), kept.object);
}

TEST_F(ObjectTest, ASceneThatLoadsOverFramesWaitsForItsActivation) {
    the<Templates>().define("Scenes/Next", "{}");
    Scenes& scenes = the<Scenes>();
    scenes.beginLoading("Next");
    device.run(1);
    // Loading stops at 0.9 and the old name stays until activation is allowed.
    EXPECT_EQ(scenes.progress(), 0.9f);
    EXPECT_EQ(scenes.name(), "");
    scenes.allowActivation();
    device.run(stepSeconds);
    EXPECT_EQ(scenes.name(), "Next");
}

TEST_F(ObjectTest, ARefusedSceneLeavesTheOldOneStanding) {
    const auto a = family();
    the<Scenes>().loadNow("Nowhere");
    EXPECT_TRUE(a);
    EXPECT_THAT(device.takeErrors(), ElementsAre(HasSubstr("Scenes/Nowhere.json")));
}

TEST_F(ObjectTest, TwoDevicesKnowNothingOfEachOther) {
    addRunner("mine");
    // Emptied before other exists, because the plain the<T>() turns to the newer device from then
    // on.
    told();
    TestDevice other;
    other.make("theirs").add<Runner>();
    other.the<Diary>().clear();
    device.step();
    EXPECT_THAT(other.the<Diary>(), IsEmpty());
    EXPECT_EQ(other.steps(), 0);
    other.step();
    EXPECT_THAT(other.the<Diary>(), ElementsAre("theirs.start", "theirs.step"));
    EXPECT_THAT(device.the<Diary>(), testing::Contains("mine.step"));
}

TEST_F(ObjectTest, WhatBelongsToAnotherDeviceIsRefusedUntouched) {
    Runner& mine = addRunner("mine");
    // From here on other is the current device, so calls on mine, which belongs to the fixture's
    // device, must throw.
    const TestDevice other;
    EXPECT_THROW(mine.object->setActive(false), std::logic_error);
    EXPECT_THROW(mine.object->destroy(), std::logic_error);
    EXPECT_THROW(mine.object->setParent(nullptr), std::logic_error);
    EXPECT_THROW(mine.object->add<Runner>(), std::logic_error);
    EXPECT_THROW(mine.setOn(false), std::logic_error);
    EXPECT_THROW(mine.after(1, [] {}), std::logic_error);
    EXPECT_TRUE(mine.live());
}

TEST_F(ObjectTest, TheRootOfASceneCanRestartButNeitherGoNorBeKept) {
    the<Templates>().define("Scenes/Next", R"({ "name": "next", "components": [ { "type": "Witness" } ] })");
    Scenes& scenes = the<Scenes>();
    scenes.loadNow("Next");
    told();
    scenes.root().restart();
    EXPECT_THAT(told(), ElementsAre("next.disabled", "next.enabled"));
    EXPECT_THROW(scenes.root().destroy(), std::exception);
    EXPECT_THROW(scenes.keep(scenes.root()), std::exception);
    device.step();
    EXPECT_EQ(scenes.root().name, "next");
}

/// Leaves another one of its kind behind, where it stood itself.
struct Phoenix : Behaviour {
    bool kept = false;

    void destroyed() override {
        // Bounds the rebirths, so that a failure ends in a failed check and not in an endless
        // loop.
        constexpr int endless = 100;
        if (++the<int>() == endless) return;
        engine::device().make("young", kept ? &the<Scenes>().kept() : nullptr).add<Phoenix>()->kept = kept;
    }
};

TEST_F(ObjectTest, WhatKeepsComingBackHoldsUpNoChangeOfScene) {
    device.make("old").add<Phoenix>();
    the<Scenes>().loadNow("");
    EXPECT_THAT(the<Scenes>().root().children(), IsEmpty());
    // One for old, and at most one more for a successor made during the change.
    EXPECT_LE(the<int>(), 2);
    EXPECT_TRUE(device.make("new").activeInScene());
}

TEST_F(ObjectTest, WhatIsMadeBetweenTwoScenesStaysShownAndOutlivesNoParent) {
    the<Templates>().define("Scenes/Next", R"({ "name": "next" })");
    std::string lastPath;
    // Runs after the old scene is gone and before the new one is there.
    the<Scenes>().onCleared.add(nullptr, [&] {
        device.make("early").add<Witness>();
        Witness& brief = *device.make("brief").add<Witness>();
        // brief goes while its parent still stands, so its path is complete; the root is called
        // Scene here, not next yet.
        brief.planted["destroyed"] = [&] { lastPath = brief.object->path(); };
        brief.object->destroy();
    });
    the<Scenes>().loadNow("Next");
    device.step();
    EXPECT_THAT(told(), testing::Not(testing::Contains("early.disabled")));
    EXPECT_TRUE(the<Scenes>().find("early"));
    EXPECT_EQ(lastPath, "Scene/brief");
}

TEST_F(ObjectTest, ASceneThatComesAtTheEndOfAFrameHasStartedBeforeItIsDrawn) {
    the<Templates>().define("Scenes/Next", R"({ "name": "next", "components": [ { "type": "Runner" } ] })");
    addRunner("old").planted["frame"] = [] { the<Scenes>().load("Next"); };
    // A frame of length zero holds no step, so the new scene's start must come from the end of the
    // frame itself.
    device.frame(0);
    EXPECT_EQ(told().back(), "next.start");
}

}  // namespace object_test
