// Hooks that do anything to anything, and a ledger of who was told what.
#include <bit>
#include <random>

#include "physics_test.h"

namespace physics_test {
namespace {

// Changes random objects from inside the engine's own hooks. A run fills the empty places and
// steps frames, the ledger on each made object calls strike from its hooks, and a strike can set
// off further hooks and so further strikes. One generator feeds all draws, so a draw added
// anywhere shifts everything that follows it.
class Storm {
public:
    explicit Storm(unsigned seed) : random_(seed) {}

    void run(int steps);
    void strike();
    /// Goes into the storm's story, which two runs from one seed must share to the last bit.
    void note(std::size_t what) { story = story * 1000003 + what; }

    // The multiplication makes the order of notes count: 1 then 2 gives 1000005, while 2 then 1
    // gives 2000007. Overflow just wraps, as the type is unsigned.
    std::size_t story = 0;
    int begins = 0;

private:
    // Gives 0 to count - 1, so count must be above zero. Used as a flag, draw(4) is true three
    // times in four.
    int draw(int count) { return static_cast<int>(random_() % static_cast<unsigned>(count)); }
    float between(float low, float high) { return mix(low, high, static_cast<float>(draw(1001)) / 1000); }
    Object* anyObject() { return objects_[static_cast<std::size_t>(draw(static_cast<int>(objects_.size())))]; }
    void make(Ref<Object>& place);
    void strikeObject(Object& object);
    void strikeBody(Body& body);
    void strikeParts(Object& object);
    void checkLedgers() const;

    std::mt19937 random_;
    // Thirty references that start empty. Whichever tests false is filled by run before the next
    // frame, so code that picks one in between must expect null.
    std::vector<Ref<Object>> objects_{30};
    int depth_ = 0;
    // Set once the steps are done, so that the hooks of the unloading scene change nothing more.
    bool over_ = false;
};

struct Ledger : Behaviour {
    using Entry = std::tuple<Collider*, Collider*, bool>;

    Storm* storm = nullptr;
    // Pairs begun and not yet ended. The trigger flag is part of the key, so a pair that changes
    // its kind has to end under the old flag and begin under the new one.
    std::set<Entry> open;
    bool shown = false;

    // The state changes before the strike here and in disabled, because the strike may lead
    // straight back into this same ledger.
    void enabled() override {
        shown = true;
        storm->strike();
    }
    void disabled() override {
        EXPECT_THAT(open, IsEmpty()) << "every begin has its end before the disabled hook";
        open.clear();
        shown = false;
        storm->strike();
    }
    void step() override { storm->strike(); }
    void destroyed() override { storm->strike(); }
    void jointBroke(Joint&) override { storm->strike(); }

    void contactBegin(const Contact& contact) override { begin(contact, false); }
    void triggerBegin(const Contact& contact) override { begin(contact, true); }
    void contactStay(const Contact& contact) override { stay(contact, false); }
    void triggerStay(const Contact& contact) override { stay(contact, true); }
    void contactEnd(const Contact& contact) override { end(contact, false); }
    void triggerEnd(const Contact& contact) override { end(contact, true); }

    // The entry goes in before hear, whose strike may end this very contact at once; end would
    // then look for it.
    void begin(const Contact& contact, bool trigger) {
        EXPECT_TRUE(open.insert({contact.own, contact.other, trigger}).second) << "begun twice";
        EXPECT_FALSE(contact.points.empty());
        ++storm->begins;
        hear(contact);
    }
    void stay(const Contact& contact, bool trigger) {
        EXPECT_TRUE(open.contains({contact.own, contact.other, trigger})) << "a stay without a begin";
        hear(contact);
    }
    // Erased before hear, so that a strike which brings the pair together again can begin it anew.
    void end(const Contact& contact, bool trigger) {
        EXPECT_EQ(open.erase({contact.own, contact.other, trigger}), 1) << "an end without a begin";
        hear(contact);
    }
    // The checks come before the strike, which may hide or destroy either object.
    void hear(const Contact& contact) {
        EXPECT_TRUE(shown && !gone()) << "told while hidden or destroyed";
        EXPECT_FALSE(contact.own->gone() || contact.other->gone());
        // Names go into the story and not addresses, which differ from run to run.
        storm->note(std::hash<std::string>()(object->name + " " + contact.object->name));
        storm->strike();
    }
};

void Storm::make(Ref<Object>& place) {
    Object& made = device().make(std::to_string(draw(100000)));
    place = &made;
    // Built while inactive, so that the enabled hook, which uses the storm pointer, comes when all
    // parts are in place.
    made.setActive(false);
    made.setPose({between(-4, 4), between(0, 5)}, between(0, 360));
    made.setLayer(draw(2) ? layers::plain : layers::body[static_cast<std::size_t>(draw(layers::fighters))]);
    Collider& collider = *made.add<Collider>();
    collider.size = {between(0.1f, 2), between(0.1f, 2)};
    collider.radius = draw(3) ? 0 : between(0.05f, 1);
    collider.trigger = draw(4) == 0;
    // The fifth point dents the top edge down to -0.5, which makes the outline concave.
    if (draw(5) == 0) {
        collider.points = {{-1, 1}, {-1, -1}, {1, -1}, {1, 1}, {0, -0.5f}};
    }
    if (draw(5) > 0) {
        made.add<Body>();
        Joint* const joint = draw(4) ? static_cast<Joint*>(made.add<Hinge>()) : made.add<Tie>();
        joint->breakForce = between(0, 500);
    }
    made.add<Ledger>()->storm = this;
    made.setActive(true);
}

void Storm::strike() {
    constexpr int deepest = 6;
    // Outside a strike one call in twelve goes on, inside one every second call does, and at depth
    // six none. The draw comes last, so a call refused for the other reasons uses up no number.
    if (over_ || depth_ >= deepest || draw(depth_ > 0 ? 2 : 12) > 0) {
        return;
    }
    ++depth_;
    if (Object* const object = anyObject()) {
        const int what = draw(3);
        // A 0 for an object without a body falls through to strikeObject, as does a 2.
        if (Body* const body = object->get<Body>(); body && what == 0) {
            strikeBody(*body);
        } else if (what == 1) {
            strikeParts(*object);
        } else {
            strikeObject(*object);
        }
    }
    --depth_;
}

void Storm::strikeObject(Object& object) {
    Object* const other = anyObject();
    switch (draw(12)) {
        case 0: return object.setActive(false);
        case 1: return object.restart();
        case 2: return draw(3) ? object.setParent(nullptr) : object.destroy();
        // A parent from within the object itself would close a loop, so such a pick becomes no
        // parent.
        case 3: return object.setParent(other && !other->isWithin(object) ? other : nullptr, draw(2));
        // A negative x mirrors the object, and one time in four the scale is zero.
        case 4: return object.setScale(draw(4) ? Vec2{between(-1.5f, 1.5f), between(0.2f, 1.5f)} : Vec2{});
        case 5: return object.setTilt({0, 180.f * static_cast<float>(draw(2))});
        case 6: return object.setLayer(draw(layers::count), draw(2));
        case 7:
        case 8: return object.setPose({between(-4, 4), between(0, 4)}, between(-720, 720));
        // Takes 9 to 11, so showing is drawn three times as often as the hiding of case 0 and the
        // scene does not empty out.
        default: return object.setActive(true);
    }
}

void Storm::strikeBody(Body& body) {
    switch (draw(8)) {
        case 0: return body.freeze(draw(2) ? Freeze::none : draw(Freeze::all + 1));
        case 1: return body.setKind(draw(2) ? BodyKind::Dynamic : static_cast<BodyKind>(draw(3)));
        case 2: return body.setSimulated(draw(4));
        case 3: return body.moveTo({between(-4, 4), between(0, 4)});
        case 4: return body.impulse({between(-50, 50), between(-50, 50)});
        case 5: return body.torqueImpulse(between(-5, 5));
        case 6: return body.setOn(draw(4));
        default: body.mass = between(0.1f, 10);
    }
}

void Storm::strikeParts(Object& object) {
    Collider& collider = object.need<Collider>();
    Joint* const joint = object.get<Joint>();
    Object* const other = anyObject();
    // Without a joint the draw stops at 2, which keeps the cases that use the joint out of reach.
    switch (draw(joint ? 7 : 3)) {
        case 0: collider.trigger = !collider.trigger; return;
        case 1: return collider.setOn(draw(4));
        case 2: return note(the<Physics>().cast(collider, {between(-3, 3), between(-3, 3)}).size());
        case 3: return joint->setPartner(other ? Partner(other->get<Body>()) : Partner::theWorld());
        case 4: return joint->setOn(draw(4));
        case 5: return draw(10) ? note(joint->holds()) : joint->destroy();
        default:
            if (auto* const hinge = dynamic_cast<Hinge*>(joint)) {
                // The two limits are drawn apart, so the first may well be the greater.
                hinge->setLimits(between(-90, 90), between(-90, 90));
                hinge->snaps = draw(2);
            }
    }
}

void Storm::checkLedgers() const {
    for (const Ledger* const ledger : the<Scenes>().findAll<Ledger>()) {
        Collider& own = ledger->object->need<Collider>();
        std::vector<Collider*> told;
        for (const auto& [side, other, trigger] : ledger->open) {
            // Entries for another collider are left out, as touching() is asked of this one alone.
            if (side == &own) {
                told.push_back(other);
            }
        }
        EXPECT_THAT(own.touching(), testing::UnorderedElementsAreArray(told));
    }
}

void Storm::run(int steps) {
    // The ground's upper side lies at y = 0: its centre is at -1 and half its height is 1.
    device().make("Ground").add<Collider>([](Collider& ground) {
        ground.size = {100, 2};
        ground.offset = {0, -1};
    });
    for (int step = 0; step < steps && !testing::Test::HasFailure(); ++step) {
        for (Ref<Object>& place : objects_) {
            if (!place) {
                make(place);
            }
        }
        device().frame(stepSeconds);
        checkLedgers();
        for (const Body* const body : the<Scenes>().findAll<Body>()) {
            // One infinite or NaN part spoils the whole sum, so a single check covers all three
            // values.
            ASSERT_TRUE(std::isfinite(body->position().length() + body->angle() + body->velocity().length()));
            // The raw bits of both coordinates are noted, so even a difference in the last digit
            // changes the story.
            note(std::bit_cast<std::uint64_t>(body->position()));
        }
    }
    over_ = true;
    the<Scenes>().loadNow("");
}

TEST(StormTest, TheLedgerAgreesWhateverTheHooksDo) {
    for (unsigned seed = 1; seed <= 20 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        // Declared before the device and so destroyed after it: ledgers that still get hooks while
        // the device goes down need a living storm.
        Storm storm(seed);
        TestDevice device;
        storm.run(400);
        // Guards against a storm so quiet that the ledgers prove nothing.
        EXPECT_GT(storm.begins, 200);
    }
}

TEST(StormTest, TheSameSeedGivesTheSameStormWhateverWentBefore) {
    const auto storyOf = [](unsigned seed) {
        Storm storm(seed);
        storm.run(300);
        return storm.story;
    };
    TestDevice first;
    const std::size_t story = storyOf(77);
    EXPECT_NE(storyOf(78), story);
    // Seed 77 runs again after two other storms on the same device, so anything they left behind
    // in the engine that sways the physics would show here.
    EXPECT_EQ(storyOf(77), story) << "in a later scene";
    TestDevice second;
    EXPECT_EQ(storyOf(77), story) << "on another device";
}

}  // namespace
}  // namespace physics_test
