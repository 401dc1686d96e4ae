/*
 * Starts the game in steps: OnStarted hands StartFramework to the firmWare station, which calls it
 * when done, and that leads to the game station. Meanwhile OnFrame reports the milestones. The
 * stations are shared by all of this and must be set first.
 */
#include "foundation/boot/Main.h"

#include <array>
#include <stdexcept>

#include "engine/scene/Scene.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

struct Milestone {
  double second;
  const char* event;
};
// Must stay sorted by second, since OnFrame looks only at the next one.
constexpr std::array<Milestone, 3> milestones{{{0, "firstframe"}, {1, "start_01"}, {5, "start_05"}}};

Main::Stations& TheStations() {
  // Never deleted, so it can still be used while the program ends.
  static auto& stations = *new Main::Stations;
  return stations;
}

}  // namespace

void Main::SetStations(Stations stations) { TheStations() = std::move(stations); }

// Not when it is created: the rest of the scene may come after it.
void Main::OnStarted() {
  const Engine::Ref<Engine::Object> events = Engine::Scene::FindAnywhereInAll("#EventSystem");
  if (!events) throw std::runtime_error("the first scene has no #EventSystem");
  if (const auto reporter = events->Find("Reporter")) reporter->SetActive(true);
  TheStations().firmWare(&Main::StartFramework);
  TheStations().newUserEvent("first_page");
}

void Main::OnFrame() {
  timer += Engine::Clock::gameTime;
  // One long frame can pass several milestones: if the first takes 6 seconds, all three are
  // reported at once, in order.
  while (reported < milestones.size() && timer >= milestones[reported].second) {
    TheStations().newUserEvent(milestones[reported++].event);
  }
}

void Main::StartFramework() {
  using FirmWare::ULogger;
  ULogger::Dbg(0, "Framework--->Android--->Release");
  ULogger::Dbg(0, "Framework启动时间:{0}", TimerMgr::RealtimeSinceStartup());
  TheStations().game();
}

}  // namespace Nuvor::Framework
