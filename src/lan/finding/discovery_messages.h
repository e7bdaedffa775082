// The question "who hosts here?" and its answer. Every version must be able to read them, to say that it differs.
#pragma once

#include "engine/network/line/network.h"

/// As long as the longest reply, so that a forged sender gains nothing by having a host answer in his place.
struct DiscoveryRequest {
    static net::Bytes write();
    static bool isIn(std::span<const std::uint8_t>);
};

struct DiscoveryResponse {
    static constexpr const char* hasPassword = "*";

    net::Endpoint EndPoint;  // where it came from; not sent
    std::string uri;
    std::int64_t serverId = 0;
    std::string serverPassword;  // `hasPassword` or empty, never the password
    std::string roomName;
    int maxPlayerCount = 0;
    int curPlayerCount = 0;
    int netwrokVersion = 0;

    net::Bytes write() const;
    /// None if it is no sound reply. Its `uri` names the sender, whichever host stood in it.
    static std::optional<DiscoveryResponse> read(std::span<const std::uint8_t>, const net::Endpoint& from);
};

namespace lan {

/// "enet://192.168.0.7:40123"
std::string uriOf(const net::Endpoint&);
std::optional<net::Endpoint> endpointOf(std::string_view uri);

}  // namespace lan
