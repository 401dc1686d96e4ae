#pragma once

#include <cstdint>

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
