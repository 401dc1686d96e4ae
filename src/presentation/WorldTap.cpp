/*
 * Tells a tap on the world from a drag or a long press. A press notes its time and place, and the
 * release calls the action if it comes soon enough, near enough and off the interface. All areas
 * share the one noted press.
 */
#include "presentation/WorldTap.h"

#include <glm/geometric.hpp>

#include "engine/app/Input.h"
#include "foundation/EngineExtensions.h"
#include "foundation/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::WorldEventAdaptor;

// Longer or farther ones move the view.
constexpr double longestTap = 0.2;  // seconds
constexpr float farthestTap = 40;   // pixels

// Before the first press even a release at time 0 is no tap: 0 - (-1) is more than 0.2.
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
