#include "presentation/ui/WorldTap.h"

#include <glm/geometric.hpp>
#include <utility>

#include "assets/ext/EngineExtensions.h"
#include "engine/app/Input.h"
#include "engine/physics/Area.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::WorldEventAdaptor;

constexpr double longestTap = 0.6;  // seconds; hands on touchpads take their time
constexpr float farthestTap = 40;   // pixels; beyond, it moves the view
constexpr double doubleTap = 0.5;   // seconds

double pressTime = -1, tapTime = -1;
Engine::Vector2 pressPlace{0, 0};
Engine::Ref<WorldEventAdaptor> tapped;

// What was tapped may have moved away: the second half of a double tap isn't meant for what lies behind it.
bool IsStray(const WorldEventAdaptor& area) {
  return tapped && tapped.Get() != &area && TimerMgr::RealtimeSinceStartup() - tapTime < doubleTap &&
         glm::distance(Engine::Input::Position(), pressPlace) < farthestTap;
}

void Press(WorldEventAdaptor& area) {
  if (EngineExtensions::IsPointerOverUi() || IsStray(area)) return;
  pressTime = TimerMgr::RealtimeSinceStartup();
  pressPlace = Engine::Input::Position();
}

bool IsTap() {
  return TimerMgr::RealtimeSinceStartup() - pressTime < longestTap &&
         glm::distance(Engine::Input::Position(), pressPlace) < farthestTap &&
         !EngineExtensions::IsPointerOverUi();
}

}  // namespace

void WorldTap::Add(WorldEventAdaptor& area, std::function<void()> onTap) {
  area.onMouseDown.Add(Press);
  area.onMouseUp.Add([onTap = std::move(onTap)](WorldEventAdaptor& area) {
    if (!IsTap()) return;
    tapTime = std::exchange(pressTime, -1);
    tapped = area;
    onTap();
  });
}

void WorldTap::AddFigure(Engine::Object& figure, std::function<void()> onTap) {
  constexpr Engine::Vector2 size{1.4f, 2.1f};
  constexpr float before = -1;  // all else that can be tapped
  const Engine::Ref<Engine::Object> body = Engine::Object::Create("Tap", figure);
  body->SetPosition({0, size.y / 2, before});
  body->Add<Engine::BoxArea>()->area = size;
  Add(*body->Add<WorldEventAdaptor>(), std::move(onTap));
}

}  // namespace Nuvor::Framework
