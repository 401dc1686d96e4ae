#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "presentation/audio/MomentSounds.h"
#include "town/Landmarks.h"
#include "town/MapWindow.h"

namespace Nuvor::Game {

// A region opens before the player's eyes: its clouds wake up and leave, landmarks pop up, and the first
// visitor comes. Everything there can be tapped from the first moment on, and a touch ends the show.
class NewRegion {
 public:
  void Init(UICityMapView& newView, MapWindow& newWindow, Landmarks& newLandmarks);
  void Show(size_t newRegion);
  // Clouds, landmarks and signs are where they belong.
  void End();
  // The region whose clouds are on their way; none most of the time.
  std::optional<size_t> Showing() const {
    return watch.IsRunning() ? std::optional<size_t>(region) : std::nullopt;
  }

 private:
  void WakeClouds(const Engine::Object& clouds);
  void Greet();
  void Watch();

  Engine::Ref<UICityMapView> view;
  MapWindow* window = nullptr;
  Landmarks* landmarks = nullptr;
  Engine::Tween watch;
  size_t region = 0;
  MomentSounds sounds;
};

}  // namespace Nuvor::Game
