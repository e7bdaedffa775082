// What the weapons cost: a duel's step against the bare physics library, and the frames in which each is first used
// against those of a duel with bats. The filter 'weapon:26/' takes one weapon.
#include <box2d/b2_world.h>
#include <dlfcn.h>

#include "battle/modes/fixed_mode.h"
#include "battle/round/duel_manager.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "each.h"
#include "engine/core.h"
#include "engine/sound/sound.h"
#include "monitor.h"

namespace {
using Time = std::chrono::steady_clock;
Time::duration solverTime{};
}  // namespace

/// Stands before the library's own function in this program, so that a real fight tells how much of its step that took.
void b2World::Step(float seconds, int velocityIterations, int positionIterations) {
    using Step = void (*)(b2World*, float, int, int);
    static const auto own = reinterpret_cast<Step>(dlsym(RTLD_NEXT, "_ZN7b2World4StepEfii"));
    const auto start = Time::now();
    own(this, seconds, velocityIterations, positionIterations);
    solverTime += Time::now() - start;
}

namespace {
using namespace engine;

constexpr int bat = 8;
constexpr int costliest[] = {45, 13, 59, 66};  // by `duelStep`

/// Strong computer players who use their skills as often as they can, and do not fall for a while.
Lineup lineupOf(int map, std::span<const int> weapons) {
    Lineup lineup{.map = map};
    for (int i = 0; i < int(weapons.size()); ++i)
        lineup.entrants.push_back({.team = weapons.size() == 2 ? i : i / 2,
                                   .aiLevel = 9,
                                   .weapon = weapons[std::size_t(i)],
                                   .suit = Suit::defaultOfSlot(i),
                                   .extraHealth = 3});
    return lineup;
}

void choose(const Lineup& lineup) {
    GameManager::Instance().startDuel();
    Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
}

/// The same seed gives the same fight, so each step counts with its least time in several runs: that leaves out what
/// else the machine does.
void duelStep(benchmark::State& state) {
    constexpr int steps = 1000;
    const int weapon = int(state.range());
    std::vector<double> whole(steps, 1), solver(steps, 1);
    for (auto _ : state) {
        Device device;
        const Device::Use use(device);
        choose(lineupOf(each().mapFor(weapon), std::array{weapon, weapon}));
        device.copy("Duel/Stage");
        device.run(GameBegin::readySeconds);
        for (int i = 0; i < steps; ++i) {
            solverTime = {};
            const auto start = Time::now();
            device.step();
            const std::chrono::duration<double> taken = Time::now() - start, inSolver = solverTime;
            whole[i] = std::min(whole[i], taken.count());
            solver[i] = std::min(solver[i], inSolver.count());
        }
    }
    const double all = std::reduce(whole.begin(), whole.end());
    state.counters["microseconds"] = 1e6 * all / steps;
    state.counters["ratio"] = all / std::reduce(solver.begin(), solver.end());
    state.SetLabel("ratio at most 1.5");
}

/// The frames of a fight's first seconds on a device that has seen no fight yet, each with its least cost so far.
class Film {
public:
    void run(const Lineup& lineup) {
        Device device;
        const Device::Use use(device);
        the<Sound>().openLoudspeaker();
        Monitor monitor(720);
        UserDataManager::GetInstance().isGuideFinished = true;
        the<Scenes>().loadNow("Start");
        while (the<Scenes>().name() == "Start") monitor.frame();
        choose(lineup);
        monitor.frame([] { the<Scenes>().loadNow("duel"); });
        for (Monitor::Cost& least : frames_) {
            const Monitor::Cost cost = monitor.frame();
            least = {std::min(least.waited, cost.waited), std::min(least.work, cost.work)};
        }
    }
    Monitor::Cost worst() const {
        return {std::ranges::max(frames_, {}, &Monitor::Cost::waited).waited,
                std::ranges::max(frames_, {}, &Monitor::Cost::work).work};
    }

private:
    static constexpr int seconds = 15;
    std::vector<Monitor::Cost> frames_ =
        std::vector<Monitor::Cost>(std::size_t(seconds * Monitor::framesInSecond), Monitor::Cost{1e9, 1e9});
};

/// Set SDL_AUDIODRIVER=dummy where there is no sound card: sounds are loaded too.
void againstBats(benchmark::State& state, int map, std::span<const int> weapons) {
    Film bats, film;
    for (auto _ : state) {
        bats.run(lineupOf(map, std::array{bat, bat}));
        film.run(lineupOf(map, weapons));
    }
    const Monitor::Cost worst = film.worst(), usual = bats.worst();
    state.counters["worst"] = worst.waited;
    state.counters["worstWork"] = worst.work;
    state.counters["ratio"] = worst.waited / usual.waited;
    state.counters["ratioOfWork"] = worst.work / usual.work;
    state.SetLabel("ratio at most 2");
}

void firstUse(benchmark::State& state) {
    const int weapon = int(state.range());
    againstBats(state, each().mapFor(weapon), std::array{weapon, bat});
}

void costliestTeams(benchmark::State& state) { againstBats(state, int(state.range()), costliest); }

}  // namespace

void addWeaponBenchmarks() {
    const auto add = [](const char* name, auto run, const char* argument, const auto& ids, int runs) {
        auto* const added = benchmark::RegisterBenchmark(name, run);
        added->ArgName(argument)->ArgsProduct({ids})->Iterations(runs)->Unit(benchmark::kMillisecond);
    };
    add("duelStep", duelStep, "weapon", each().weapons, 5);
    add("firstUse", firstUse, "weapon", each().weapons, 3);
    add("costliestTeams", costliestTeams, "map", each().maps, 3);
}
