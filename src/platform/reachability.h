// Whether the phone reaches the internet: the<platform::Reachability>().isOnline(). It does, unless a test says
// otherwise.
#pragma once

namespace platform {

struct Reachability {
    enum class Kind { none, localNetwork, carrier };

    Kind kind = Kind::localNetwork;

    bool isOnline() const { return kind != Kind::none; }
};

}  // namespace platform
