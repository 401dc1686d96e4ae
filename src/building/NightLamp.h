#pragma once

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// Beside a picture that is only there at night: a lamp's light, windows in the distance, stars.
class NightLamp final : public Engine::Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  float opacity = 1;  // in the middle of the night
};

}  // namespace Nuvor::Game
