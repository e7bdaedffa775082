/*
 * Joins two seats in one process, over a single in-memory line or through a simulated hub, behind
 * the same interface. The hub variant does its whole meeting in the constructor: seat 0 opens a
 * room, seat 1 enters it by code, and each then takes its partner stream. Callers thus get
 * connected ends or an exception, and afterwards move simulated time themselves with advance.
 */
#include "wiring.h"

#include <array>

#include "hub/memory_region.h"
#include "hub/player/entrance.h"

namespace workbench {
namespace {

class DirectWiring : public Wiring {
public:
    explicit DirectWiring(net::Conditions conditions) : line_(conditions) {}

    std::shared_ptr<net::Stream> end(int seat) const override { return line_.end(seat); }
    void advance(float seconds) override { line_.advance(seconds); }
    std::size_t bytesSent(int seat) const override { return line_.bytesSent(seat); }

private:
    net::MemoryLine line_;
};

class HubWiring : public Wiring {
public:
    explicit HubWiring(net::Conditions whole) {
        for (const unsigned seat : {0, 1}) {
            Player& player = players_[seat];
            // Traffic between players crosses both machines' links, so each gets half: a delay of
            // 0.1 becomes 0.05 + 0.05. Halved loss adds up only nearly: 0.1 gives 1 - 0.95 * 0.95
            // = 0.0975.
            player.machine = &region_.addMachine({whole.delay / 2, whole.loss / 2, whole.seed + seat});
            hub::Client client{*player.machine, {}, /*version*/ 1};
            hub::Entrance entrance = seat == 0 ? hub::Entrance::toNewRoom(client, "", /*listed*/ false, whole.seed)
                                               : hub::Entrance::byCode(client, players_[0].room->code());
            waitFor([&] { return entrance.isOver(region_.now()); });
            player.room = entrance.takeRoom();
            if (!player.room) throw std::runtime_error("the hub has refused a player");
        }
        for (Player& player : players_)
            waitFor([&] { return (player.partner = player.room->takePartner()) != nullptr; });
    }

    std::shared_ptr<net::Stream> end(int seat) const override { return players_[seat].partner; }
    void advance(float seconds) override { region_.advance(seconds); }
    // Counted at the machine, not at the partner stream.
    std::size_t bytesSent(int seat) const override { return players_[seat].machine->bytesSent(); }

private:
    struct Player {
        net::MemoryNetwork::Machine* machine = nullptr;
        std::unique_ptr<hub::RoomLine> room;
        std::shared_ptr<net::Stream> partner;
    };

    template <class F>
    void waitFor(F isDone) {
        // Measured on the region's clock from its start, so all the waits share this one budget.
        constexpr double patience = 60;
        while (!isDone()) {
            if (region_.now() > patience) throw std::runtime_error("the players have not met at the hub");
            region_.advance(0.02f);
            // Seat 0's room must keep turning while seat 1 is still entering and has none.
            for (const Player& player : players_)
                if (player.room) player.room->turn();
        }
    }

    // Declared before the players so that it outlives their rooms and streams.
    hub::MemoryRegion region_;
    std::array<Player, 2> players_;
};

}  // namespace

std::unique_ptr<Wiring> Wiring::direct(net::Conditions conditions) {
    return std::make_unique<DirectWiring>(conditions);
}

std::unique_ptr<Wiring> Wiring::throughHub(net::Conditions conditions) {
    return std::make_unique<HubWiring>(conditions);
}

}  // namespace workbench
