// What storing costs a frame that has changed one preference, or twenty. It should stay near a tenth of a millisecond.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "engine/storage/preferences.h"

namespace {

void storedFrame(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / ("limberjacks-benchmark-" + std::to_string(getpid()));
    {
        engine::Preferences preferences(folder);
        int written = 0;
        for (auto _ : state) {
            for (int i = 0; i < state.range(); ++i, ++written)
                preferences.setInt(std::to_string(written % 200), written);
            preferences.commit();
        }
    }
    std::filesystem::remove_all(folder);
}
BENCHMARK(storedFrame)->Arg(1)->Arg(20)->Unit(benchmark::kMillisecond);

}  // namespace
