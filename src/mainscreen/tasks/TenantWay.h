#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Leads the player to the companies that a task wants.
class TenantWay {
 public:
  // To the tenant of this quality, or a better one, that has the shortest way to this level. When none has
  // one, somebody else must move in.
  static void ToLevel(int32_t quality, int32_t level);

  // Where another company can move in: an office to let or to build, the next house, or a tenant who can make
  // room.
  static void ToNew();

  // The room where a level waits to be claimed, which brings a star. False when there is none.
  static bool ToWaitingLevel();
};

}  // namespace Nuvor::Game
