#pragma once

#include <string>

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// On a piece of furniture: where visitors of a facility use it. The first child is what they look at.
class PlaceFur final : public Engine::Component {
 public:
  std::string aniName = "sit";  // what they do there
  int32_t orderLayer = 1;       // and how they are sorted meanwhile

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"aniName", 1, &PlaceFur::aniName},
                             Engine::Field{"orderLayer", 2, &PlaceFur::orderLayer});
  }
};

}  // namespace Nuvor::Game
