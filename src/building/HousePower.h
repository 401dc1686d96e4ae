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
  // It is time to look for more: with nothing left, offices go dark.
  bool IsPowerScarce() const;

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
  void Tell() const;
};

}  // namespace Nuvor::Game
