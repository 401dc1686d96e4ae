#pragma once

#include <functional>

#include "presentation/audio/MomentSounds.h"
#include "town/MapWindow.h"
#include "town/UICityMapView.h"

namespace Nuvor::Game {

// The lorry leaves, and the old house waves after it. A touch is enough to go on at once.
class MovingOut {
 public:
  void Init(UICityMapView& newView, MapWindow& newWindow);
  // `then` is called once in any case.
  void Begin(const Engine::Ref<Engine::Object>& oldHouse, std::function<void()> then);

 private:
  void End();

  Engine::Ref<UICityMapView> view;
  MapWindow* window = nullptr;
  std::function<void()> then;
  int64_t end = 0;  // ticker
  MomentSounds sounds;
};

}  // namespace Nuvor::Game
