// Every hook, timer and routine plays a random trick on the tree, across scene changes and up to the device's end.
#include "engine/services/random.h"
#include "support/device_test.h"

namespace mischief_test {
using namespace engine;

// Lives outside the device, because hooks still count here while the device ends and the test
// reads the sums afterwards.
struct Ledger {
    int tricksLeft = 0;
    int alive = 0, enabled = 0;  // created and not yet destroyed; enabled and not yet disabled
};

struct Imp : Behaviour {
    bool born = false, shown = false;

    // The device keeps just a pointer as a service; playTricks() sets it before the first imp is
    // made.
    static Ledger& ledger() { return *the<Ledger*>(); }
    static Imp* anyImp() {
        const auto all = the<Scenes>().findAll<Imp>(Among::all);
        return all.empty() ? nullptr : *the<Random>().pick(all);
    }

    void created() override {
        // exchange() hands back the old value while setting the new one, so a second created()
        // without a destroyed() between them fails here.
        EXPECT_FALSE(std::exchange(born, true));
        ++ledger().alive;
        trick();
    }
    void enabled() override {
        EXPECT_TRUE(born && live());
        EXPECT_FALSE(std::exchange(shown, true));
        ++ledger().enabled;
        trick();
    }
    void disabled() override {
        EXPECT_TRUE(std::exchange(shown, false));
        --ledger().enabled;
        trick();
    }
    void destroyed() override {
        EXPECT_TRUE(std::exchange(born, false) && !shown);
        EXPECT_FALSE(object->path().empty());  // all above it must still be there
        --ledger().alive;
        trick();
    }
    void start() override { step(); }
    void lateFrame() override { step(); }
    void step() override {
        EXPECT_TRUE(shown && live());
        trick();
    }

    Routine lurk() {
        // The deleter runs when the coroutine's frame goes, so a trick may also be played when the
        // routine is cut short at one of its waits.
        const std::shared_ptr<void> farewell(nullptr, [this](void*) { trick(); });
        co_await nextStep();
        trick();
        co_await waitSeconds(0.1f, Clock::real);
    }

    // Plays one random trick at once or does nothing. A trick may run hooks that call trick()
    // again, and this nesting ends because each trick is paid from tricksLeft before it is played.
    void trick() {
        Random& random = the<Random>();
        if (ledger().tricksLeft <= 0 || !random.chance(0.4f)) return;
        --ledger().tricksLeft;
        Imp* const victim = random.chance(0.3f) ? this : anyImp();
        const Imp* const other = anyImp();
        if (!victim || !other) return;
        Object& target = *victim->object;
        // Captures this and none of the locals, since it runs after this call has returned.
        const std::function<void()> again = [this] { trick(); };
        const std::function<void()> tricks[] = {
            [&] { target.setActive(!target.active()); },
            [&] { target.restart(); },
            [&] { target.destroy(); },
            [&] { target.setParent(other->object->isWithin(target) ? nullptr : other->object, random.chance(0.5f)); },
            [&] { the<Scenes>().keep(target); },
            [&] { target.add<Imp>(); },
            [&] { target.cancelPending(); },
            [&] { victim->setOn(!victim->on()); },
            [&] { victim->destroy(); },
            [&] { device().copy("Imps", &target, [&](Object&) { trick(); }); },
            [&] { after(0.04f, again); },
            [&] {
                play(Sequence().call(again).append(tween::move(target, {1, 1}, 0.1f)).call(again).tween());
            },
            [&] { run(lurk()); },
            [&] {
                if (random.chance(0.1f)) the<Scenes>().load("Den");
            },
        };
        (*random.pick(tricks))();
    }
};
const Registered<Imp> imp("Imp");

void playTricks(Device& device, Ledger& ledger) {
    the<Ledger*>() = &ledger;
    // One copy brings four imps, one of them hidden at first; the Den below holds two copies and
    // so eight.
    the<Templates>().define("Imps", R"({ "name": "imp", "components": [ { "type": "Imp" } ], "children": [
        { "components": [ { "type": "Imp" }, { "type": "Imp" } ] },
        { "active": false, "components": [ { "type": "Imp" } ] } ] })");
    the<Templates>().define("Scenes/Den", R"({ "children": [ { "template": "Imps" }, { "template": "Imps" } ] })");
    for (int frame = 0; frame < 60; ++frame) {
        // Refilled for each frame, so that early frames cannot use up the tricks of later ones.
        ledger.tricksLeft = 30;
        if (frame % 5 == 0) device.copy("Imps");
        device.frame(0.03f);
        // A failed ASSERT_EQ leaves just this function; the caller then still ends the device and
        // checks its sums.
        for (const Imp* const one : the<Scenes>().findAll<Imp>(Among::all)) ASSERT_EQ(one->shown, one->live());
    }
    ledger.tricksLeft = 200;  // for the device's end
}

TEST(Mischief, EveryHookIsAnsweredByItsOpposite) {
    // Stops after the first seed that fails, which the trace then names.
    for (std::uint64_t seed = 1; seed <= 160 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        Ledger ledger;
        {
            TestDevice device({.seed = seed});
            playTricks(device, ledger);
        }
        EXPECT_EQ(ledger.enabled, 0);
        EXPECT_EQ(ledger.alive, 0);
    }
}

}  // namespace mischief_test
