#pragma once

#include <map>
#include <vector>

#include "builder/scenes/Building.h"
#include "engine/assets/Aliases.h"
#include "engine/scene/Template.h"

namespace Builder {

// Where the piece in a furniture slot stands in its room, or hangs on the wall. A BuildError for a category
// that the room has no place for.
Place FurniturePlace(const Room& room, int32_t category, int32_t index);

// What the templates of furniture say about the people who use it.
class FurnitureModels {
 public:
  explicit FurnitureModels(Job& job);

  // The places of a piece at which somebody works or uses it, in its own space.
  struct Seat {
    Engine::Affine place;
    bool isWork = false;  // a desk; else one of those that visitors of a room use
  };
  const std::vector<Seat>& SeatsOf(int32_t category);

 private:
  Job& job;
  Engine::Aliases aliases;
  std::map<int32_t, std::vector<Seat>> seats;
};

}  // namespace Builder
