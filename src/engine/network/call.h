// The functions that can be called over the line. One enters itself by being shown or asked somewhere; no other can be.
#pragma once

#include <tuple>

#include "engine/network/wire.h"

namespace engine {

class Networked;

/// Who has asked. The line says it, never the message.
struct Sender {
    int seat = 0;      // 0 is the host or master, 1 his guest
    bool here = true;  // this device itself

    /// Whether he may speak for the player of that seat. A device trusts itself: alone, it has all the seats.
    bool speaksFor(int playerSeat) const { return here || seat == playerSeat; }
};

namespace wire {

struct Call {
    enum Kind { shown, asked };
    using Fits = bool (*)(const Networked&);
    using Run = void (*)(Networked&, Reader&, Sender);

    Call(std::string_view name, Kind, net::Lane, Fits, Run);
    /// All that this one's class has, by name. A call's place in the list is its number.
    static const std::vector<const Call*>& allOf(const Networked&);

    std::string_view name;
    Kind kind;
    net::Lane lane;  // the only one on which it counts
    Fits fits;
    /// Throws `Damaged`, before anything has run.
    Run run;
};

template <class Class, Call::Kind which, class... A>
struct Signature {
    using Owner = Class;
    static constexpr Call::Kind kind = which;

    static net::Bytes pack(const A&... arguments) {
        Writer writer;
        (writer.write(arguments), ...);
        return std::move(writer.bytes);
    }
    static bool fits(const Networked& target) { return dynamic_cast<const Class*>(&target); }

    template <auto function>
    static void run(Networked& target, Reader& reader, Sender sender) {
        std::tuple<A...> arguments{reader.next<A>()...};
        reader.expectEnd();
        std::apply(
            [&](A&... values) {
                if constexpr (kind == Call::asked) (static_cast<Class&>(target).*function)(sender, values...);
                else (static_cast<Class&>(target).*function)(values...);
            },
            arguments);
    }
};

template <class Class, class... A>
Signature<Class, Call::shown, std::decay_t<A>...> signature(void (Class::*)(A...));
template <class Class, class... A>
Signature<Class, Call::asked, std::decay_t<A>...> signature(void (Class::*)(Sender, A...));
template <auto function>
using SignatureOf = decltype(signature(function));

template <auto function>
constexpr const char* nameOf() {
    return __PRETTY_FUNCTION__;
}

template <auto function, net::Lane lane, class S = SignatureOf<function>>
inline const Call callOf(nameOf<function>(), S::kind, lane, S::fits, S::template run<function>);

}  // namespace wire
}  // namespace engine
