#include "presentation/ui/WorldTap.h"

#include <glm/geometric.hpp>

#include "engine/app/Input.h"
#include "foundation/ext/EngineExtensions.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::WorldEventAdaptor;

constexpr double longestTap = 0.6;  // seconds; hands on touchpads take their time
constexpr float farthestTap = 40;   // pixels; beyond, it moves the view

double pressTime = -1;
Engine::Vector2 pressPlace{0, 0};

void Press(WorldEventAdaptor&) {
  if (EngineExtensions::IsPointerOverUi()) return;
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
  area.onMouseUp.Add([onTap = std::move(onTap)](WorldEventAdaptor&) {
    if (IsTap()) onTap();
  });
}

}  // namespace Nuvor::Framework
