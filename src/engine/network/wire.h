// The arguments of calls on their way to the other device: plain values, checked on arrival.
#pragma once

#include <boost/describe.hpp>
#include <boost/mp11/algorithm.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/network/line/stream.h"

namespace engine::wire {

/// No `int` or `float` of the game is larger. An `unsigned`, such as a seed, may be anything.
inline constexpr int largestNumber = 100'000;
/// In bytes. A longer text is cut at a whole sign.
inline constexpr std::size_t longestText = 64;

/// What has arrived was not written by this game.
struct Damaged : std::runtime_error {
    using runtime_error::runtime_error;
};

template <class T>
concept Enumeration = boost::describe::has_describe_enumerators<T>::value;
template <class T>
concept Record = boost::describe::has_describe_members<T>::value;
template <Record T>
using Fields = boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;

struct Writer {
    net::Bytes bytes;

    void write(bool flag) { bytes.push_back(flag); }
    void write(std::uint8_t byte) { bytes.push_back(byte); }
    void write(unsigned);
    void write(int);
    void write(float);
    void write(Vec2);
    void write(const std::string&);
    /// One that belongs to a `Group`.
    void write(const Object*);

    template <Enumeration T>
    void write(T value) {
        write(int(value));
    }
    template <std::derived_from<Component> T>
    void write(const T* component) {
        write(component ? component->object : nullptr);
        int among = 0;
        while (component->object->template get<T>(among) != component) ++among;
        write(among);
    }
    template <class T>
    void write(const std::optional<T>& value) {
        write(value.has_value());
        if (value) write(*value);
    }
    template <class T>
    void write(const std::vector<T>& list) {
        write(unsigned(list.size()));
        for (const T& item : list) write(item);
    }
    template <Record T>
    void write(const T& record) {
        boost::mp11::mp_for_each<Fields<T>>([&](auto field) { write(record.*field.pointer); });
    }
};

/// Throws `Damaged` where the bytes run out, a number is none or too large, a text is no UTF-8, or an object or an
/// enumerator does not exist. Texts lose their tags. Whether a number is a sound index is the receiver's to check.
class Reader {
public:
    explicit Reader(std::span<const std::uint8_t> bytes) : left_(bytes) {}

    bool atEnd() const { return left_.empty(); }
    void expectEnd() const;
    std::span<const std::uint8_t> take(std::size_t count);
    template <class T>
    T next() {
        T value{};
        read(value);
        return value;
    }

    void read(bool& flag) { flag = take(1)[0] != 0; }
    void read(std::uint8_t& byte) { byte = take(1)[0]; }
    void read(unsigned&);
    void read(int&);
    void read(float&);
    void read(Vec2&);
    void read(std::string&);
    void read(Object*&);

    template <Enumeration T>
    void read(T& value) {
        const int number = next<int>();
        value = T(number);
        if (int(value) != number || !boost::describe::enum_to_string(value, nullptr))
            throw Damaged("no such enumerator");
    }
    template <std::derived_from<Component> T>
    void read(T*& component) {
        const Object& object = *next<Object*>();
        component = object.get<T>(next<int>());
        if (!component) throw Damaged("no such component");
    }
    template <class T>
    void read(std::optional<T>& value) {
        value = next<bool>() ? std::optional<T>(next<T>()) : std::nullopt;
    }
    template <class T>
    void read(std::vector<T>& list) {
        list.clear();
        // Each takes a byte at least, so a forged count soon runs out of them.
        for (auto count = next<unsigned>(); count > 0; --count) list.push_back(next<T>());
    }
    template <Record T>
    void read(T& record) {
        boost::mp11::mp_for_each<Fields<T>>([&](auto field) { read(record.*field.pointer); });
    }

private:
    std::span<const std::uint8_t> left_;
};

}  // namespace engine::wire
