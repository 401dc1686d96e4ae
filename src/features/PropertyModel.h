#pragma once

#include "core/Model.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

// Houses, garages and cars of the player. None yet.
class PropertyModel : public Model {
 public:
  using Model::Model;

  uint32_t BossCar() const { return 0; }  // tCar id

  // The house or car shop that is shown now; none in the office building.
  Engine::Ref<Engine::Object> houseRoot;
};

}  // namespace Nuvor::Game
