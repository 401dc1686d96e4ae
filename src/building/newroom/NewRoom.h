#pragma once

#include <cstdint>

#include "building/RoomData.h"

namespace Nuvor::Game {

// Buys new rooms, and finishes them when their time has come or is bought off.
class NewRoom {
 public:
  enum class Answer {
    Yes,
    NotNow,     // it stands, is being built, or isn't part of this building
    RoomFirst,  // another room must be built before
    Stars,
    Power,
    Cash
  };
  // The first thing that is missing.
  static Answer MayBuild(const RoomData& room);
  static int32_t PowerNeed(const RoomData& room);  // of the furniture that comes with it
  // Pays and starts; false, and nothing has changed, when it may not be built.
  static bool Build(RoomData& room);

  // Once a second: rooms whose time is over stand.
  static void FinishDue();
  static bool MayFinish(const RoomData& room);
  static bool Finish(RoomData& room);
};

}  // namespace Nuvor::Game
