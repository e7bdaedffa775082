/*
 * Turns JSON text into a tree of Json values and back. The library's parser reads through a cursor
 * that counts lines and reports what it finds to JsonBuilder, which stamps each value with its
 * line and hangs it into the innermost open list or object. The accessors check the kind and throw
 * a JsonError with that line on a mismatch. Writing goes the other way, through a copy in the
 * library's own ordered type.
 */
#include "engine/core/json.h"

#include <charconv>
#include <cmath>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

namespace engine {
namespace {

using Library = nlohmann::ordered_json;

/// Feeds the parser and counts the lines that it has taken.
struct CountingCursor {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    struct Count {
        int line = 1;
        bool lineEnded = false;  // counted late: the parser looks one sign ahead to see where a number ends
    };
    const char* at;
    // Shared by pointer, because the parser copies its cursors and the builder reads the same
    // count.
    Count* count;

    const char& operator*() const { return *at; }
    CountingCursor& operator++() {
        count->line += count->lineEnded;
        count->lineEnded = *at++ == '\n';
        return *this;
    }
    bool operator==(const CountingCursor& other) const { return at == other.at; }
};

Library toLibrary(const Json& json) {
    if (json.isBool()) return json.boolean();
    // Asked before isNumber, which is true for whole numbers too; the other way round 3 would be
    // written as 3.0.
    if (json.isWhole()) return json.whole();
    if (json.isNumber()) return json.number();
    if (json.isText()) return json.text();
    Library result;
    if (json.isList()) {
        result = Library::array();
        for (const Json& item : json.items()) result.push_back(toLibrary(item));
    } else if (json.isObject()) {
        result = Library::object();
        // Of a repeated key the last value is kept, which agrees with find.
        for (const auto& [key, value] : json.members()) result[key] = toLibrary(value);
    }
    return result;
}

// Widening 0.1f directly gives 0.10000000149011612. Its shortest float text is "0.1", and reading
// that as a double gives 0.1. Should the reading fail, result keeps the widened value.
double shortest(float value) {
    char digits[32];
    double result = value;
    std::from_chars(digits, std::to_chars(digits, std::end(digits), value).ptr, result);
    return result;
}

}  // namespace

/// Turns what the parser finds into a tree.
class JsonBuilder final : public nlohmann::json_sax<Library> {
public:
    CountingCursor::Count count;
    Json root;

    bool null() override { return add(Json()); }
    bool boolean(bool value) override { return add(value); }
    bool number_integer(std::int64_t value) override { return add(value); }
    // Whole numbers without a minus arrive here. Up to 9223372036854775807 they stay whole; a
    // larger one does not fit the signed type and becomes a real number, which may round it.
    bool number_unsigned(std::uint64_t value) override { return value > INT64_MAX ? add(double(value)) : add(value); }
    bool number_float(double value, const std::string&) override { return add(value); }
    bool string(std::string& value) override { return add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return open(Json::object()); }
    bool start_array(std::size_t) override { return open(Json::list()); }
    bool end_object() override { return close(); }
    bool end_array() override { return close(); }
    bool key(std::string& name) override {
        // One name is enough for any depth: place moves it into the parent before a nested object
        // can bring its own keys.
        key_ = std::move(name);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const Library::exception& error) override {
        const std::string text = error.what();
        // Throwing ends the parse at once. The library's prefix up to the first ": " is cut off,
        // as the line is given by count.
        throw JsonError(count.line, text.substr(text.find(": ") + 2));
    }

private:
    static constexpr std::size_t deepest = 200;  // text from outside must not use up the stack

    // Returns the value where it now lives, so that open can keep its address. Those addresses
    // hold because a list or object grows only while it is the innermost open one; what it held
    // before is closed by then and no longer pointed to.
    Json& place(Json value) {
        value.line_ = count.line;
        if (open_.empty()) return root = std::move(value);
        Json& parent = *open_.back();
        if (parent.isList()) return parent.items_.emplace_back(std::move(value));
        parent.members_.push_back({std::move(key_), std::move(value)});
        return parent.members_.back().value;
    }
    bool add(Json value) {
        place(std::move(value));
        return true;
    }
    bool open(Json value) {
        // With 200 levels open the next bracket is refused. This also bounds functions that
        // recurse through a parsed tree, such as toLibrary.
        if (open_.size() == deepest) throw JsonError(count.line, "nested too deeply");
        open_.push_back(&place(std::move(value)));
        return true;
    }
    bool close() {
        open_.pop_back();
        return true;
    }

    std::vector<Json*> open_;
    std::string key_;
};

std::string JsonError::in(std::string_view file) const {
    return std::string(file) + ":" + std::to_string(line) + ": " + what();
}

Json::Json() = default;
Json::Json(bool value) : kind_(Kind::boolean), whole_(value) {}
// Fills real_ as well, so number() serves both kinds. Beyond 2^53 that copy may be rounded, while
// whole_ stays exact.
Json::Json(std::int64_t value) : kind_(Kind::whole), whole_(value), real_(double(value)) {}
Json::Json(float value) : Json(shortest(value)) {}
Json::Json(double value) : kind_(Kind::real), real_(value) {}
Json::Json(std::string value) : kind_(Kind::text), text_(std::move(value)) {}
// Without this overload a literal would turn into a bool, as a pointer converts to bool before it
// converts to std::string.
Json::Json(const char* value) : Json(std::string(value)) {}
// Copying, moving and destroying members_ need the full definition of Member, which itself holds a
// Json.
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json Json::list() {
    Json json;
    json.kind_ = Kind::list;
    return json;
}

Json Json::object() {
    Json json;
    json.kind_ = Kind::object;
    return json;
}

Json Json::parse(std::string_view text) {
    JsonBuilder builder;
    const CountingCursor begin{text.data(), &builder.count}, end{text.data() + text.size(), &builder.count};
    // Being strict, the parser refuses anything but blanks and comments after the value. The
    // returned flag is not needed, since parse_error throws.
    Library::sax_parse(begin, end, &builder, Library::input_format_t::json, /*strict*/ true, /*comments*/ true);
    return std::move(builder.root);
}

Json Json::fromFile(const std::string& file) {
    const auto text = readFile(file);
    // No line applies to a file that cannot be read, hence 0.
    if (!text) throw JsonError(0, "cannot read " + file);
    return parse(*text);
}

std::optional<Json> Json::tryParse(std::string_view text) {
    try {
        return parse(text);
    } catch (const JsonError&) {
        return {};
    }
}

// Bytes that are not valid UTF-8 are replaced instead of throwing, which matters because refuse
// builds its message from this text.
std::string Json::dump() const { return toLibrary(*this).dump(-1, ' ', false, Library::error_handler_t::replace); }

bool Json::boolean() const {
    if (!isBool()) refuse("true or false");
    return whole_ != 0;
}

std::int64_t Json::whole() const {
    if (isWhole()) return whole_;
    // Accepts 3.0 as 3 and refuses 3.5. NaN fails the comparison with its floor, and infinity
    // fails the limit, which lies below the largest 64-bit value of about 9.22e18 and so keeps the
    // cast defined.
    if (!isNumber() || real_ != std::floor(real_) || std::fabs(real_) > 9e18) refuse("a whole number");
    return std::int64_t(real_);
}

double Json::number() const {
    if (!isNumber()) refuse("a number");
    return real_;
}

const std::string& Json::text() const {
    if (!isText()) refuse("a text");
    return text_;
}

const std::vector<Json>& Json::items() const {
    if (!isList()) refuse("a list");
    return items_;
}

const std::vector<Json::Member>& Json::members() const {
    if (!isObject()) refuse("an object");
    return members_;
}

const Json& Json::at(std::string_view key) const {
    const Json* const value = find(key);
    if (!value) refuse("an object with \"" + std::string(key) + "\"");
    return *value;
}

const Json* Json::find(std::string_view key) const {
    // Goes from the end, so the last of repeated keys wins. Other kinds have no members and give
    // null.
    for (auto member = members_.rbegin(); member != members_.rend(); ++member)
        if (member->key == key) return &member->value;
    return nullptr;
}

Json& Json::push(Json item) {
    // A value of another kind is thrown away, its line included.
    if (!isList()) *this = list();
    items_.push_back(std::move(item));
    return *this;
}

Json& Json::set(std::string key, Json value) {
    if (!isObject()) *this = object();
    // The cast is sound because set itself is not const. The new value brings its own line and
    // leaves the member's place unchanged.
    if (const Json* const old = find(key)) *const_cast<Json*>(old) = std::move(value);
    else members_.push_back({std::move(key), std::move(value)});
    return *this;
}

void Json::refuse(std::string_view expected) const {
    constexpr std::size_t longest = 60;
    std::string found = dump();
    // A text of 60 bytes stays whole; from 61 on it is cut to 60 and marked with dots.
    if (found.size() > longest) found = found.substr(0, longest) + "...";
    throw JsonError(line_, "expected " + std::string(expected) + ", found " + found);
}

std::optional<std::string> readFile(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) return {};
    std::ostringstream text;
    // An empty file gives an empty text, which callers can tell from the none of a file that did
    // not open.
    text << stream.rdbuf();
    return std::move(text).str();
}

}  // namespace engine
