// Described structs to and from JSON. One line names the members, for saves, tables and templates alike:
//     struct Suit { int avatar = 0, dress = 0; };
//     BOOST_DESCRIBE_STRUCT(Suit, (), (avatar, dress))
// Members may be numbers, texts, enums, Vec2, Colour, curves, Json, other records, and vectors, arrays, optionals
// and maps of these. A type with a form of its own has `readFrom(const Json&, Reader&)` and `Json toJson() const`.
#pragma once

#include <boost/describe.hpp>

#include "engine/core/curve.h"
#include "engine/core/event.h"
#include "engine/core/json.h"

namespace engine {

/// Says how to read. The reader of templates also knows what references and bindings mean.
class Reader {
public:
    /// Finds the part of `found` that a reference of some type can hold; none if there is none.
    using Fit = Thing* (*)(Thing* found);

    explicit Reader(bool strict = false) : strict(strict) {}
    virtual ~Reader() = default;
    virtual void refer(const Json& path, AnyRef&, Fit, const std::type_info& wanted);
    virtual void bind(const Json& bindings, Listeners&);

    const bool strict;  // refuses unknown members instead of ignoring them
};

/// All of these throw JsonError where a value is not what the type needs.
void read(const Json&, Vec2&, Reader&);    // [x, y], {"x": .., "y": ..}, or one number for both
void read(const Json&, Area&, Reader&);    // [left, bottom, right, top]
void read(const Json&, Colour&, Reader&);  // as Colour::parse, or {"r": .., "g": .., "b": .., "a": ..}
void read(const Json&, Curve&, Reader&);
void read(const Json&, Gradient&, Reader&);
template <class T>
void read(const Json&, Ref<T>&, Reader&);  // a path, in templates only
template <class T>
void read(const Json&, T&, Reader&);

/// Missing members keep their defaults; unknown ones are ignored unless `strict`. Throws JsonError.
template <class T>
T fromJson(const Json& json, bool strict = false) {
    T result{};
    Reader reader(strict);
    read(json, result, reader);
    return result;
}

/// For saves and for what comes from outside: none if the text is no JSON or a value is of the wrong kind.
template <class T>
std::optional<T> parseRecord(std::string_view text) {
    try {
        return fromJson<T>(Json::parse(text));
    } catch (const JsonError&) {
        return {};
    }
}

Json toJson(Vec2);
Json toJson(Colour);

/// Members come in the order in which they are described, those of bases first; enums are numbers.
template <class T>
Json toJson(const T& value);

}  // namespace engine

#include "engine/core/inner/record_forms.h"
