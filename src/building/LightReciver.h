#pragma once

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// All pictures below take the colour of the hour, as everything does that is outdoors.
class LightReciver final : public Engine::Component {
 public:
  // Indoors: as painted, whatever the hour.
  void SetLock(bool isLocked);

  void OnCreated() override { SetLock(false); }
};

}  // namespace Nuvor::Game
