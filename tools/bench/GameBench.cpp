/*
 * Measures the running game without a window: the house at work, opening and scrolling the shop,
 * and the merge board. The benchmarks share one game, which the first of them starts from a saved
 * player and which lives until the program ends. So each finds the game as the one before left it,
 * and their order matters. PlayFrames times single frames and counts those that allocate memory.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <functional>
#include <stdexcept>

#include "AllocationCount.h"
#include "assets/loader/LoaderMgr.h"
#include "core/Entry.h"
#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "desktop/Services.h"
#include "engine/app/Application.h"
#include "engine/app/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "foundation/Foundation.h"
#include "foundation/boot/Main.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"
#include "merge/UIComposeView.h"
#include "people/PersonManager.h"
#include "presentation/Presentation.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Application;

// A whole game, from the save of a player who has come to the last building. It can't begin twice.
class LastBuilding {
 public:
  LastBuilding() {
    Entry::RegisterClasses();
    // What an earlier run has saved must not mix with the save that is put in below.
    std::filesystem::remove_all(folder);
    if (!Application::Open(
            {.window = false, .draws = false, .wall = tenInTheMorning, .seed = 1, .dataFolder = folder}))
      throw std::runtime_error("build the content first: tools/content build");
    // The save has to be in place before the systems start and the player is loaded. The path is
    // relative, so the program must run from the root of the project.
    PlayerData::Prepare(GamePlayer::playerId, Engine::Files::Read("tests/saves/house5.json").value());
    Framework::Foundation::Start();
    Framework::LoaderMgr::Start();
    Framework::Presentation::Start();
    Desktop::Services::Start();
    // Main wants a station that calls a function without arguments, while Init hands over a code;
    // this drops the code.
    const auto load = [](std::function<void()> then) {
      Framework::LoaderMgr::Init([then](Framework::LocalCode) { then(); });
    };
    Framework::Main::SetStations({load, Entry::Start, [](const std::string&) {}});
    Engine::Scene::Create("First");
    Engine::Assets::Load<Engine::Template>("Scene/First")->MakeAll();
    while (AtWork() < 100) Application::Frame();
    // Makes the frames go as far as the quads, though no device draws them. It comes after the
    // loading, which needs no picture.
    Application::SetDrawing(true);
    // Lets the house settle, so that the first benchmark doesn't measure the rest of the start.
    for (int i = 0; i < 600; ++i) Application::Frame();
  }
  ~LastBuilding() {
    // The game must let go of its files before their folder is removed.
    Application::Close();
    std::filesystem::remove_all(folder);
  }

  static int64_t AtWork() {
    return std::ranges::count_if(PersonManager::Persons(),
                                 [](const auto& person) { return person->HasFlag(EntityFlag::work); });
  }

 private:
  // HouseBench uses the same folder and empties it too, so the two must not run at the same time.
  static constexpr const char* folder = "build/bench-house";
  // In milliseconds. The remainder after whole days is 36,000,000, ten hours in UTC. With the
  // fixed seed it gives each run the same start.
  static constexpr int64_t tenInTheMorning = 1772359200000;
};

// The static is made by the first call, so any benchmark can be run alone, and later calls cost
// nothing.
void Begin() { static const LastBuilding building; }

// Frames up to the quads. Memory is taken only in those in which somebody begins something.
void PlayFrames(
    benchmark::State& state, const std::function<void()>& prepare = [] {}) {
  double frames = 0, taking = 0;
  for (auto _ : state) {
    prepare();
    // Read after prepare, so that its allocations aren't blamed on the frame, although its time is
    // measured.
    const size_t before = AllocationCount();
    Application::Frame();
    ++frames;
    // Adds 1 for a frame with any allocation, however many: 3 such frames of 100 give 0.03.
    taking += AllocationCount() != before;
  }
  state.counters["FramesThatTakeMemory"] = taking / frames;
}

// With everybody at work. Those who only pass on the street cost the difference, 0.1 ms at most.
void LivingHouse(benchmark::State& state) {
  Begin();
  const Engine::Ref<Engine::Object> passers = Framework::SceneMgr::CurSceneRoot()->Find("Dynamic/Passers");
  passers->SetActive(state.range(0) != 0);
  PlayFrames(state);
  // The later benchmarks use the same house and expect the street to be populated.
  passers->SetActive(true);
  state.counters["People"] = static_cast<double>(PersonManager::Persons().size());
}
BENCHMARK(LivingHouse)->ArgName("Street")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

bool IsShopOpen() {
  // There is no view until the shop has been made for the first time.
  const Engine::Ref<Framework::View> view = Framework::UIManager::GetView(eVIEW_ID::SHOP_VIEW);
  return view && view->IsShowed();
}

// From the tap to the first picture, for the first time and again.
void OpenShop(benchmark::State& state) {
  Begin();
  for (auto _ : state) {
    ControllerManager::OpenSystem(SystemEntry::Shop);
    while (!IsShopOpen()) Application::Frame();
    // The view may be shown only after its frame was listed, so one more frame brings the picture.
    Application::Frame();
    state.PauseTiming();
    ControllerManager::ExitSystem(SystemEntry::Shop);
    // Closing gets a second's worth of frames at 60 a frame rate, outside the measured time,
    // before the next opening.
    for (int i = 0; i < 60; ++i) Application::Frame();
    state.ResumeTiming();
  }
}
// Must stay the first benchmark that opens the shop, with a single iteration, or it would measure
// a shop that is already loaded.
BENCHMARK(OpenShop)
    ->Name("OpenShopFirst")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1)
    ->MeasureProcessCPUTime();
BENCHMARK(OpenShop)->Unit(benchmark::kMillisecond)->Iterations(20);

// To and fro over the longest tab.
void ScrollShop(benchmark::State& state) {
  Begin();
  Framework::EventEmitter::Emit(JumpToShopEvent{.tabIndex = 2});
  while (!IsShopOpen()) Application::Frame();
  const auto list = Framework::UIManager::GetView(eVIEW_ID::SHOP_VIEW)
                        ->ViewRoot->Find("RootPanel/ShopContent")
                        ->Get<Framework::ScrollRectEx>();
  int frame = 0;
  PlayFrames(state, [&] {
    constexpr int way = 100;
    const int step = ++frame % (2 * way);
    // The position rises from 0 to 1 in 100 frames and falls back in the next 100: steps 50 and
    // 150 both give 0.5.
    list->SetNormalizedPosition({0, static_cast<float>(step < way ? step : 2 * way - step) / way});
  });
}
BENCHMARK(ScrollShop)->Unit(benchmark::kMillisecond)->Iterations(2000);

// The merge board with something in each cell, while one thing is led round and round. The house lives on
// behind it.
void FullMergeBoard(benchmark::State& state) {
  Begin();
  // Opens the whole board, so that the loop below fills each cell.
  The<ComposeData>().extraPoss = ComposeModel::TotalCeils;
  const std::vector<uint32_t> things = Table<Tables::tIngredient>::TableKeys();
  // Starts over with the first thing when the table is shorter than the board.
  for (size_t i = 0; The<ComposeModel>().HasSpace(); ++i)
    The<ComposeModel>().AddIngreDient(things[i % things.size()], 1);
  ControllerManager::OpenSystem(SystemEntry::ComposeController);
  for (int i = 0; i < 120; ++i) Application::Frame();
  const auto view = Framework::UIManager::GetView<UIComposeView>();
  // Takes y downwards from the top of the container, hence the minus.
  const auto point = [&](float x, float y) { return Engine::Canvas::ToPixel(*view->ItemContainer, {x, -y}); };
  // Picks up the thing under this point; the moves below then drag it.
  Engine::Input::Post({.kind = Engine::InputEvent::Kind::MouseDown, .position = point(40, 40)});
  PlayFrames(state, [&, angle = 0.0f]() mutable {
    // A round takes about 126 frames (2 * pi / 0.05). The circle keeps x within 55 to 455 and y
    // within 140 to 540.
    angle += 0.05f;
    Engine::Input::Post({.kind = Engine::InputEvent::Kind::MouseMove,
                         .position = point(255 + 200 * std::cos(angle), 340 + 200 * std::sin(angle))});
  });
  ControllerManager::ExitSystem(SystemEntry::ComposeController);
}
BENCHMARK(FullMergeBoard)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Nuvor::Game
