#pragma once

#include <vector>

#include "core/events/CityEvents.h"
#include "engine/base/Scope.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Template.h"

namespace Nuvor::Game {

// A house of the player's or the car shop, looked at in place of the office building. Whoever raises
// Click2HouseEvent has closed the clouds; they open when the house stands, or can't.
class HouseScene : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

 private:
  void OnEnter(Click2HouseEvent& event);
  void OnExit(ExitHouseEvent& event);
  void Show(const Click2HouseEvent& wanted, const Engine::Asset<Engine::Template>& file);

  void LookAt(const Engine::Object& house);

  Engine::Scope visit;
  std::vector<Engine::Asset<Engine::Atlas>> atlases;  // of the house that is shown
  float sizeAtHome = 0;                               // of the view, until the player is back
};

}  // namespace Nuvor::Game
