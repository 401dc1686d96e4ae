#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/storage/Preferences.h"

namespace Engine {
namespace {

// 25 tables, 1 MB in all: the save of a player who has been here for long.
void SaveFlush(benchmark::State& state) {
  const std::filesystem::path file = std::filesystem::temp_directory_path() / "save-bench.db";
  Preferences::Open(file.string());
  std::string table(1'000'000 / 25, 'x');
  for (auto _ : state) {
    state.PauseTiming();
    table[0] = table[0] == 'x' ? 'y' : 'x';
    for (int i = 0; i < 25; ++i) Preferences::Set("Table" + std::to_string(i), std::string_view(table));
    state.ResumeTiming();
    Preferences::Flush();
  }
  Preferences::Close();
  std::filesystem::remove(file);
}
BENCHMARK(SaveFlush)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Engine
