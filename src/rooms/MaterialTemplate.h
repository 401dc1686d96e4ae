#pragma once

#include <vector>

#include "engine/base/Record.h"
#include "engine/render/Look.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// Looks for what a screen shows in different states, chosen by their authors.
class MaterialTemplate final : public Engine::Component {
 public:
  std::vector<Engine::Look> materials;

  // The usual look when there is none at the position.
  Engine::Look At(size_t position) const {
    return position < materials.size() ? materials[position] : Engine::Look();
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"materials", 1, &MaterialTemplate::materials});
  }
};

}  // namespace Nuvor::Game
