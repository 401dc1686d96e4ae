#pragma once

#include <cstdint>

#include "engine/scene/Object.h"
#include "foundation/events/Event.h"
#include "presentation/ui/ViewId.h"

namespace Nuvor::Framework {

// A screen was made, has opened, is hidden again or goes for good.
struct SomeViewStatusChange : Event {
  enum class Status { Created, Showed, Hided, Destory };

  Game::eVIEW_ID ViewId = Game::eVIEW_ID::Null;
  uint64_t viewUUid = 0;
  Status status = Status::Created;
};

}  // namespace Nuvor::Framework

namespace Nuvor::Game {

// A part of a screen came or went, which lessons may wait for.
struct GuiLogicUINodeStatusChangeEvent : Framework::Event {
  eVIEW_ID viewId = eVIEW_ID::Null;
  Engine::Ref<Engine::Object> changedUINode;
  bool status = false;  // opened true
};

}  // namespace Nuvor::Game
