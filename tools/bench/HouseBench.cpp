/*
 * Measures one frame of the whole game with the last building at work. The game is started once
 * from a saved player, run until a hundred people work and then a little longer, and after that
 * frames are timed and those that allocate are counted.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "AllocationCount.h"
#include "assets/LoaderMgr.h"
#include "core/Entry.h"
#include "core/GamePlayer.h"
#include "desktop/PhoneSdk.h"
#include "engine/app/Application.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "foundation/Foundation.h"
#include "foundation/Main.h"
#include "people/PersonManager.h"
#include "presentation/Presentation.h"

namespace Nuvor::Game {
namespace {

using Engine::Application;

// A whole game, from the save of a player who has come to the last building. It can't begin twice.
class LastBuilding {
 public:
  LastBuilding() {
    Entry::RegisterClasses();
    // Begins with an empty folder, so that the save below is the one that gets loaded.
    std::filesystem::remove_all(folder);
    if (!Application::Open(
            {.window = false, .draws = false, .wall = tenInTheMorning, .seed = 1, .dataFolder = folder}))
      throw std::runtime_error("build the content first: tools/content build");
    // Has to come before the systems start. The path counts from the root of the project.
    PlayerData::Prepare(GamePlayer::playerId, Engine::Files::Read("tests/saves/house5.json").value());
    Framework::Foundation::Start();
    Framework::LoaderMgr::Start();
    Framework::Presentation::Start();
    Desktop::PhoneSdk::Start();
    const auto load = [](std::function<void()> then) {
      Framework::LoaderMgr::Init([then](Framework::LocalCode) { then(); });
    };
    // The three stations are the loading, the start of the game and one that does nothing here.
    Framework::Main::SetStations({load, Entry::Start, [](const std::string&) {}});
    Engine::Scene::Create("First");
    Engine::Assets::Load<Engine::Template>("Scene/First")->MakeAll();
    while (AtWork() < 100) Application::Frame();
    // Until here the frames skip the picture, which makes the start faster; the measured ones need
    // the quads.
    Application::SetDrawing(true);
    for (int i = 0; i < 600; ++i) Application::Frame();
  }
  ~LastBuilding() {
    // Closes the game before its folder disappears.
    Application::Close();
    std::filesystem::remove_all(folder);
  }

  static int64_t AtWork() {
    return std::ranges::count_if(PersonManager::Persons(),
                                 [](const auto& person) { return person->HasFlag(EntityFlag::work); });
  }

 private:
  static constexpr const char* folder = "build/bench-house";
  static constexpr int64_t tenInTheMorning = 1772359200000;
};

// Up to the quads, with everybody at work. Memory is taken only in frames in which somebody begins something.
void LivingHouse(benchmark::State& state) {
  // Static, because the library may call this function several times to find the number of
  // iterations, and the game can't begin twice.
  static const LastBuilding building;
  double frames = 0, taking = 0;
  for (auto _ : state) {
    const size_t before = AllocationCount();
    Application::Frame();
    ++frames;
    // The comparison counts as 0 or 1, so the counter below is a share of frames, not a number of
    // allocations.
    taking += AllocationCount() != before;
  }
  state.counters["People"] = static_cast<double>(PersonManager::Persons().size());
  state.counters["FramesThatTakeMemory"] = taking / frames;
}
BENCHMARK(LivingHouse)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Nuvor::Game
