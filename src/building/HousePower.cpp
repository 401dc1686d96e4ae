#include "building/HousePower.h"

#include <algorithm>
#include <cstdlib>

#include "building/RoomController.h"
#include "core/events/RoomEvents.h"
#include "foundation/events/EventEmitter.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {

// What a piece supplies or, below 0, uses.
static int32_t PowerOf(const Furniture& piece) {
  const Tables::tFurniture* const row = RoomController::RowOf(piece);
  return row ? row->power_consume : 0;
}

void HousePower::InitPower(const std::vector<RoomData*>& rooms) {
  TotalPower = GreatBuildingController::GetBuildingPower();
  PowerConsume = 0;
  for (const RoomData* const room : rooms) {
    if (room->RoomState != RoomState::Built) continue;
    for (const Furniture& piece : room->ListFurData) {
      const int32_t power = PowerOf(piece);
      (power > 0 ? TotalPower : PowerConsume) += std::abs(power);
    }
  }
}

bool HousePower::IsPowerScarce() const {
  constexpr int32_t few = 8;
  return PowerLeft() < std::max(TotalPower / 10, few);
}

void HousePower::AddTotalPower(int32_t addValue) {
  TotalPower += std::abs(addValue);
  Tell();
}

void HousePower::ReducePower(int32_t reduceVal) {
  PowerConsume += std::abs(reduceVal);
  Tell();
}

void HousePower::Tell() const {
  Framework::EventEmitter::Emit(PowerChangeEvent{
      .curResume = PowerConsume, .totalPower = TotalPower, .notEnoughtPower = IsPowerShort()});
}

void HousePower::CountPowerOfFurniture(uint32_t category, uint32_t lvl) {
  const int32_t power = PowerOf({0, category, lvl}), change = power - PowerOf({0, category, lvl - 1});
  if (power > 0) AddTotalPower(change);
  if (power < 0) ReducePower(change);
}

void HousePower::CountPowerOfNewRoom(const RoomData& room) {
  for (const Furniture& piece : room.ListFurData) {
    const int32_t power = PowerOf(piece);
    if (power < 0) ReducePower(power);
  }
}

}  // namespace Nuvor::Game
