#pragma once

#include <cstdint>

#include "foundation/Event.h"
#include "presentation/ViewId.h"

namespace Nuvor::Framework {

// A screen was made, has opened, is hidden again or goes for good.
struct SomeViewStatusChange : Event {
  enum class Status { Created, Showed, Hided, Destory };

  SomeViewStatusChange(Game::eVIEW_ID id, uint64_t uuid, Status status)
      : ViewId(id), viewUUid(uuid), status(status) {}

  Game::eVIEW_ID ViewId;
  uint64_t viewUUid;
  Status status;
};

}  // namespace Nuvor::Framework
