#pragma once

#include <random>

#include "engine/network/line/memory_network.h"
#include "hub/service.h"

namespace hub {

/// Real hubs on a network in memory, where `Region()` looks for them: for tests and the workbench.
class MemoryRegion {
public:
    explicit MemoryRegion(int count = 1, int mostRooms = Options().mostRooms) {
        net::Network& servers = network_.addMachine();
        for (int number = 0; number < count; ++number)
            hubs_.push_back(std::make_unique<Service>(servers.listen({"", std::uint16_t(usualPort + number)}, places),
                                                      Options{number, count, mostRooms}, std::mt19937(number + 1)));
    }

    /// A player's. Its delay is that to the hub: half of that to his partner.
    net::MemoryNetwork::Machine& addMachine(net::Conditions conditions = {}) { return network_.addMachine(conditions); }

    /// Hubs answer faster than a game steps.
    void advance(float seconds) {
        constexpr float tick = 0.005f;
        for (float left = seconds; left > tick / 2; left -= tick) {
            for (const auto& hub : hubs_)
                if (hub) hub->turn(now_);
            network_.advance(tick);
            now_ += tick;
        }
    }

    double now() const { return now_; }
    Service& hub(int number = 0) { return *hubs_.at(number); }
    void endHub(int number = 0) { hubs_.at(number).reset(); }

private:
    net::MemoryNetwork network_;
    std::vector<std::unique_ptr<Service>> hubs_;
    double now_ = 0;
};

}  // namespace hub
