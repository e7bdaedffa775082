/*
 * Finds hubs and puts one question to one of them. A `Region` turns an address into endpoints and
 * an order to try them in. A `Request` dials and sends at once; `isOver` must then be polled until
 * it is true, before `answer` and `failure` tell the outcome. An answer also updates the hub count
 * in the shared `Client`.
 */
#include "hub/player/region.h"

#include <algorithm>
#include <charconv>
#include <random>

namespace hub {

std::optional<Region> Region::parse(std::string_view address) {
    const std::size_t colon = address.find(':');
    Region region{.host = std::string(address.substr(0, colon))};
    if (colon != address.npos) {
        const char* const last = address.data() + address.size();
        const auto [end, error] = std::from_chars(address.data() + colon + 1, last, region.port);
        // "host:" gives an error, and "host:78x" stops before the end.
        if (error != std::errc() || end != last) return std::nullopt;
    }
    if (region.host.empty() || region.port < 1 || region.port > 65535) return std::nullopt;
    return region;
}

net::Endpoint Region::endpointOf(int hub) const {
    const std::size_t gap = host.find("{}");
    if (gap == host.npos) return {host, std::uint16_t(port + hub)};
    return {std::string(host).replace(gap, 2, std::to_string(hub)), std::uint16_t(port)};
}

std::vector<int> Region::drawHubs(unsigned seed) const {
    std::mt19937 random(seed);
    std::vector<int> hubs;
    // Each hub goes in at a random place and leaves the order of the earlier ones: draws of 0, 1,
    // 0 give 0, then 0 1, then 2 0 1.
    for (int hub = 0; hub < count; ++hub) hubs.insert(hubs.begin() + random() % (hub + 1), hub);
    return hubs;
}

Request::Request(Client& client, int hub, Ask what, const net::Writer& arguments, double now)
    : client_(&client), hub_(hub), deadline_(now + 4), line_(client.network.dial(client.region.endpointOf(hub))) {
    line_->send(net::Lane::sure, message(what).i32(client.version).append(arguments.bytes).bytes);
    line_->flush();
}

bool Request::isOver(double now) {
    if (!answer_.empty() || !line_) return true;
    line_->turn();
    while (auto message = line_->receive()) {
        if (message->lane != net::Lane::sure || message->bytes.size() < 2) continue;
        answer_ = std::move(message->bytes);
        // At least 1, because codes are divided by it.
        client_->region.count = std::clamp<int>(answer_[1], 1, mostHubs);
        // Later messages stay on the line for whoever takes it.
        return true;
    }
    // Checked after reading, so an answer counts even if the hub has hung up behind it.
    return !line_->isOpen() || now >= deadline_;
}

net::Reader Request::answer(Tell kind) const {
    net::Reader in(answer_);
    if (Tell(in.u8()) != kind) in.fail();
    in.u8();  // the count
    return in;
}

Failure Request::failure() const {
    net::Reader in = answer(Tell::refused);
    const auto why = Failure(in.u8());
    // Silence or another kind of answer ends up here as `noLine`.
    return in.done() ? why : Failure::noLine;
}

}  // namespace hub
