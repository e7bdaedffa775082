// What one core of a hub carries: duels on loopback, in which each player sends a fighter's poses in every step.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <atomic>
#include <thread>

#include "engine/network/line/udp_network.h"
#include "hub/player/entrance.h"
#include "hub/service.h"

namespace {

constexpr int playerThreads = 4, stepsOfLoad = 500;
constexpr std::chrono::milliseconds oneStep(20);

double secondsOn(clockid_t clock) {
    timespec time;
    clock_gettime(clock, &time);
    return time.tv_sec + time.tv_nsec / 1e9;
}

/// Some of the players, on one thread.
class Crowd {
public:
    // Each duel takes two players: one opens a room and the other enters by its code. The first
    // failure, a code of 0, ends the loop, and the duels not begun later count as lost. After
    // every 20 duels the lines already open get a turn, so that they are not neglected while the
    // rest are seated.
    Crowd(int port, int duels) : client_{network_, {.port = port}, 1} {
        while (duels-- > 0) {
            const int code = enter(hub::Entrance::toNewRoom(client_, "Load", true, 0));
            if (code == 0 || !enter(hub::Entrance::byCode(client_, code))) return;
            if (duels % 20 == 0) listen();
        }
    }

    void listen() {
        for (Player& player : players_) listen(player);
    }

    /// The poses that were sent.
    long step() {
        static const net::Bytes poses(72, 1);
        long sent = 0;
        for (Player& player : players_) {
            // Adds 1 for a pose that the line accepted, and 0 while there is no partner.
            sent += player.partner && player.partner->send(net::Lane::quick, poses);
            listen(player);
        }
        return sent;
    }

    long received = 0;

private:
    struct Player {
        std::unique_ptr<hub::RoomLine> room;
        std::shared_ptr<net::Stream> partner;
    };

    int enter(hub::Entrance entrance) {
        // This blocks the calling thread, so the hub must be served on another one meanwhile.
        while (!entrance.isOver(secondsOn(CLOCK_MONOTONIC)))
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        auto room = entrance.takeRoom();
        return room ? players_.emplace_back(std::move(room)).room->code() : 0;
    }

    void listen(Player& player) {
        player.room->turn();
        if (!player.partner) player.partner = player.room->takePartner();
        while (player.partner && player.partner->receive()) ++received;
    }

    // Declared before the client, which is built on it and must be destroyed first.
    net::UdpNetwork network_;
    hub::Client client_;
    std::vector<Player> players_;
};

void allowManySockets() {
    rlimit files;
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

void hubUnderLoad(benchmark::State& state) {
    const int duels = state.range(0);
    allowManySockets();
    net::UdpNetwork network;
    // All players come from one address, so that address must be allowed every place of the hub.
    network.mostOfOneAddress = hub::places;
    for (auto _ : state) {
        hub::Service service(network.listen({"127.0.0.1", 0}, hub::places), {.mostRooms = duels}, std::rand);
        std::atomic<long> sent = 0, received = 0;
        std::atomic<int> seated = 0, tired = 0, gone = 0;
        const auto play = [&, port = service.port().number()] {
            Crowd crowd(port, duels / playerThreads);
            for (++seated; seated < playerThreads; std::this_thread::sleep_for(oneStep)) crowd.listen();
            // Steps fall due at fixed times, so a late one does not push back those after it.
            auto due = std::chrono::steady_clock::now();
            for (int step = 0; step < stepsOfLoad; ++step, std::this_thread::sleep_until(due += oneStep))
                sent += crowd.step();
            // Ends the measured time. Another second of listening, 50 times 20 ms, gathers the
            // poses that are still on their way.
            ++tired;
            for (int step = 0; step < 50; ++step, std::this_thread::sleep_for(oneStep)) crowd.listen();
            received += crowd.received;
            // Raised last, so that `received` is complete once all four threads are gone.
            ++gone;
        };
        // Declared after the counters that the threads use, so that they are joined before those
        // end.
        std::vector<std::jthread> threads;
        for (int i = 0; i < playerThreads; ++i) threads.emplace_back(play);

        const auto serveUntilAll = [&](const std::atomic<int>& count) {
            while (count < playerThreads) {
                // The short wait ends even when nothing arrives, so that the counter is looked at
                // again.
                service.port().wait(0.02f);
                service.turn(secondsOn(CLOCK_MONOTONIC));
            }
        };
        serveUntilAll(seated);
        // The hub works on this thread alone, so the thread's processor time is the hub's: 4 s of
        // it within 10 s give 40 %.
        const double began = secondsOn(CLOCK_MONOTONIC), worked = secondsOn(CLOCK_THREAD_CPUTIME_ID);
        serveUntilAll(tired);
        const double seconds = secondsOn(CLOCK_MONOTONIC) - began;
        state.counters["core_%"] = 100 * (secondsOn(CLOCK_THREAD_CPUTIME_ID) - worked) / seconds;
        serveUntilAll(gone);

        state.SetIterationTime(seconds);
        // Against what should have been sent: a player who did not get in has lost all.
        state.counters["lost_%"] = 100 - 100. * received / (2. * duels * stepsOfLoad);
        state.counters["poses/s"] = sent / seconds;
    }
    state.SetLabel("under 1 % lost, in 10 s");
}
BENCHMARK(hubUnderLoad)->Arg(1000)->UseManualTime()->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
