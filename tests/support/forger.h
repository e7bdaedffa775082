#pragma once

#include <chrono>
#include <cstdlib>
#include <random>

#include "engine/network/line/stream.h"

namespace test {

/// Makes damaged messages out of true ones, which reach further into a reader than noise does.
class Forger {
public:
    /// A trial goes on for FORGERY_SECONDS, if that is set, and else for its usual number of rounds.
    bool goesOn(int usualRounds) {
        const char* const seconds = std::getenv("FORGERY_SECONDS");
        if (!seconds) return rounds_++ < usualRounds;
        return std::chrono::steady_clock::now() - began_ < std::chrono::seconds(std::atoi(seconds));
    }

    unsigned below(std::size_t limit) { return random_() % limit; }
    net::Lane anyLane() { return net::Lane(below(2)); }

    net::Bytes damaged(net::Bytes bytes) {
        constexpr std::uint8_t edges[] = {0, 1, 2, 0x7f, 0x80, 0xff};
        for (int changes = 1 + below(3); changes > 0 && !bytes.empty(); --changes) {
            const auto at = bytes.begin() + below(bytes.size());
            switch (below(8)) {
                case 0: bytes.erase(at, bytes.end()); break;
                case 1: bytes.insert(at, 1 + below(40), below(256)); break;
                case 2: *at ^= 1 << below(8); break;
                case 3: *at = below(256); break;
                case 4: *at = below(32); break;
                default: *at = edges[below(std::size(edges))];
            }
        }
        return bytes;
    }

private:
    std::mt19937 random_{1};
    std::chrono::steady_clock::time_point began_ = std::chrono::steady_clock::now();
    int rounds_ = 0;
};

}  // namespace test
