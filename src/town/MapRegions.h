#pragma once

#include <optional>

#include "town/UICityMapView.h"

namespace Nuvor::Game {

// The regions of the map: clouds lie over those that the player hasn't reached.
class MapRegions {
 public:
  void Init(UICityMapView& newView);
  // `opening`: the clouds of this one are still on their way.
  void Show(std::optional<size_t> opening = {});
  // The button that opens the next one; null while the player lacks the stars.
  Engine::Ref<Engine::Object> Opener() const;

 private:
  Engine::Ref<UICityMapView> view;
};

}  // namespace Nuvor::Game
