#pragma once

#include "core/Model.h"
#include "engine/base/DateTime.h"

namespace Nuvor::Game {

// What the player owns in the town. Nothing yet.
class CityMapModel : public Model {
 public:
  using Model::Model;

  // When the player was last seen.
  Engine::DateTime GetOfflineTime() const { return {}; }
  void SetOfflineTime(Engine::DateTime) {}
};

}  // namespace Nuvor::Game
