/*
 * Checks that described structs turn into JSON and back, with defaults for what is absent and none
 * for damaged text.
 */
#include "support/device_test.h"

namespace record_test {
using namespace engine;

enum class Hand { left, right };
struct Look {
    int skin = 4;
};
struct Person {
    std::string name = "nobody";
};
struct Save : Person {
    float volume = 0.7f;
    Hand hand = Hand::right;
    std::vector<Look> looks;
    std::map<int, bool> seen;
    std::optional<std::int64_t> ticks;
};
BOOST_DESCRIBE_STRUCT(Look, (), (skin))
BOOST_DESCRIBE_STRUCT(Person, (), (name))
BOOST_DESCRIBE_STRUCT(Save, (Person), (volume, hand, looks, seen, ticks))

TEST(Record, IsWrittenInDeclaredOrderAndReadBackTheSame) {
    // hand is written as its number, the map's key as a string, and ticks is past 2^53, where a
    // double would lose digits.
    const std::string text =
        R"({"name":"\"雷\"\n","volume":0.7,"hand":0,"looks":[{"skin":1}],"seen":{"3":true},"ticks":639023456789012345})";
    EXPECT_EQ(toJson(parseRecord<Save>(text).value()).dump(), text);
}

TEST(Record, KeepsDefaultsForMissingMembersAndIgnoresUnknownOnes) {
    // A null counts like a missing member, and defaults also hold inside list elements.
    const Save save = parseRecord<Save>(R"({"later": 1, "name": null, "looks": [{}]})").value();
    EXPECT_EQ(save.name, "nobody");
    EXPECT_EQ(save.looks.at(0).skin, 4);
    EXPECT_THROW(fromJson<Save>(Json::parse(R"({"later": 1})"), /*strict*/ true), JsonError);
}

TEST(Record, DamagedTextGivesNone) {
    // The skin is too large for a 32-bit int, and the many open brackets must end in a refusal,
    // not in a stack overflow.
    const std::string cases[] = {"",
                                 "{",
                                 "[]",
                                 R"({"volume": "loud"})",
                                 R"({"looks": [{"skin": 3000000000}]})",
                                 R"({"seen": {"x": true}})",
                                 "{} {}",
                                 std::string(100000, '[')};
    for (const std::string& text : cases) EXPECT_FALSE(parseRecord<Save>(text)) << text.substr(0, 40);
}

}  // namespace record_test
