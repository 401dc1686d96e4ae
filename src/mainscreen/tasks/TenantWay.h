#pragma once

#include <cstdint>

#include "mainscreen/tasks/Trip.h"

namespace Nuvor::Game {

// Leads the player to the companies that a task wants.
class TenantWay {
 public:
  // To the tenant of this quality, or a better one, that has the shortest way to this level. When none has
  // one, somebody else must move in.
  static Trip ToLevel(int32_t quality, int32_t level);

  // Where another company can move in: an office to let or to build, the stars that the next office or house
  // waits for, or a tenant who can make room.
  static Trip ToNew();

  // To the room where a level waits to be claimed, which brings a star; to the tenant who reaches one next;
  // and to whoever has learned everything, or has the shortest contract.
  static Trip ToWaitingLevel();
  static Trip ToNextLevel();
  static Trip ToReplace();
};

}  // namespace Nuvor::Game
