#pragma once

#include <cstdint>

#include "engine/base/Vector.h"
#include "foundation/events/Event.h"

// Merge board and new dishes.
namespace Nuvor::Game {

struct ComposeTimesEvent : Framework::Event {  // things were merged, so often by now
  int32_t times = 0;
};
struct ComposeFinishEvent : Framework::Event {
  uint32_t sourceId = 0;
  Engine::Vector3 startPos{0, 0, 0};
};
struct Dev2ComposeEvent : Framework::Event {};  // a supplier's wait was cut short
struct RefreshDevMenuViewEvent : Framework::Event {};

}  // namespace Nuvor::Game
