/*
 * Translates the discovery question and its answer to bytes and back, and a host's endpoint to a
 * uri and back. A mark at the start tells requests and replies from each other and from foreign
 * datagrams. Writing and reading a reply must keep to the same order of fields, as nothing in the
 * bytes names them.
 */
#include "lan/finding/discovery_messages.h"

#include <charconv>

#include "engine/network/line/bytes.h"
#include "engine/services/utf8_check.h"

namespace {

constexpr std::int32_t requestMark = 0x3f4a4c4c, replyMark = 0x214a4c4c;
constexpr std::size_t requestBytes = 128;
constexpr std::string_view scheme = "enet://";
constexpr int mostPlayersShown = 9;

}  // namespace

net::Bytes DiscoveryRequest::write() {
    net::Bytes bytes = net::Writer().i32(requestMark).bytes;
    // Fills up with zeros behind the mark; `isIn` accepts this exact length and no other.
    bytes.resize(requestBytes);
    return bytes;
}

bool DiscoveryRequest::isIn(std::span<const std::uint8_t> bytes) {
    return bytes.size() == requestBytes && net::Reader(bytes).i32() == requestMark;
}

net::Bytes DiscoveryResponse::write() const {
    net::Writer writer;
    writer.i32(replyMark).text(uri).i32(std::int32_t(serverId)).i32(std::int32_t(serverId >> 32));
    writer.text(serverPassword).text(roomName).i32(maxPlayerCount).i32(curPlayerCount).i32(netwrokVersion);
    return writer.bytes;
}

// Reads every field first and checks once at the end whether the bytes sufficed, so nothing of
// `reply` counts before that.
std::optional<DiscoveryResponse> DiscoveryResponse::read(std::span<const std::uint8_t> bytes,
                                                         const net::Endpoint& from) {
    net::Reader reader(bytes);
    if (reader.i32() != replyMark) return {};
    const std::optional<net::Endpoint> door = lan::endpointOf(reader.text());
    DiscoveryResponse reply{.EndPoint = from};
    // Through the unsigned type, or a low half with its top bit set would fill the upper half with
    // ones: -1 has to become 0xffffffff here, not a 64-bit -1.
    reply.serverId = std::uint32_t(reader.i32());
    reply.serverId |= std::int64_t(reader.i32()) << 32;
    reply.serverPassword = reader.text();
    reply.roomName = engine::utf8::plainName(reader.text(), net::longestText);
    // The maximum comes first, as it limits the current count: 50 players of 200 become 9 of 9.
    reply.maxPlayerCount = std::clamp(reader.i32(), 0, mostPlayersShown);
    reply.curPlayerCount = std::clamp(reader.i32(), 0, reply.maxPlayerCount);
    reply.netwrokVersion = reader.i32();
    if (!reader.ok() || !door) return {};
    reply.uri = lan::uriOf({from.host, door->port});
    return reply;
}

namespace lan {

std::string uriOf(const net::Endpoint& door) {
    return std::string(scheme) + door.host + ":" + std::to_string(door.port);
}

std::optional<net::Endpoint> endpointOf(std::string_view uri) {
    if (!uri.starts_with(scheme)) return {};
    uri.remove_prefix(scheme.size());
    const std::size_t colon = uri.rfind(':');
    if (colon == uri.npos) return {};
    net::Endpoint door{std::string(uri.substr(0, colon))};
    // Text that is no number, or one above 65535, leaves the port untouched. Port 0 counts as
    // none.
    std::from_chars(uri.data() + colon + 1, uri.data() + uri.size(), door.port);
    return door.port != 0 ? std::optional(door) : std::nullopt;
}

}  // namespace lan
