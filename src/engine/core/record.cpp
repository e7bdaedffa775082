/*
 * Reads vectors, rectangles, colours and keyed curves from JSON, and writes vectors and colours
 * back. Each read function picks a branch by the kind of value it meets, and small helpers check
 * counts, ranges and key order on the way. The Reader is handed on to the values inside curves and
 * gradients, so that they are read under the same rules. Whatever fits no accepted form is refused
 * with a JsonError, which can leave a curve partly filled.
 */
#include "engine/core/record.h"

#include <charconv>

namespace engine {
namespace {

float memberOr(const Json& json, const char* key, float otherwise) {
    const Json* const value = json.find(key);
    return value ? float(value->number()) : otherwise;
}

template <class V>
void readKeys(const Json& json, Keyed<V>& to, Reader& reader) {
    to.keys.clear();
    // A bare value becomes a single key. A list is taken as keys, each a pair of place and value.
    if (!json.isList()) return read(json, to.keys.emplace_back().value, reader);
    for (const Json& key : json.items()) {
        const auto& pair = detail::readItems(key, 2);
        const float at = float(pair[0].number());
        // Equal places are allowed: 0, 0.5, 0.5 passes, while 0.4 after that is refused.
        if (!to.keys.empty() && at < to.keys.back().at) key.refuse("keys in rising order");
        to.keys.push_back({at, {}});
        read(pair[1], to.keys.back().value, reader);
    }
}

}  // namespace

void Reader::refer(const Json& path, AnyRef&, Fit, const std::type_info&) {
    path.refuse("no reference outside a template");
}
void Reader::bind(const Json& bindings, Listeners&) { bindings.refuse("no binding outside a template"); }

// Both bounds are allowed values.
std::int64_t detail::readWhole(const Json& json, std::int64_t least, std::int64_t most) {
    const std::int64_t value = json.whole();
    if (value < least || value > most)
        json.refuse("a number from " + std::to_string(least) + " to " + std::to_string(most));
    return value;
}

std::int64_t detail::readWholeKey(const std::string& key, const Json& value) {
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), number);
    // The whole key must be used up: "12a" stops at the a and is refused, as are an empty key and
    // a number too large for 64 bits.
    if (error != std::errc{} || end != key.data() + key.size())
        throw JsonError(value.line(), "expected a whole number as key, found \"" + key + "\"");
    return number;
}

const std::vector<Json>& detail::readItems(const Json& json, std::size_t count) {
    if (!json.isList() || json.items().size() != count) json.refuse("a list of " + std::to_string(count));
    return json.items();
}

void detail::refuseMember(const Json::Member& member, const std::string& known) {
    throw JsonError(member.value.line(), "unknown name \"" + member.key + "\"; expected one of " + known);
}

void read(const Json& json, Vec2& to, Reader&) {
    if (json.isNumber()) {
        to.x = to.y = float(json.number());
    } else if (json.isObject()) {
        // A missing axis becomes 0, whatever the target held before: {"x": 3} gives {3, 0}.
        to = {memberOr(json, "x", 0), memberOr(json, "y", 0)};
    } else {
        const auto& pair = detail::readItems(json, 2);
        to = {float(pair[0].number()), float(pair[1].number())};
    }
}

void read(const Json& json, Area& to, Reader&) {
    const auto edges = fromJson<std::array<float, 4>>(json);
    to = {{edges[0], edges[1]}, {edges[2], edges[3]}};
}

void read(const Json& json, Colour& to, Reader&) {
    if (json.isObject()) {
        // Without "a" the colour is opaque, while the other parts default to 0.
        to = {memberOr(json, "r", 0), memberOr(json, "g", 0), memberOr(json, "b", 0), memberOr(json, "a", 1)};
        return;
    }
    // A value that is no text ends in the same refusal as a text that does not parse.
    const auto colour = json.isText() ? Colour::parse(json.text()) : std::nullopt;
    if (!colour) json.refuse("a colour such as \"#FFC72B\" or \"ink 30%\"");
    to = *colour;
}

void read(const Json& json, Curve& to, Reader& reader) { readKeys(json, to, reader); }
void read(const Json& json, Gradient& to, Reader& reader) { readKeys(json, to, reader); }

// The names are those that read looks for, so what is written can be read again.
Json toJson(Vec2 v) { return Json().set("x", v.x).set("y", v.y); }
Json toJson(Colour c) { return Json().set("r", c.r).set("g", c.g).set("b", c.b).set("a", c.a); }

}  // namespace engine
