#pragma once

#include "building/RoomData.h"

namespace Nuvor::Game {

// What a room has to tell the player, by its record alone.
struct RoomSigns {
  bool isDark = false;      // nobody can use it now
  bool isLocked = false;    // something else comes first: another room,
  bool lacksStars = false;  // or stars
  bool canBeBuilt = false, isBeingBuilt = false;
  bool isBroken = false;
  bool isOffDuty = false;   // everybody goes home, and the last one puts out the lamps
  bool isToLet = false;     // ready for a tenant
  bool lacksDesks = false;  // for one
  bool isBare = false;      // a room for all, and nothing was bought for it yet
  bool isContractOver = false, hasLevelUp = false;

  static RoomSigns Of(const RoomData& room);
  bool IsVacant() const { return isToLet || lacksDesks; }

  bool operator==(const RoomSigns&) const = default;

 private:
  void ReadBuilt(const RoomData& room);
  void ReadUnbuilt(const RoomData& room);
};

}  // namespace Nuvor::Game
