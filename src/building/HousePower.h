#pragma once

#include <cstdint>
#include <vector>

#include "building/RoomData.h"

namespace Nuvor::Game {

// What generators and the town supply, and what furniture uses. Neither falls while the scene stands.
class HousePower {
 public:
  int32_t TotalPower = 0, PowerConsume = 0;
  int32_t PowerLeft() const { return TotalPower - PowerConsume; }
  bool IsPowerShort() const { return PowerLeft() < 2; }
  // It is time to look for more: one purchase in each room could take it all, and offices go dark.
  bool IsPowerScarce() const { return PowerLeft() < NextPurchases(); }
  // What every gauge shows, from nothing left (0) to all free (1). Below `scarceShare` it is scarce.
  static constexpr float scarceShare = 1.0f / 3;
  float FreeShare() const;

  // They count by their size, whatever their sign.
  void AddTotalPower(int32_t addValue);
  void ReducePower(int32_t reduceVal);
  // A piece came or was replaced by the next level.
  void CountPowerOfFurniture(uint32_t category, uint32_t lvl);
  // Generators of a new room count from the next start of the scene.
  void CountPowerOfNewRoom(const RoomData& room);

 protected:
  void InitPower(const std::vector<RoomData*>& rooms);

 private:
  static int32_t NextPurchases();
  void Tell() const;
};

}  // namespace Nuvor::Game
