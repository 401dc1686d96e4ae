#pragma once

#include <cstdint>

namespace Nuvor::Game {

// What lessons tell the room panel.
struct RoomInfoModel {
  // Which companies are offered next: those of the lesson's list 1 or 2, or -1 for any.
  static inline int32_t SpecialCompanys = -1;
};

}  // namespace Nuvor::Game
