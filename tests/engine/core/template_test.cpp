/*
 * Checks how objects are built from JSON templates: values, references by path, event bindings,
 * changes to inner templates, and refusals. The fixture defines one template, Sword, with a sword
 * on the root, two more on the child Blade, and a Tip below that. Tests copy it or wrap it in
 * another with device.build(), then compare the references with what find() and get() give in the
 * same copy.
 */
#include "support/device_test.h"

namespace template_test {
using namespace engine;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

// Defined through Boost so that its names can be read from files and listed in errors.
BOOST_DEFINE_ENUM_CLASS(Edge, blunt, sharp)

struct Slot {
    Ref<Object> holder;
    int count = 0;
};
BOOST_DESCRIBE_STRUCT(Slot, (), (holder, count))

struct Sword : Behaviour {
    float damage = 1;
    Edge edge = Edge::blunt;
    Colour colour;
    Curve growth;
    Ref<Object> tip;
    Ref<Sword> twin;
    std::vector<Slot> slots;
    Template spark;
    Event<int> onHit;
    std::vector<int> heard;
    float damageWhenCreated = 0;

    // Remembers what the hook saw, to prove that values are filled in before it runs.
    void created() override { damageWhenCreated = damage; }
    void hear(int number) { heard.push_back(number); }
};
// Members named here can be set from a template; hear is listed so that onHit can be bound to it
// by name.
BOOST_DESCRIBE_STRUCT(Sword, (), (damage, edge, colour, growth, tip, twin, slots, spark, onHit, hear))

struct LongSword : Sword {
    float length = 2;
};
BOOST_DESCRIBE_STRUCT(LongSword, (Sword), (length))

struct Brittle : Behaviour {
    Brittle() { throw std::runtime_error("it broke"); }
};

const Registered<Brittle> brittle("Brittle");
const Registered<Sword> sword("Sword");
const Registered<LongSword> longSword("LongSword");

class TemplateTest : public DeviceTest {
protected:
    TemplateTest() {
        // #2 means the second component of that type, counted from one. slots is a list but gets a
        // single object, which becomes its one element. The raw string needs a delimiter of its
        // own because hear(7) is followed by a quote, which would end a plain one.
        the<Templates>().define("Sword", R"json({ "name": "Sword", "layer": 9, "tag": "blade",
            "components": [
              { "type": "Sword", "damage": 12, "edge": "sharp", "colour": "sun 50%", "growth": [[0, 1], [1, 3]],
                "tip": "Blade/Tip", "twin": "Blade:Sword#2", "slots": { "holder": "Blade", "count": 2 },
                "onHit": ["Blade:Sword.hear", "Blade:Sword#2.hear(7)"] } ],
            "children": [
              { "name": "Blade", "components": [ { "type": "Sword", "tip": "./Tip" }, { "type": "Sword", "twin": "" } ],
                "children": [ { "name": "Tip", "at": [0.8, 0] } ] } ] })json");
    }
};

TEST_F(TemplateTest, EachCopyHasTheValuesAndItsOwnReferences) {
    // An earlier copy, so that a reference leading into the wrong copy would show.
    device.copy("Sword");
    const auto copy = device.copy("Prefabs/Sword");
    const Sword& made = copy->need<Sword>();
    EXPECT_EQ(copy->layer(), 9);
    EXPECT_EQ(copy->tag, "blade");
    EXPECT_EQ(made.damage, 12);
    EXPECT_EQ(made.edge, Edge::sharp);
    EXPECT_EQ(made.colour, Colour::hex(0xFFC72B, 0.5f));
    EXPECT_EQ(made.growth(0.5f), 2);
    EXPECT_EQ(made.tip, copy->find("Blade/Tip"));
    // get() counts from zero, so 1 is the file's #2.
    EXPECT_EQ(made.twin, copy->find("Blade")->get<Sword>(1));
    EXPECT_EQ(made.twin->twin, &made);
    EXPECT_EQ(made.slots.at(0).holder, copy->find("Blade"));
    EXPECT_EQ(copy->find("Blade")->need<Sword>().tip, made.tip);
}

TEST_F(TemplateTest, BindingsPassTheEventsValueOrTheirConstant) {
    const auto copy = device.copy("Sword");
    copy->need<Sword>().onHit(3);
    EXPECT_THAT(copy->find("Blade")->get<Sword>(0)->heard, ElementsAre(3));
    EXPECT_THAT(copy->find("Blade")->get<Sword>(1)->heard, ElementsAre(7));
}

TEST_F(TemplateTest, PreparationComesBeforeHooksAndLeavesTheTemplateAlone) {
    const auto prepared = device.copy("Sword", nullptr, [](Object& made) {
        // A restart before the object has been shown must not bring its hooks forward, or created
        // would see 12 instead of 99.
        made.restart();
        made.need<Sword>().damage = 99;
    });
    EXPECT_EQ(prepared->need<Sword>().damageWhenCreated, 99);
    EXPECT_EQ(device.copy("Sword")->need<Sword>().damage, 12);
}

TEST_F(TemplateTest, OuterFilesChangeInnerOnesByTheInnerNames) {
    // Blade is renamed to Edge, yet the next key still calls it Blade. A path in the change starts
    // from the outer file's root, so Hook is found beside Left.
    const auto rack = device.build(R"({ "name": "Rack", "children": [
        { "name": "Hook" },
        { "template": "Sword", "name": "Left", "change": {
            "Blade": { "name": "Edge", "children": [ { "name": "Rust" } ] },
            "Blade:Sword": { "damage": 4, "tip": "Hook" } } } ] })");
    EXPECT_TRUE(rack->find("Left/Edge/Rust"));
    EXPECT_EQ(rack->find("Left/Edge")->need<Sword>().damage, 4);
    EXPECT_EQ(rack->find("Left/Edge")->need<Sword>().tip, rack->find("Hook"));
    EXPECT_EQ(rack->find("Left")->need<Sword>().tip, rack->find("Left/Edge/Tip"));
}

TEST_F(TemplateTest, AVariantCanSwapAClassAndLeaveThingsOut) {
    const auto variant = device.build(R"({ "template": "Sword", "change": {
        ":Sword": { "type": "LongSword", "length": 5 }, "Blade/Tip": null } })");
    const auto& made = variant->need<LongSword>();
    // The swapped class replaces the old component and keeps its damage of 12; references to the
    // removed Tip become none.
    EXPECT_EQ(variant->components().size(), 1u);
    EXPECT_EQ(made.damage, 12);
    EXPECT_EQ(made.length, 5);
    EXPECT_EQ(made.twin->twin, &made);
    EXPECT_FALSE(made.tip);
    EXPECT_FALSE(variant->find("Blade/Tip"));
}

TEST_F(TemplateTest, ACloneOfALivingObjectKeepsReferencesThatLeadOutOfIt) {
    const auto original = device.copy("Sword");
    Object& blade = *original->find("Blade");
    // Changed on the living object, so the clone must take its value from there and not from the
    // template.
    blade.get<Sword>()->damage = 5;
    const auto clone = device.copy(blade);
    EXPECT_EQ(clone->get<Sword>()->damage, 5);
    EXPECT_EQ(clone->get<Sword>()->tip, clone->find("Tip"));
    // The root's sword lies outside what was cloned, so the clone still points to the original's.
    EXPECT_EQ(clone->get<Sword>(1)->twin, original->get<Sword>());
}

TEST_F(TemplateTest, WhatIsWrongIsRefusedWithFileLineAndWhatWasExpected) {
    const std::pair<const char*, const char*> cases[] = {
        {R"("components": [ { "type": "Swrod" } ])", "registered component"},
        {R"("components": [ { "type": "Sword", "damge": 1 } ])", "damage, edge"},
        {R"("components": [ { "type": "Sword", "damage": "much" } ])", "a number"},
        {R"("components": [ { "type": "Sword", "edge": "wavy" } ])", "blunt, sharp"},
        {R"("components": [ { "type": "Sword", "colour": "mauve" } ])", "a colour"},
        {R"("components": [ { "type": "Sword", "tip": "Nowhere" } ])", "leads to something"},
        {R"("components": [ { "type": "Sword", "twin": "A" } ], "children": [ { "name": "A" } ])", "a path to a"},
        {R"("components": [ { "type": "Sword", "spark": "Nothing" } ])", "name of a template"},
        {R"("components": [ { "type": "Sword", "onHit": ":Sword.shout" } ])", "method shout"},
        {R"x("components": [ { "type": "Sword", "onHit": ":Sword.hear(\"a\")" } ])x", "constant that hear takes"},
        {R"("template": "Sword", "change": { "Hilt": {} })", "inside the inner template"},
        {R"("children": [ { "template": "Bad" } ])", "does not hold this one"},
        {R"("template": "Sword", "change": { "Blade": { "change": { "Tip": null } }, "Blade/Tip": null })", "twice"},
        {R"("components": [ { "type": "Brittle" } ])", "it broke"},
        {R"("layer": 32)", "from 0 to 31"},
        {R"("position": [1, 2])", "at, angle"},
        {R"("tag": "a", "tag": "b")", "twice"},
        {R"("tag" "a")", "syntax error"},
    };
    for (const auto& [text, expected] : cases) {
        // The case's text stands on the second line, which the expected position in the file
        // checks; ElementsAre also demands that it is the sole problem.
        the<Templates>().define("Bad", std::string("{ \"name\": \"Bad\",\n") + text + "\n}");
        EXPECT_THAT(the<Templates>().problems("Bad"),
                    ElementsAre(AllOf(HasSubstr("Prefabs/Bad.json:2:"), HasSubstr(expected))))
            << text;
    }
}

TEST_F(TemplateTest, ARefusedTemplateListsAllItsFaultsOnceAndGivesNone) {
    the<Templates>().define("Bad", R"({ "layer": 40, "components": [ { "type": "Sword", "tip": "Nowhere" } ] })");
    EXPECT_FALSE(device.copy("Bad"));
    EXPECT_FALSE(device.copy("Bad"));
    // Two faults, the layer and the path, and the second copy adds no more.
    EXPECT_EQ(device.takeErrors().size(), 2u);
    EXPECT_TRUE(device.copy("Sword"));
}

TEST_F(TemplateTest, ASwapDeepInsideRedirectsTheReferencesFromAboveToo) {
    const auto copy = device.build(
        R"({ "template": "Sword", "change": { "Blade": { "change": { ":Sword#2": { "type": "LongSword" } } } } })");
    // The root's path names Blade's second sword, and must lead to the new one put in its place.
    EXPECT_EQ(copy->need<Sword>().twin, copy->find("Blade")->get<LongSword>());
}

TEST_F(TemplateTest, NullEmptiesAList) {
    // null replaces the list of one that the inner template gives.
    const auto copy = device.build(R"({ "template": "Sword", "change": { ":Sword": { "slots": null } } })");
    EXPECT_THAT(copy->need<Sword>().slots, testing::IsEmpty());
}

}  // namespace template_test
