// The base of whatever has a copy on the other device. One device decides; what it shows runs on both.
// On one device, showing and asking are plain calls. See docs/network.md.
#pragma once

#include "engine/network/call.h"
#include "engine/network/group.h"

namespace engine {

class Networked : public Behaviour {
public:
    /// Always on one device, and for what belongs to no group.
    bool decides() const;
    Group* group() const { return group_; }

protected:
    /// For the deciding device: runs here at once, and there when it arrives. All that it needs is in its arguments.
    template <auto function, class... Arguments>
    void show(const Arguments&... arguments) {
        send<function, wire::Call::shown, net::Lane::sure>(arguments...);
        (as<function>().*function)(arguments...);
    }
    /// For the deciding device, about what changes in every step: runs only there, and may get lost.
    template <auto function, class... Arguments>
    void tell(const Arguments&... arguments) {
        send<function, wire::Call::shown, net::Lane::quick>(arguments...);
    }
    /// Runs on the deciding device, at once if that is this one. The function takes a `Sender` first.
    template <auto function, net::Lane lane = net::Lane::sure, class... Arguments>
    void ask(const Arguments&... arguments) {
        if (decides()) (as<function>().*function)(self(), arguments...);
        else send<function, wire::Call::asked, lane>(arguments...);
    }
    /// The same, but it may get lost.
    template <auto function, class... Arguments>
    void askQuickly(const Arguments&... arguments) {
        ask<function, net::Lane::quick>(arguments...);
    }

private:
    friend class Group;

    template <auto function>
    auto& as() {
        return static_cast<typename wire::SignatureOf<function>::Owner&>(*this);
    }
    template <auto function, wire::Call::Kind kind, net::Lane lane, class... Arguments>
    void send(const Arguments&... arguments) {
        using Signature = wire::SignatureOf<function>;
        static_assert(Signature::kind == kind, "an asked function takes a Sender first, and no other does");
        if (travels()) post(wire::callOf<function, lane>, Signature::pack(arguments...));
    }
    bool travels() const;
    void post(const wire::Call&, const net::Bytes& arguments) const;
    static Sender self();

    Ref<Group> group_;
    unsigned number_ = 0;  // among its group's members
};
BOOST_DESCRIBE_STRUCT(Networked, (), ())

}  // namespace engine
