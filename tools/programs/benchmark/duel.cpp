// What real duels cost: a LAN host's step against that of a device alone, and a drawn frame with all its pages.
#include <benchmark/benchmark.h>

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/modes/fixed_mode.h"
#include "battle/round/duel_manager.h"
#include "battle/round/fight_screens.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "each.h"
#include "engine/core.h"
#include "engine/network/line/udp_network.h"
#include "engine/network/link.h"
#include "monitor.h"

namespace {
using namespace engine;

constexpr int weapons[] = {2, 7, 8, 10, 11, 22, 26, 27, 30, 38, 59, 73};

/// Each map has another pair of weapons.
void chooseDuel(int map, std::optional<StickSide> stick = {}) {
    const auto entrant = [&](int team) {
        // For map 3 the teams take places 3 and 7 of the list, weapons 10 and 27. The places wrap
        // at 12, so maps 12 apart share a pair, and map 11 gives both teams the last weapon.
        const int weapon = weapons[std::size_t(map * (team + 1) + team) % std::size(weapons)];
        return Entrant{.team = team, .stick = stick, .aiLevel = 7, .weapon = weapon, .suit = Suit::defaultOfSlot(team)};
    };
    GameManager::Instance().startDuel();
    const Lineup lineup{map, {entrant(0), entrant(1)}};
    Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
}

/// A device on which whoever plays there keeps running at the other one.
struct Brawl {
    /// Alone without a line.
    Brawl(int map, std::shared_ptr<net::Stream> line = {}, int seat = 0) {
        const Device::Use use(device);
        device.provide<FightScreens>();
        // Opened before the duel is chosen, so that the duel and its stage start with the link in
        // place.
        if (line) the<Link>().open(std::move(line), Link::Rule::hostDecides, seat);
        chooseDuel(map, StickSide::Left);
        device.copy("Duel/Stage");
    }
    void step() {
        const Device::Use use(device);
        // The stick points at the nearest enemy with a length of at most 0.25. A fighter played on
        // the other device gets no input here.
        for (Fighter* const fighter : Fighters::Instance().all())
            if (const Fighter* const enemy = fighter->nearestEnemy(); enemy && fighter->playedHere())
                fighter->playerDirection->input.stick = (enemy->position() - fighter->position()).limited(0.25f);
        device.frame(stepSeconds);
    }
    bool ended() { return device.the<GameManager>().IsGameEnd; }

    Device device;
};

/// Over real sockets on loopback, where the sender also pays for the delivery.
void lanHostAgainstOneDevice(benchmark::State& state) {
    constexpr int readySteps = 110, mostSteps = 400;
    std::vector<double> ratios;
    for (auto _ : state) {
        net::UdpNetwork network;
        const auto port = network.listen({"127.0.0.1"}, 1);
        const auto guestsLine = network.dial({"127.0.0.1", port->number()});
        std::optional<net::Newcomer> caller;
        // One thread serves both ends, so each must get its turn until the port has a newcomer. If
        // the guest's line closes first, `caller.value()` throws below.
        for (; !(caller = port->accept()) && guestsLine->isOpen(); port->turn()) guestsLine->turn();

        // The number of rounds already measured picks the map, so each round moves on to the next
        // one.
        const int map = each().mapFor(int(ratios.size()));
        Brawl alone(map), host(map, caller.value().line, 0), guest(map, guestsLine, 1);
        double alones = 0, hosts = 0;
        // Counts up from -110, and at 0 the sums start afresh, which leaves the ready phase out.
        // `steps` then ends as the number of measured steps, 400 at most.
        int steps = -readySteps;
        for (; steps < mostSteps && !alone.ended() && !host.ended(); ++steps) {
            if (steps == 0) alones = hosts = 0;
            alones += timing::secondsOfStep(alone, 1);
            hosts += timing::secondsOfStep(host, 1);
            // The guest must keep pace, so that the host has a live partner, but its time is not
            // counted.
            guest.step();
        }
        ratios.push_back(hosts / alones);
        state.SetIterationTime(hosts / steps);
    }
    state.counters["ratio"] = timing::median(ratios);
    state.SetLabel("ratio at most 1.2");
}

/// A whole round with all its pages. Only `load`, which the loading page hides, may take longer than 16 ms.
void duelFrames(benchmark::State& state) {
    Device device;
    const Device::Use use(device);
    Monitor monitor(int(state.range(0)));
    UserDataManager::GetInstance().isGuideFinished = true;
    the<Scenes>().loadNow("Start");
    while (the<Scenes>().name() == "Start") monitor.frame();
    // Otherwise the frames of the start scene would count in the report on `load`.
    monitor.forget();
    chooseDuel(int(state.range(1)));
    monitor.frame([] { the<Scenes>().loadNow("duel"); });
    monitor.reportWorst(state, "load");
    monitor.run(GameBegin::readySeconds);
    monitor.reportWorst(state, "versus");

    // Runs for one second at least and eight at most, which is 60 to 480 frames, and stops in
    // between once the round is over.
    for (auto _ : state)
        for (int i = 0; i < 8 * Monitor::framesInSecond && (i < Monitor::framesInSecond || Fighters::roundRuns()); ++i)
            monitor.frame();
    // Must be read before `reportWorst`, which forgets the costs.
    state.counters["usualWork"] = monitor.usualWork();
    monitor.reportWorst(state, "fight");

    // A round that is still running is ended by force, so that there is a result to show in the
    // next four seconds.
    if (Fighters::roundRuns()) Fighters::Instance().withIndex(1)->die();
    monitor.run(4);
    monitor.reportWorst(state, "result");
}

}  // namespace

void addDuelBenchmarks() {
    benchmark::RegisterBenchmark("lanHostAgainstOneDevice", lanHostAgainstOneDevice)
        ->UseManualTime()
        ->Iterations(std::ssize(each().maps))
        ->Unit(benchmark::kMicrosecond);
    benchmark::RegisterBenchmark("duelFrames", duelFrames)
        ->ArgNames({"height", "map"})
        ->ArgsProduct({{720, 1080}, each().maps})
        ->Iterations(1)
        ->Unit(benchmark::kMillisecond);
}
