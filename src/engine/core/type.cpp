/*
 * Keeps the table of described classes and finds them by name or shorthand. Static objects call
 * enrol while the program starts, which names a type and enters it; lookups give null for what
 * they don't find.
 */
#include "engine/core/type.h"

#include <boost/core/demangle.hpp>
#include <cstdio>
#include <cstdlib>
#include <map>

namespace engine {
namespace {

/// Filled before main() and never changed after: the classes are the program's, not a device's.
std::map<std::string, const Type*, std::less<>>& registry() {
    // A static inside the function is made on first use, so enrolment works whichever source
    // file's statics run first.
    static std::map<std::string, const Type*, std::less<>> types;
    return types;
}

template <class Entry>
const Entry* findNamed(const std::vector<Entry>& entries, std::string_view name) {
    const auto found = std::ranges::find_if(entries, [&](const Entry& entry) { return entry.name == name; });
    return found == entries.end() ? nullptr : &*found;
}

void replaceAll(std::string& text, std::string_view what, std::string_view by) {
    // The search goes on at the same place, so `by` must not contain `what`, or the loop would
    // never end.
    for (auto at = text.find(what); at != text.npos; at = text.find(what, at)) text.replace(at, what.size(), by);
}

}  // namespace

std::string dottedName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    // Both prefixes end in ::, so they go before that turns into a dot: engine::draw::Card becomes
    // draw.Card.
    replaceAll(name, "(anonymous namespace)::", "");
    replaceAll(name, "engine::", "");
    replaceAll(name, "::", ".");
    return name;
}

const Field* Type::field(std::string_view wanted) const { return findNamed(fields, wanted); }
const Method* Type::method(std::string_view wanted) const { return findNamed(methods, wanted); }

bool Type::isA(std::string_view wanted) const {
    return name == wanted || std::ranges::any_of(bases, [&](const auto* base) { return dottedName(*base) == wanted; });
}

const Type* Type::named(std::string_view name) {
    const auto found = registry().find(name);
    return found == registry().end() ? nullptr : found->second;
}

const Type* Type::withShorthand(std::string_view key) {
    // Types without a shorthand hold an empty one, so an empty key must match none of them.
    for (const auto& [name, type] : registry())
        if (!key.empty() && type->shorthand == key) return type;
    return nullptr;
}

unsigned ClassNumber::next() {
    static unsigned count = 0;
    return count++;
}

void Type::enrol(const Type& described, const char* name, const char* shorthand) {
    Type& type = const_cast<Type&>(described);
    if (name) type.name = name;
    type.shorthand = shorthand;
    // emplace leaves an older entry alone. Enrolling the same type again under its name passes;
    // another type under that name ends the program.
    if (registry().emplace(type.name, &type).first->second == &type) return;
    std::fprintf(stderr, "two classes are registered as %s\n", type.name.c_str());
    std::abort();
}

}  // namespace engine
