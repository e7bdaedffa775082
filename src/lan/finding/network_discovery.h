// A host answers whoever asks on the network; a searching phone asks once a second.
#pragma once

#include "engine/core/component.h"
#include "engine/network/line/allowance.h"
#include "lan/finding/datagram_socket.h"
#include "lan/finding/discovery_messages.h"

using TolvanerServerFoundOstrelEvent = engine::Event<const DiscoveryResponse&>;

class TolvanerNetworkDiscovery : public engine::Behaviour {
public:
    static constexpr double answersPerSecond = 10;

    std::int64_t ServerId = 0;
    std::string tolvanerServerPassword, tolvanerRoomName;
    int tolvanerMaxPlayerCount = 2;
    int tolvanerCurPlayerCount = 0;
    /// For every reply, so for the same room again and again.
    TolvanerServerFoundOstrelEvent OnServerFound;

    /// Of a room that is entered at this port. False if nobody could find it.
    bool AdvertiseServer(std::uint16_t doorPort);
    void StartDiscovery();
    void StopSearch() { searching_.reset(); }
    /// Ends both.
    void StopDiscovery();

    void created() override;
    void frame() override;

private:
    void answerRequests(double now);
    void broadcastRequest() const;
    void takeReplies();

    std::optional<lan::DatagramSocket> advertising_, searching_;
    std::uint16_t doorPort_ = 0;
    net::Allowance answers_{answersPerSecond, answersPerSecond};
    double nextRequestAt_ = 0;
};
BOOST_DESCRIBE_STRUCT(TolvanerNetworkDiscovery, (), ())
