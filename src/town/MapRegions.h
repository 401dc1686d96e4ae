#pragma once

#include "engine/motion/Tween.h"
#include "town/UICityMapView.h"

namespace Nuvor::Game {

// The regions of the map: clouds lie over those that the player hasn't reached.
class MapRegions {
 public:
  void Init(UICityMapView& newView);
  void Show();
  // The clouds over a region part.
  void Reveal(size_t region);

 private:
  Engine::Ref<UICityMapView> view;
  Engine::Tween parting;
  size_t revealed = 0;
};

}  // namespace Nuvor::Game
