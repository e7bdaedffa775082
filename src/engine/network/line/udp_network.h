#pragma once

#include "engine/network/line/network.h"

namespace net {

/// The real one, on ENet. A line ends after 7 to 8 s of silence, and when more than `mostHeldBack` piles up in it. A
/// caller who does not confirm his call loses his place after 2 s. An empty message cannot be sent.
class UdpNetwork final : public Network {
public:
    std::shared_ptr<Stream> dial(const Endpoint&) override;
    std::unique_ptr<Port> listen(const Endpoint&, int places) override;

    /// Lines that a port takes from one address. Many: a mobile network puts thousands of players behind one.
    int mostOfOneAddress = 500;
};

}  // namespace net
