#pragma once

#include <cstdint>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

// Those who come to see the boss. Nobody does yet.
class NpcEventMgr {
 public:
  // Whoever has come with this event, as he stands in the scene.
  static Engine::Ref<Engine::Object> GetNpc(uint32_t /*eventId*/) { return nullptr; }
};

}  // namespace Nuvor::Game
