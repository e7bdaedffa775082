// A weapon's shown calls on their way to the other device: plain values, checked on arrival.
#pragma once

#include <boost/describe.hpp>
#include <boost/mp11/algorithm.hpp>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>

#include "battle/weapon/tools/bullet.h"

class Fighter;

namespace weapons {

class Logic;

struct Call {
    int number = 0;
    std::string arguments;
    bool operator==(const Call&) const = default;
};

namespace wire {

/// What has arrived is no call of this weapon.
struct Damaged : std::runtime_error {
    using runtime_error::runtime_error;
};

void write(std::string& bytes, bool);
void write(std::string& bytes, int);
void write(std::string& bytes, float);
void write(std::string& bytes, engine::Vec2);
void write(std::string& bytes, const Fighter*);
void write(std::string& bytes, const Bullet*);
template <class Enum>
requires boost::describe::has_describe_enumerators<Enum>::value void write(std::string& bytes, Enum value) {
    write(bytes, int(value));
}

/// Throws `Damaged` where the bytes run out, a number is none, or a fighter, bullet or enumerator does not exist.
class Reader {
public:
    Reader(const Logic& weapon, std::string_view bytes) : weapon_(weapon), bytes_(bytes) {}

    void read(bool&);
    void read(int&);
    void read(float&);
    void read(engine::Vec2&);
    void read(Fighter*&);
    void read(Bullet*&);
    template <class Enum>
    requires std::is_enum_v<Enum>
    void read(Enum& value) {
        value = Enum(std::int32_t(word()));
        if (!boost::describe::enum_to_string(value, nullptr)) throw Damaged("no such enumerator");
    }
    void expectEnd() const;

private:
    std::uint32_t word();

    const Logic& weapon_;
    std::string_view bytes_;
};

template <class Function>
struct Signature;
template <class Class, class... A>
struct Signature<void (Class::*)(A...)> {
    using Weapon = Class;
    using Arguments = std::tuple<std::decay_t<A>...>;

    static std::string pack(A... arguments) {
        std::string bytes;
        (write(bytes, arguments), ...);
        return bytes;
    }
};

/// The described functions of a weapon, those of its bases first. Their order is their number.
template <class Weapon>
using Calls =
    boost::describe::describe_members<Weapon, boost::describe::mod_any_access | boost::describe::mod_function |
                                                  boost::describe::mod_inherited | boost::describe::mod_hidden>;

template <auto>
struct Constant;  // compared as types: with a sanitizer, GCC compares no function pointers while compiling

template <auto function>
constexpr int numberOf() {
    int found = -1, number = 0;
    boost::mp11::mp_for_each<Calls<typename Signature<decltype(function)>::Weapon>>([&](auto call) {
        if (std::is_same_v<Constant<decltype(call)::pointer>, Constant<function>>) found = number;
        ++number;
    });
    return found;
}

/// Throws `Damaged`, before anything has run.
template <class Weapon>
void run(Weapon& weapon, const Call& call) {
    constexpr std::size_t count = boost::mp11::mp_size<Calls<Weapon>>::value;
    if (std::size_t(call.number) >= count) throw Damaged("no such call");
    boost::mp11::mp_with_index<count>(std::size_t(call.number), [&](auto number) {
        constexpr auto function = boost::mp11::mp_at<Calls<Weapon>, decltype(number)>::pointer;
        typename Signature<std::remove_const_t<decltype(function)>>::Arguments arguments;
        Reader reader(weapon, call.arguments);
        std::apply([&](auto&... values) { (reader.read(values), ...); }, arguments);
        reader.expectEnd();
        std::apply([&](auto&... values) { (weapon.*function)(values...); }, arguments);
    });
}

}  // namespace wire
}  // namespace weapons
