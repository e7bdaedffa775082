// A JSON value that keeps the order of its members, the kind of its numbers and the line it stood in.
#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Text that is no JSON, or a value that is not what was expected.
struct JsonError : std::runtime_error {
    JsonError(int line, const std::string& why) : std::runtime_error(why), line(line) {}
    /// "file:line: why"
    std::string in(std::string_view file) const;
    int line;
};

class Json {
public:
    struct Member;

    Json();  // null
    Json(bool);
    Json(std::int64_t);
    template <std::integral I>
    Json(I whole) : Json(std::int64_t(whole)) {}
    Json(float);  // written with no more digits than a float has
    Json(double);
    Json(std::string);
    Json(const char*);
    static Json list();
    static Json object();

    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(const Json&);
    Json& operator=(Json&&) noexcept;
    ~Json();

    /// These two throw JsonError. Comments are allowed.
    static Json parse(std::string_view text);
    static Json fromFile(const std::string& file);
    /// For what comes from outside: none if it is no JSON.
    static std::optional<Json> tryParse(std::string_view text);
    /// On one line, without blanks.
    std::string dump() const;

    bool isNull() const { return kind_ == Kind::null; }
    bool isBool() const { return kind_ == Kind::boolean; }
    bool isWhole() const { return kind_ == Kind::whole; }
    bool isNumber() const { return kind_ == Kind::whole || kind_ == Kind::real; }
    bool isText() const { return kind_ == Kind::text; }
    bool isList() const { return kind_ == Kind::list; }
    bool isObject() const { return kind_ == Kind::object; }

    /// Each throws JsonError if the value is of another kind.
    bool boolean() const;
    std::int64_t whole() const;
    double number() const;
    const std::string& text() const;
    const std::vector<Json>& items() const;
    const std::vector<Member>& members() const;
    const Json& at(std::string_view key) const;
    /// None if there is no such member, or this is no object.
    const Json* find(std::string_view key) const;

    /// Make this a list or an object if it is none yet. A key that exists keeps its place.
    Json& push(Json item);
    Json& set(std::string key, Json value);

    int line() const { return line_; }
    /// Throws "expected <what>, found <this>".
    [[noreturn]] void refuse(std::string_view expected) const;

    friend bool operator==(const Json& a, const Json& b) { return a.dump() == b.dump(); }

private:
    friend class JsonBuilder;
    enum class Kind { null, boolean, whole, real, text, list, object };

    Kind kind_ = Kind::null;
    int line_ = 0;
    std::int64_t whole_ = 0;
    double real_ = 0;
    std::string text_;
    std::vector<Json> items_;
    std::vector<Member> members_;
};

struct Json::Member {
    std::string key;
    Json value;
};

/// The whole of a file; none if it cannot be read.
std::optional<std::string> readFile(const std::string& file);

}  // namespace engine
