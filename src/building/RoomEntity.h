#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "people/EntityPerson.h"

namespace Nuvor::Game {

// A room as it stands in the scene.
class RoomEntity {
 public:
  // Everybody who has a place here, present or not.
  std::vector<Engine::Ref<EntityPerson>> ListEntityPreson;
};

}  // namespace Nuvor::Game
