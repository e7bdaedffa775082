// How each kind of value is read and written: the bodies of what record.h declares.
#pragma once

#include <boost/describe.hpp>
#include <boost/mp11/algorithm.hpp>
#include <limits>

#include "engine/core/record.h"

namespace engine {

namespace detail {

template <class T>
using Members = boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;
template <class T>
concept Record = boost::describe::has_describe_members<T>::value;
// Rebuilds the type from its value_type and compares. A type without value_type simply does not
// match, nor does a class derived from optional.
template <class T>
concept Optional = std::same_as<T, std::optional<typename T::value_type>>;
template <class T>
concept Vector = std::same_as<T, std::vector<typename T::value_type>>;
// The length is worked out from the sizes: three floats take 12 bytes, 12 / 4 gives 3, and that
// must rebuild the same type.
template <class T>
concept Array = std::same_as<T, std::array<typename T::value_type, sizeof(T) / sizeof(typename T::value_type)>>;
template <class T>
concept Map = requires {
    typename T::mapped_type;
};

std::int64_t readWhole(const Json&, std::int64_t least, std::int64_t most);
std::int64_t readWholeKey(const std::string& key, const Json& value);
const std::vector<Json>& readItems(const Json&, std::size_t count);
[[noreturn]] void refuseMember(const Json::Member&, const std::string& known);

// Gives null when the thing is no T, which lets code that knows only Thing check a reference's
// type.
template <class T>
Thing* fit(Thing* found) {
    return dynamic_cast<T*>(found);
}

// Joins the described names with commas, for messages that tell what would have been accepted.
template <class Descriptors>
std::string names() {
    std::string all;
    boost::mp11::mp_for_each<Descriptors>([&](auto one) { all.append(all.empty() ? "" : ", ").append(one.name); });
    return all;
}

}  // namespace detail

template <class T>
void read(const Json& json, Ref<T>& to, Reader& reader) {
    reader.refer(json, to, detail::fit<T>, typeid(T));
}

template <class T>
void read(const Json& json, T& to, Reader& reader) {
    // The order of the branches matters. A type's own readFrom goes before every built-in form,
    // and bool must come before the integers, because it counts as one of them.
    if constexpr (requires { to.readFrom(json, reader); }) {
        to.readFrom(json, reader);
    } else if constexpr (std::same_as<T, Json>) {
        to = json;
    } else if constexpr (std::same_as<T, bool>) {
        to = json.boolean();
    } else if constexpr (std::integral<T>) {
        // Whole numbers travel as signed 64 bits. An unsigned 8-bit type gets the limits 0 and
        // 255, while an unsigned 64-bit one is capped at the signed maximum.
        constexpr std::uint64_t most = std::min<std::uint64_t>(std::numeric_limits<T>::max(), INT64_MAX);
        to = T(detail::readWhole(json, std::numeric_limits<T>::min(), std::int64_t(most)));
    } else if constexpr (std::floating_point<T>) {
        to = T(json.number());
    } else if constexpr (std::same_as<T, std::string>) {
        to = json.text();
    } else if constexpr (std::is_enum_v<T>) {  // by number; a described one also by name
        if constexpr (boost::describe::has_describe_enumerators<T>::value) {
            // An unknown name falls through to the refusal, which lists the known ones. A number
            // passes even if no enumerator has it.
            if (json.isText() && boost::describe::enum_from_string(json.text().c_str(), to)) return;
            if (!json.isNumber()) json.refuse("one of " + detail::names<boost::describe::describe_enumerators<T>>());
        }
        to = T(detail::readWhole(json, INT32_MIN, INT32_MAX));
    } else if constexpr (std::derived_from<T, Listeners>) {
        reader.bind(json, to);
    } else if constexpr (detail::Optional<T>) {
        if (json.isNull()) to.reset();
        else read(json, to.emplace(), reader);
    } else if constexpr (detail::Vector<T>) {  // a single value is a list of one, null an empty one
        // Emptied first, so that each item starts from its defaults. Otherwise a record in the
        // list would keep old values for members which the JSON leaves out.
        to.clear();
        to.resize(json.isList() ? json.items().size() : json.isNull() ? 0 : 1);
        for (std::size_t i = 0; i < to.size(); ++i) {
            const Json& item = json.isList() ? json.items()[i] : json;
            if constexpr (std::same_as<T, std::vector<bool>>) to[i] = item.boolean();
            else read(item, to[i], reader);
        }
    } else if constexpr (detail::Array<T>) {
        const auto& items = detail::readItems(json, to.size());
        // Unlike a vector, an array is not reset, so records in it do keep members that the JSON
        // leaves out.
        for (std::size_t i = 0; i < to.size(); ++i) read(items[i], to[i], reader);
    } else if constexpr (detail::Map<T>) {
        using Key = typename T::key_type;
        to.clear();
        for (const auto& [key, value] : json.members()) {
            if constexpr (std::same_as<Key, std::string>) read(value, to[key], reader);
            else read(value, to[Key(detail::readWholeKey(key, value))], reader);
        }
    } else {
        static_assert(detail::Record<T>, "this type cannot be read: describe it, or give it readFrom()");
        // Goes by the members of the JSON, not by the fields, so a field that is not mentioned
        // keeps its value, even in strict reading.
        for (const Json::Member& member : json.members()) {
            bool known = false;
            boost::mp11::mp_for_each<detail::Members<T>>([&](auto field) {
                // The walk over the fields cannot be left early; once one has matched, the rest
                // return at once.
                if (known || member.key != field.name) return;
                known = true;
                // Outside strict reading, null means the same as not mentioned. In strict reading
                // it reaches the field, where it resets an optional or empties a vector.
                if (reader.strict || !member.value.isNull()) read(member.value, to.*field.pointer, reader);
            });
            if (!known && reader.strict) detail::refuseMember(member, detail::names<detail::Members<T>>());
        }
    }
}

template <class T>
Json toJson(const T& value) {
    if constexpr (requires { value.toJson(); }) {
        return value.toJson();
    } else if constexpr (std::is_enum_v<T>) {
        // Stands before the test for Json's constructors, so that enums go out as numbers, which
        // read accepts whether or not the enum is described.
        return std::int64_t(value);
    } else if constexpr (std::is_constructible_v<Json, const T&>) {
        return Json(value);
    } else if constexpr (detail::Optional<T>) {
        return value ? toJson(*value) : Json();
    } else if constexpr (detail::Vector<T> || detail::Array<T>) {
        Json list = Json::list();
        // Naming the item type, instead of using auto, turns whatever a vector of bool hands out
        // into a plain bool.
        for (const typename T::value_type& item : value) list.push(toJson(item));
        return list;
    } else if constexpr (detail::Map<T>) {
        Json object = Json::object();
        for (const auto& [key, item] : value) {
            // Member names in JSON are text, so a key 7 is written as "7".
            if constexpr (std::same_as<typename T::key_type, std::string>) object.set(key, toJson(item));
            else object.set(std::to_string(std::int64_t(key)), toJson(item));
        }
        return object;
    } else {
        static_assert(detail::Record<T>, "this type cannot be written: describe it, or give it toJson()");
        Json object = Json::object();
        boost::mp11::mp_for_each<detail::Members<T>>(
            [&](auto field) { object.set(field.name, toJson(value.*field.pointer)); });
        return object;
    }
}

}  // namespace engine
